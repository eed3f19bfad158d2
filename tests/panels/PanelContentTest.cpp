// Texts and rows of a panel that follow the game, on a real template.
#include <gmock/gmock.h>

#include <chrono>

#include "panels/Phone.h"

namespace panels {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct City {
  std::string Name;
  foundation::ReactiveProperty<double> SecondsLeft{90};
};
struct Cities {
  foundation::ReactiveCollection<City*> All;
};

struct CitiesView final : PanelView {
  static constexpr const char* Template = "city_selection_panel";
  using PanelView::PanelView;
  engine::Element& List = Get("cities");
};

class CitiesController final : public PanelController<CitiesView> {
 public:
  CitiesController(const PanelControllerDependencies& panels, foundation::IDisposer& disposer, Cities& cities)
      : PanelController(panels, disposer), cities_(cities) {}
  using PanelController::View;

 private:
  void ShowContent(foundation::IDisposer& open) override {
    const foundation::ILocalizationService& texts = LocalizationService();
    engine::ShowRows(open, Interface(), View().List, "text_line", cities_.All, [&texts](engine::Element& row, City* city) {
      row.Get<engine::Label>("name").SetText(city->Name);
      row.Get<engine::Label>("time").SetText(row, texts.ObserveText("TimeLeft", ObserveTime(texts, city->SecondsLeft)));
    });
  }
  Cities& cities_;
};

class PanelContentTest : public testing::Test, public Phone {
 protected:
  PanelContentTest() {
    Project.BindInstance(cities_);
    Project.BindAtOnce<CitiesController>();
    Start();
    Interface->Templates().Read("test.ui", "text_line = row\n  label #name\n  label #time");
  }
  std::vector<std::string> Rows() {
    std::vector<std::string> rows;
    for (engine::Element* row : Project.Get<CitiesController>().View().List.Children())
      rows.push_back(row->Get<engine::Label>("name").Text() + ", " + row->Get<engine::Label>("time").Text());
    return rows;
  }
  City a_{"A"}, b_{"B"}, c_{"C"};
  Cities cities_;
};

TEST_F(PanelContentTest, RowsFollowTheItemsOfAListWhileThePanelIsOpen) {
  for (City* city : {&a_, &b_}) cities_.All.Add(city);
  Project.Get<IOpenPanelService>().OpenPanel<CitiesView>();
  EXPECT_THAT(Rows(), ElementsAre("A, 1m 30s left", "B, 1m 30s left"));
  a_.SecondsLeft.Set(5);
  cities_.All.Replace(1, &c_);
  cities_.All.Add(&b_);
  cities_.All.Move(0, 2);
  EXPECT_THAT(Rows(), ElementsAre("C, 1m 30s left", "B, 1m 30s left", "A, 5s left"));
  cities_.All.Remove(&b_);
  b_.SecondsLeft.Set(1);
  Project.Get<foundation::ILocalizationService>().SetCurrentLanguageCode("de");
  EXPECT_THAT(Rows(), ElementsAre("C, Noch 1min 30s", "A, Noch 5s"));

  PressBackKey();
  EXPECT_THAT(Rows(), IsEmpty());
  cities_.All.Add(&b_);
  EXPECT_THAT(Rows(), IsEmpty());
  Project.Get<IOpenPanelService>().OpenPanel<CitiesView>();
  EXPECT_THAT(Rows(), ElementsAre("C, Noch 1min 30s", "A, Noch 5s", "B, Noch 1s"));
}

}  // namespace
}  // namespace panels
