#include "app/UserInfoService.h"

#include <fmt/format.h>

namespace app {
namespace {

constexpr const char* AccountKey = "VelmoraGames.Dunmere.VelmoraId";  // written when the player gets one

}  // namespace

std::string UserInfoService::GetCompleteUserInfoFormatted() const {
  const std::string account = store_.Get(AccountKey, std::string()), savegame = preferences_.SavegameId();
  const std::string player = !account.empty() ? "v." + account + " " : !savegame.empty() ? "s." + savegame + " " : "";
  return fmt::format("{}z{} ({}) {}", build_.Version(), build_.IsReleaseBackend() ? 'r' : 'd', build_.BuildNumber(), player);
}

}  // namespace app
