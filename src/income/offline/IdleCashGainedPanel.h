// Shows offline cash before and after it was multiplied. Nothing multiplies it so far.
#pragma once

#include "city/ConfigTypes.h"
#include "panels/Panel.h"

namespace income {

struct IdleCashGainedData {
  double IdleCash;
  double Multiplier;
};

class IdleCashGainedPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "idle_cash_gained_panel";
  using PanelView::PanelView;
};

class IdleCashGainedPanelController final : public panels::PanelController<IdleCashGainedPanelView> {
 public:
  IdleCashGainedPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                const city::CitySettingsBase& settings)
      : PanelController(panels, disposer), settings_(settings) {}

  void ShowPanel(const IdleCashGainedData& data) {
    data_ = data;
    Open();
  }

 private:
  void InitializeView() override {
    View().Get<engine::Button>("button").OnButtonClicked().Subscribe(Disposer(), [this] { HandleCloseButton(); });
  }
  void ShowContent(foundation::IDisposer& open) override {
    const foundation::ILocalizationService& texts = LocalizationService();
    const auto show = [&](const char* label, double cash) {
      View().Get<engine::Label>(label).SetText(open,
                                               texts.CurrentLanguageCode().Select([this, cash] { return settings_.FormatReward(cash); }));
    };
    View().Get<engine::Label>("description").SetText(open, texts.ObserveText("IdleCashGainedDescription", data_.Multiplier));
    show("before", data_.IdleCash);
    show("after", data_.IdleCash * data_.Multiplier);
  }

  const city::CitySettingsBase& settings_;
  IdleCashGainedData data_{};
};

}  // namespace income
