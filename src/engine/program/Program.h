// Runs the program, from the command line to the last frame.
//
//   int main(int argc, char** argv) { return engine::RunProgram(argc, argv, [](foundation::Context& project) { ... }); }
//
// The context has the engine's services: clocks and frames, timers, the window unless there is none, input, tweens, sound, preferences,
// links, and the Options. With --run the clock is a ManualClock, which the game may set before the first frame.
#pragma once

#include <functional>

#include "foundation/Context.h"

namespace engine {

class DataFolder;
struct Options;

// Binds the engine's services. Tests call it without RunProgram.
void InstallEngine(foundation::Context& project, const Options& options, const DataFolder& folder);

// Returns the program's exit code: 2 if an option or the data folder can't be used.
int RunProgram(int argc, char** argv, const std::function<void(foundation::Context& project)>& install);

}  // namespace engine
