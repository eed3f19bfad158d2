#include "app/UserInfoService.h"

#include <fmt/format.h>

namespace app {

std::string UserInfoService::GetCompleteUserInfoFormatted() const {
  return fmt::format("{}z{} ({}) s.{} ", build_.Version(), build_.IsReleaseBackend() ? 'r' : 'd', build_.BuildNumber(),
                     preferences_.SavegameId());
}

}  // namespace app
