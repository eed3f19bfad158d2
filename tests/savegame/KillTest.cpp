// Whenever the game is killed, the next start finds the latest savegame or the one before it.
// FIREHOUSE_KILLS=200 kills it more often.
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cstdlib>
#include <new>
#include <random>
#include <thread>

#include "engine/base/Files.h"
#include "savegame/LateGame.h"
#include "savegame/SavegameLoaderService.h"
#include "savegame/TestGame.h"

namespace savegame {
namespace {

struct Progress {  // gems of the last save that has begun, and of the last one on the disk
  std::atomic<int> Begun = 0, Finished = 0;
};

[[noreturn]] void SaveForEver(const std::filesystem::path& folder, Progress& progress) {
  ::prctl(PR_SET_PDEATHSIG, SIGKILL);
  TestGame game(folder);
  Savegame* savegame = game.Load();
  if (!savegame) ::_exit(1);
  while (true) {
    savegame->Data.GemsSavegame.Gems = ++progress.Begun;
    game.Frames.Dispatcher.Pause(true);
    progress.Finished = progress.Begun.load();
  }
}

bool IsRunning(pid_t process) {
  siginfo_t end{};
  return ::waitid(P_PID, static_cast<id_t>(process), &end, WEXITED | WNOHANG | WNOWAIT) == 0 && end.si_pid == 0;
}

}  // namespace

TEST(KillTest, LosesOneSaveAtMost) {
  using namespace std::chrono_literals;
  const char* wanted = std::getenv("FIREHOUSE_KILLS");
  const int kills = wanted ? std::atoi(wanted) : 30;
  const TestFolder folder("/dev/shm");  // in memory, so that the game is killed at every step and not only while it waits for a disk
  engine::WriteFile(folder.Path / "savegame.json", foundation::ToText(ToJson(LateGame())));
  void* memory = ::mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
  ASSERT_NE(memory, MAP_FAILED);
  auto& progress = *new (memory) Progress;
  std::mt19937 random(1);
  int inTheMiddle = 0;
  for (int kill = 0; kill < kills && !testing::Test::HasFailure(); ++kill) {
    const pid_t game = ::fork();
    if (game == 0) SaveForEver(folder.Path, progress);
    ASSERT_GT(game, 0);  // kill(-1) would end everything
    const bool whileItStarts = kill % 4 == 0;
    while (!whileItStarts && progress.Begun == progress.Finished && IsRunning(game)) std::this_thread::sleep_for(100us);
    std::this_thread::sleep_for(random() % 30'000 * 1us);
    ::kill(game, SIGKILL);
    ::waitpid(game, nullptr, 0);

    TestGame next(folder.Path);
    const auto savegame = next.Project.Get<SavegameLoaderService>().LoadLocal();
    ASSERT_NE(savegame, nullptr);
    const int gems = static_cast<int>(savegame->Data.GemsSavegame.Gems);
    EXPECT_TRUE(gems == progress.Begun || gems == progress.Finished) << gems << " of " << progress.Begun;
    inTheMiddle += progress.Begun != progress.Finished;
    progress.Begun = progress.Finished = gems;
  }
  EXPECT_GT(inTheMiddle, kills / 4) << "most kills should meet the game while it saves";
  ::munmap(memory, sizeof(Progress));
}

}  // namespace savegame
