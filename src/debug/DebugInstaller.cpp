#include "debug/DebugInstaller.h"

#ifdef FIREHOUSE_DEBUG_OVERLAY

#include "debug/DebugIO.h"
#include "debug/LoadingTimeProfiler.h"
#include "debug/OptionsPage.h"
#include "foundation/Context.h"

namespace debug {

void DebugInstaller::Install(foundation::Context& project, std::function<foundation::Context&()> findInnermost) {
  project.BindAtOnce<FpsProfiler>();
  project.BindAtOnce<LoadingTimeProfiler>();
  project.Bind<DebugIO>();
  project.Bind<TimeOptions>();
  project.Bind<CrashReportOptions>();
  project.Bind<LocalizationOptions>();
  project.Bind<SafeAreaOptions>();
  project.Bind<PerformanceOptions>();
  project.Bind<OptionsPage>(std::move(findInnermost));
}

}  // namespace debug

#else

void debug::DebugInstaller::Install(foundation::Context&, std::function<foundation::Context&()>) {}

#endif
