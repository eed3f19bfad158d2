#include "app/UserInfoService.h"

#include <fmt/format.h>

namespace app {

std::string UserInfoService::GetCompleteUserInfoFormatted() const {
  const std::string account = account_.Get();
  return fmt::format("{}{}{} ({}) {} {}", build_.Version(),
                     platform_.IsIphone()   ? 'i'
                     : platform_.IsEditor() ? 'z'
                                            : 'a',
                     build_.IsReleaseBackend() ? 'r' : 'd', build_.BuildNumber(),
                     account.empty() ? "s." + preferences_.SavegameId() : "v." + account, login_.Get());
}

}  // namespace app
