#include <gmock/gmock.h>

#include "analytics/abtests/AbTestModel.h"
#include "analytics/abtests/AbTestParser.h"
#include "foundation/Fakes.h"
#include "foundation/FrameScheduler.h"

namespace analytics {
namespace {

using foundation::Json;

Json Answer() {
  return {{"Name", "Prices"},
          {"Group", "B"},
          {"SampleStartDate", "2024-01-01T10:00:00"},
          {"SampleEndDate", "2024-01-01T12:00:00+02:00"},
          {"StartDate", "2024-01-02T00:00:00Z"},
          {"EndDate", "2024-01-03T00:00:00Z"},
          {"MainResponse", "Retention"},
          {"TargetResponseValue", 0.5},
          {"TargetSampleSize", 1000},
          {"SignificanceCriteria", "5%"},
          {"UpdateNumber", 7},
          {"Unknown", {1, 2}}};
}

TEST(AbTestParser, ReadsWhatServersMaySay) {
  const AbTestDataSavegame test = ParseAbTestConfiguration(Answer());
  EXPECT_EQ(test.SampleStartDate.Time(), test.SampleEndDate.Time()) << "without a zone it is UTC";
  EXPECT_TRUE(test.StartImmediately && test.DisableFeatureOnEnd && test.FromOrvane);
  EXPECT_EQ(test.UpdateNumber, 7);
  EXPECT_FALSE(test.ContainsFeatureData);

  struct Case {
    const char* Entry;
    Json Value;
    const char* Problem;  // null: it can be read
  };
  for (const auto& [entry, value, problem] : std::vector<Case>{
           {"Name", "", "\"Name\" is missing"},
           {"Group", nullptr, "\"Group\" is missing"},
           {"UpdateNumber", " +12 ", nullptr},
           {"UpdateNumber", 1.5, "\"UpdateNumber\" is no whole number"},
           {"UpdateNumber", "99999999999", "\"UpdateNumber\" is no whole number"},
           {"EndDate", "tomorrow", "\"EndDate\" is no point in time"},
           {"EndDate", "2024-01-01T00:00:00Z", "\"StartDate\" is later than \"EndDate\""},
           {"SampleStartDate", "2024-01-01T10:00:01", "\"SampleStartDate\" is later than \"SampleEndDate\""},
           {"StartImmediately", " False ", nullptr},
           {"StartImmediately", nullptr, "\"StartImmediately\" is missing"},
           {"FeatureEnabled", "yes", "\"FeatureEnabled\" is neither true nor false"},
           {"FeaturePayload", nullptr, nullptr},
       }) {
    Json answer = Answer();
    answer[entry] = value;
    std::string found;
    try {
      ParseAbTestConfiguration(answer);
    } catch (const std::runtime_error& error) {
      found = error.what();
    }
    EXPECT_EQ(found, problem ? problem : "") << entry << " " << value;
  }
}

struct FakeFeature final : foundation::Implements<IAbTestFeature> {
  AbTestFeatureType Feature() const override { return AbTestFeatureType::ExponentialBalance; }
  void ActivateFeature(const std::string& payload) override { Story += "on " + payload + ", "; }
  void UpdateFeature(const std::string& before, const std::string& now) override { Story += before + " to " + now + ", "; }
  void DeactivateFeature() override { Story += "off, "; }
  std::string Story;
};

TEST(AbTestModel, SwitchesWhatIsTestedWhenItsDatesCome) {
  foundation::FakeFrames frames;
  foundation::Context context;
  AbTestDataCollectionSavegame savegame;
  AbTestMetadata metadata;
  FakeFeature feature;
  context.BindInstance(frames.Logger);
  context.BindInstance(frames.Clock);
  context.BindInstance(frames.Time);
  context.Bind<foundation::UnscaledScheduler>();
  context.BindInstance(savegame);
  context.BindInstance(metadata);
  context.BindInstance(feature);
  context.Bind<AbTestModel>();
  auto& model = context.Get<AbTestModel>();
  EXPECT_FALSE(model.ActiveAbTest());

  const foundation::DateTime now = frames.Clock.UtcNow();
  AbTestDataSavegame test;
  test.Name = "Prices";
  test.SampleStartDate = now + std::chrono::seconds(10);
  test.StartDate = now + std::chrono::seconds(20);
  test.EndDate = now + std::chrono::seconds(30);
  test.DisableFeatureOnEnd = true;
  test.ContainsFeatureData = test.FeatureEnabled = true;
  test.Feature = AbTestFeatureType::ExponentialBalance;
  test.FeaturePayload = "1.2";
  model.AddOrReplace(test);
  EXPECT_FALSE(model.ActiveAbTest());
  EXPECT_TRUE(metadata.Current.is_null());
  frames.Pass(11);
  EXPECT_TRUE(model.ActiveAbTest());
  EXPECT_EQ(metadata.Current.at("Name"), "Prices");
  EXPECT_EQ(feature.Story, "");
  frames.Pass(10);
  EXPECT_EQ(feature.Story, "on 1.2, ");

  test.FeaturePayload = "1.3";
  test.TimeOfArrival = now;
  model.AddOrReplace(test);
  model.AddOrReplace(test);
  EXPECT_EQ(savegame.AbTestDataSavegames.size(), 1u);
  EXPECT_EQ(feature.Story, "on 1.2, 1.2 to 1.3, ");
  frames.Pass(10);
  EXPECT_EQ(feature.Story, "on 1.2, 1.2 to 1.3, off, ");
  EXPECT_TRUE(metadata.Current.is_null());
  context.Dispose();
}

}  // namespace
}  // namespace analytics
