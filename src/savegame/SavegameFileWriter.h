// The savegame's two files, and the thread that writes them. The game only hands over a copy of its records.
//
// A file is always whole, whatever happens: the new text is written beside it and takes its name when it is on the disk.
#pragma once

#include <array>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <exception>
#include <filesystem>
#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

#include "engine/DataFolder.h"
#include "foundation/ContextParts.h"
#include "foundation/Dispatcher.h"
#include "savegame/Interfaces.h"

namespace savegame {

std::filesystem::path PathOf(SavegameFile file, const engine::DataFolder& folder);

class SavegameFileWriter final : public foundation::Implements<ISavegameFileWriter> {
 public:
  SavegameFileWriter(const engine::DataFolder& folder, foundation::IDispatcher& dispatcher, foundation::ILogger& logger,
                     foundation::IDisposer& disposer);
  ~SavegameFileWriter() override;  // first finishes what waits

  void Write(SavegameFile file, const SavegameSnapshot& savegame) override;
  foundation::Promise<std::string> GetStorableJson(const SavegameSnapshot& savegame) override;
  bool Flush() override;
  void KeepPresentFile(SavegameFile file) override { keepsPresentFile_[Index(file)] = true; }

 private:
  struct Job {
    std::optional<SavegameFile> File;
    SavegameSnapshot Savegame;
    std::function<void(const std::string& text)> Use;       // on the worker
    std::function<void(const std::exception_ptr&)> Answer;  // on the main thread, with the error if there was one
  };

  static std::size_t Index(SavegameFile file) { return static_cast<std::size_t>(file); }
  void Add(Job job);
  void Work();
  void Replace(SavegameFile file, const std::string& text);
  void TellAnswers();

  const std::array<std::filesystem::path, 2> paths_;
  foundation::IDispatcher& dispatcher_;
  foundation::ILogger& logger_;
  const std::shared_ptr<const bool> life_;
  bool isPrimarySaved_ = true;
  std::array<std::atomic<bool>, 2> keepsPresentFile_{};

  std::mutex mutex_;  // guards what follows
  std::condition_variable changed_;
  std::deque<Job> waiting_;
  bool isWorking_ = false;
  bool isEnding_ = false;
  std::vector<std::function<void()>> answers_;

  std::thread worker_;  // begins when all else is there
};

}  // namespace savegame
