#include "app/UserInfoService.h"

#include <gtest/gtest.h>

#include "app/BuildInfoProvider.h"
#include "app/PreferenceStoreService.h"
#include "foundation/Fakes.h"

namespace app {

TEST(UserInfo, NamesTheAccountOrElseTheSavegame) {
  foundation::FakeLogger logger;
  engine::PreferenceStore store("", logger);
  PreferenceStoreService preferences(store);
  const CurrentVersion version{"game.firehouse", "2.4.1", 318, BackendConfiguration::Production};
  BuildInfoProvider build(version, store);
  const UserInfoService user(build, preferences, store);
  EXPECT_EQ(user.GetCompleteUserInfoFormatted(), "2.4.1zr (318) ") << "before the first savegame";
  preferences.SetSavegameId("d81e");
  EXPECT_EQ(user.GetCompleteUserInfoFormatted(), "2.4.1zr (318) s.d81e ");
  store.Set("VelmoraGames.Dunmere.VelmoraId", std::string("4f2a9c"));
  EXPECT_EQ(user.GetCompleteUserInfoFormatted(), "2.4.1zr (318) v.4f2a9c ");
}

}  // namespace app
