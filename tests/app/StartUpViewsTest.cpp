#include <gmock/gmock.h>

#include "app/LoadingScreen.h"
#include "app/Phone.h"
#include "app/SavegameLoadingErrorPanel.h"

namespace app {
namespace {

using savegame::LoadError;
using savegame::LoadErrorReason;
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;
using testing::StartsWith;

struct FakeLoading final : foundation::Implements<ILoadingScreenService, savegame::ISavegameLoadingErrorPanelTrigger> {
  foundation::ReactiveProperty<float>& LoadingProgress() override { return Progress; }
  const foundation::IObservable<LoadError>& OnError() const override { return Errors; }
  foundation::ReactiveProperty<float> Progress{0.7f};
  foundation::Subject<LoadError> Errors;
};

class StartUpViewsTest : public testing::Test, public Phone {
 protected:
  StartUpViewsTest() {
    Project.BindInstance(Loading);
    Project.BindAtOnce<LoadingScreenController>();
    Project.BindAtOnce<SavegameLoadingErrorPanelController>();
    Start();
  }
  FakeLoading Loading;
};

TEST_F(StartUpViewsTest, TheLoadingScreenShowsHowFarItIs) {
  EXPECT_THAT(Texts(), AllOf(Contains("0%"), Contains("1.0.0zr (1) s.d81e")));
  Loading.Progress.Set(0.755f);
  EXPECT_THAT(Texts(), Contains("76%"));
}

TEST_F(StartUpViewsTest, ASavegameThatCannotBeLoadedIsExplainedAndCanBeSentToUs) {
  Loading.Errors.Publish(LoadError(LoadErrorReason::SavegameVersionTooHigh, "Version 99", std::string(50000, 'x')));
  Pass(0.5);
  EXPECT_THAT(Texts(), Contains(StartsWith("Your saved game comes from a newer version")));
  PressBackKey();
  Tap("Write to us");
  EXPECT_THAT(World.Links, ElementsAre(AllOf(HasSubstr("SavegameVersionTooHigh"), HasSubstr("Version%2099"), SizeIs(testing::Lt(8000)))));
  EXPECT_THAT(World.Clipboard, SizeIs(testing::Gt(50000)));
  World.OpensLinks = false;
  Tap("Write to us");
  EXPECT_THAT(Texts(), Contains("Something went wrong").Times(2)) << "the title, and now a banner";

  Loading.Errors.Publish(LoadError(LoadErrorReason::SavegameCreationError, ""));
  EXPECT_THAT(Texts(), Contains(StartsWith("Your saved game couldn’t be opened")));
}

}  // namespace
}  // namespace app
