#include "engine/program/Device.h"

#include <sys/utsname.h>
#include <unistd.h>

#include <cstdlib>
#include <cstring>
#include <ctime>

namespace engine {

Device DescribeDevice() {
  utsname system{};
  ::uname(&system);
  const std::int64_t pages = ::sysconf(_SC_PHYS_PAGES), pageSize = ::sysconf(_SC_PAGESIZE);
  return {system.machine, system.sysname, system.release, pages * pageSize >> 20};
}

std::string DeviceLanguage() {
  for (const char* setting : {"LC_ALL", "LC_MESSAGES", "LANG"}) {  // "de_DE.UTF-8", the first one that is set
    const char* const locale = std::getenv(setting);
    if (!locale || !*locale) continue;
    const std::string language(locale, std::strcspn(locale, "_.@"));
    return language == "C" || language == "POSIX" ? "" : language;
  }
  return "";
}

std::string DeviceTimeZone() {
  ::tzset();
  return ::tzname[0];
}

}  // namespace engine
