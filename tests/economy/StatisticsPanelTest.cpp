// The statistics of a city in play: its stations have people, calls and an income.
#include "economy/RunningCity.h"

namespace economy {
namespace {

using station::AreaType;
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

class StatisticsPanelTest : public testing::Test {
 protected:
  StatisticsPanelTest() {
    city_.Furnish(1, 1, 4);
    city_.Furnish(2, 1, 8);
    city_.Enter();
  }
  // What the panel marks.
  std::vector<std::string> Marked() {
    std::vector<std::string> names;
    for (engine::Label* label : engine::ReadLabels(*city_.Interface)) {
      engine::Element* const warning = label->Name() == "name" ? label->Parent()->Find("warning") : nullptr;
      if (warning && warning->Visible()) names.push_back(label->Text());
    }
    return names;
  }

  RunningCity city_;
};

TEST_F(StatisticsPanelTest, SaysWhatToBuyNext) {
  city_.Open<StatisticsPanelView>();
  for (auto& t : city_.Texts()) std::cout << t << "|";
  EXPECT_THAT(Marked(), ElementsAre("Answering calls", "Lobby"));
}

}  // namespace
}  // namespace economy
