#include "savegame/SavegameFileWriter.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/Files.h"
#include "savegame/CompressedSavegameConverter.h"
#include "savegame/SavegameFactory.h"

namespace savegame {
namespace {

namespace fs = std::filesystem;

// Gives a file with something in it another name, a new one each time.
void KeepAside(const fs::path& file) {
  if (!fs::exists(file) || fs::is_empty(file)) return;
  fs::path aside;
  int number = 0;
  do {
    aside = file.parent_path() / fmt::format("{}_unreadable_{}.json", file.stem().string(), ++number);
  } while (fs::exists(aside));
  fs::rename(file, aside);
}

}  // namespace

fs::path PathOf(SavegameFile file, const engine::DataFolder& folder) {
  return folder.Path() / (file == SavegameFile::Primary ? "savegame.json" : "savegame_bkp.json");
}

SavegameFileWriter::SavegameFileWriter(const engine::DataFolder& folder, foundation::IDispatcher& dispatcher, foundation::ILogger& logger,
                                       foundation::IDisposer& disposer)
    : paths_{PathOf(SavegameFile::Primary, folder), PathOf(SavegameFile::Backup, folder)},
      dispatcher_(dispatcher),
      logger_(logger),
      life_(disposer.Life()),
      worker_([this] { Work(); }) {}

SavegameFileWriter::~SavegameFileWriter() {
  {
    const std::lock_guard lock(mutex_);
    isEnding_ = true;
  }
  changed_.notify_all();
  worker_.join();
}

void SavegameFileWriter::Write(SavegameFile file, const SavegameSnapshot& savegame) {
  Add({file, savegame, [this, file](const std::string& text) { Replace(file, text); },
       [this, file](const std::exception_ptr& error) {
         if (file == SavegameFile::Primary) isPrimarySaved_ = !error;
         if (error) logger_.Error(error, "[Savegame] Could not write {}", paths_[Index(file)].string());
       }});
}

foundation::Promise<std::string> SavegameFileWriter::GetStorableJson(const SavegameSnapshot& savegame) {
  const foundation::Resolver<std::string> result;
  const auto copy = std::make_shared<std::string>();
  Add({std::nullopt, savegame, [copy](const std::string& text) { *copy = text; },
       [copy, result](const std::exception_ptr& error) { error ? result.Reject(error) : result.Resolve(std::move(*copy)); }});
  return result.Promise();
}

void SavegameFileWriter::Add(Job job) {
  {
    const std::lock_guard lock(mutex_);
    const auto older = std::ranges::find_if(waiting_, [&](const Job& other) { return job.File && other.File == job.File; });
    if (older == waiting_.end()) {
      waiting_.push_back(std::move(job));
    } else {
      // No error: a clock that runs fast, as with --run, is simply ahead of the disk.
      logger_.Warning("[Savegame] Writing {} was cancelled: a newer savegame takes its place", paths_[Index(*job.File)].string());
      *older = std::move(job);
    }
  }
  changed_.notify_all();
}

bool SavegameFileWriter::Flush() {
  {
    std::unique_lock lock(mutex_);
    changed_.wait(lock, [this] { return waiting_.empty() && !isWorking_; });
  }
  TellAnswers();
  return isPrimarySaved_;
}

void SavegameFileWriter::Work() {
  SavegameSnapshot savegame;
  std::string text;  // of this savegame; both files usually get the same
  std::unique_lock lock(mutex_);
  while (true) {
    changed_.wait(lock, [this] { return isEnding_ || !waiting_.empty(); });
    if (waiting_.empty()) return;
    Job job = std::move(waiting_.front());
    waiting_.pop_front();
    isWorking_ = true;
    lock.unlock();

    std::exception_ptr error;
    try {
      if (savegame != job.Savegame) {
        text = CompressedSavegameConverter::ToStorable(ToJson(*job.Savegame));
        savegame = job.Savegame;
      }
      job.Use(text);
    } catch (...) {
      error = std::current_exception();
    }

    lock.lock();
    answers_.push_back([answer = std::move(job.Answer), error] { answer(error); });
    dispatcher_.Post([this, life = life_] {
      if (*life) TellAnswers();
    });
    isWorking_ = false;
    changed_.notify_all();
  }
}

void SavegameFileWriter::Replace(SavegameFile file, const std::string& text) {
  const fs::path& path = paths_[Index(file)];
  fs::create_directories(path.parent_path());
  std::atomic<bool>& keepsPresentFile = keepsPresentFile_[Index(file)];
  if (keepsPresentFile) KeepAside(path);
  keepsPresentFile = false;
  engine::WriteFile(path, text);
}

void SavegameFileWriter::TellAnswers() {
  std::vector<std::function<void()>> answers;
  {
    const std::lock_guard lock(mutex_);
    answers.swap(answers_);
  }
  for (const auto& answer : answers) logger_.Guard("[Savegame] Somebody who waited for a savegame", answer);
}

}  // namespace savegame
