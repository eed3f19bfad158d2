#include "debug/DebugInstaller.h"

#ifdef FIREHOUSE_DEBUG_OVERLAY

#include "debug/PerformancePage.h"
#include "foundation/Context.h"

namespace debug {

void DebugInstaller::Install(foundation::Context& project) {
  project.BindAtOnce<FpsProfiler>();
  project.BindAtOnce<LoadingTimeProfiler>();
  project.Bind<PerformancePage>();
}

void GameDebugInstaller::Install(foundation::Context& game) { game.BindAtOnce<LoadingTimeProfilerTrigger>(); }

}  // namespace debug

#else

void debug::DebugInstaller::Install(foundation::Context&) {}
void debug::GameDebugInstaller::Install(foundation::Context&) {}

#endif
