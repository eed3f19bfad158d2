#include "city/hud/ResourcesHudController.h"

#include "app/Types.h"
#include "panels/Interfaces.h"

namespace city {

using engine::Label;
using foundation::MinifyFormat;

ResourcesHudController::ResourcesHudController(HudView& view, const CitySettingsBase& settings, economy::ICashPersistence& cash,
                                               economy::IHourlyIncomeModel& income, const economy::IGameTimeModel& time,
                                               const panels::IOpenedPanelProvider& openedPanels,
                                               const foundation::ILocalizationService& texts, app::ISoundEffectService& sounds,
                                               engine::Tweens& tweens, foundation::IDisposer& disposer)
    : cashLabel_(view.Get("resources").Get<Label>("cash")),
      details_(view.Get("income_details")),
      tweens_(tweens),
      rolling_(disposer),
      showingDetails_(disposer),
      shownCash_(cash.Cash().Value()) {
  view.Get<engine::Image>("cash_icon").SetIcon(settings.CashSprite);
  cash.Cash().Subscribe(disposer, [this](double now) { ShowCash(now); });

  auto& profit = view.Get<Label>("profit");
  profit.SetText(disposer, texts.ObserveText("XPerMinute", income.Profit().Select([&time](double perHour) {
    return (perHour > 0 ? "+" : "") + MinifyFormat(time.ConvertValuePerGameHourToPerRealMinute(perHour));
  })));
  income.Profit().Subscribe(disposer, [&profit](double now) { profit.SetColor(now < 0 ? panels::UiColor::Red : panels::UiColor::Green); });

  time.GameTime().Subscribe(disposer, [&ring = view.Get<engine::Slider>("until_payday")](foundation::Ticks now) {
    constexpr std::chrono::hours Hour(1);
    ring.SetValue(static_cast<float>((now % Hour).count()) / static_cast<float>(foundation::Ticks(Hour).count()));
  });

  const auto line = [&](const char* label, const char* sign, const foundation::IObservable<double>& amount, const char* term) {
    const auto write = [icon = settings.CashInlineSprite(), sign](double now, const std::string& name) {
      return icon + " " + (now > 0 ? sign : "") + MinifyFormat(now) + " " + name;
    };
    view.Get<Label>(label).SetText(disposer, CombineLatest(amount, texts.ObserveText(term), write));
  };
  line("income", "+", income.Income(), "Income");
  line("wages", "-", income.Wages(), "Wages");

  income.OnHourlyProfitReceived().Subscribe(disposer, [&sounds] { sounds.Play(app::SoundEffectId::CashGain); });
  income.OnHourlyProfitReceived().StartWith(0).Subscribe(disposer, [this, &openedPanels] {
    if (!openedPanels.AnyPanelsOpen().Value()) ShowIncomeDetails();
  });
}

// What comes in is counted up; what is spent is gone at once.
void ResourcesHudController::ShowCash(double cash) {
  const auto show = [this](double now) {
    shownCash_ = now;
    cashLabel_.SetText(MinifyFormat(now));
  };
  rolling_.Reset();
  if (cash > shownCash_) {
    tweens_.To(rolling_, shownCash_, cash, 0.6, show).Unscaled();
  } else {
    show(cash);
  }
}

void ResourcesHudController::ShowIncomeDetails() {
  const auto fade = [this](float alpha) { details_.SetAlpha(alpha); };
  const auto rise = [this](float below) { details_.SetOffset({0, below}); };
  showingDetails_.Reset();
  fade(0);
  details_.SetVisible(true);
  tweens_.Begin(showingDetails_)
      .To(0.f, 1.f, 0.5, fade)
      .With(250.f, 0.f, 0.5, rise)
      .Wait(3)
      .To(1.f, 0.f, 0.3, fade)
      .OnComplete([this] { details_.SetVisible(false); })
      .Unscaled();
}

}  // namespace city
