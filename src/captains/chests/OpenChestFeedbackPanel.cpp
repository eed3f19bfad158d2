#include "captains/chests/OpenChestFeedbackPanel.h"

namespace captains {
namespace {

using engine::Ease;
using engine::Element;
using glm::vec2;

// The whole movement, by the clock: what happens at which second.
class ChestOpening {
 public:
  ChestOpening(engine::Canvas& panel, engine::Tweens& tweens, foundation::IDisposer& open)
      : panel_(panel),
        tweens_(tweens),
        open_(open),
        chest_(panel.Get("chest")),
        lid_(panel.Get("lid")),
        halo_(panel.Get("halo")),
        rays_(panel.Get("rays")),
        sparks_(panel.Get("sparks")),
        shadow_(panel.Get("shadow")) {}

  void Play() {
    Close();
    Fall();
    Shake(0.75, 5, 16);
    Shake(1.1, -9, 30);
    Scale(chest_, 1.4, 1, 0.84f, 0.12);
    Burst(1.52);
    Gather(2.15);
  }

 private:
  void Close() {
    for (Element* part : {&chest_, &lid_, &shadow_}) {
      part->SetOffset({0, 0});
      part->SetRotation(0);
      part->SetScale(1);
    }
    halo_.SetScale(0);
    rays_.SetScale(0);
    sparks_.SetVisible(false);
    lid_.SetVisible(true);
    for (const char* card : Cards) panel_.Get(card).SetVisible(false);
  }

  void Fall() {
    chest_.SetOffset({0, -1000});
    shadow_.SetScale(0);
    Move(chest_, 0, {0, -1000}, {0, 0}, 0.35, Ease::InQuad);
    Scale(shadow_, 0, 0.2f, 1, 0.35, Ease::InQuad);
    Scale(chest_, 0.35, 1, 0.88f, 0.3, Ease::Punch);
    Element& contents = panel_.Get("contents");
    contents.SetScale(0);
    Scale(contents, 0.35, 0, 1, 0.3, Ease::OutBack);
  }

  void Shake(double at, float degrees, float hop) {
    Turn(chest_, at, 0, degrees, 0.3, Ease::Punch);
    Move(lid_, at, {0, 0}, {0, -hop}, 0.3, [](float share) { return 4 * share * (1 - share); });
    Scale(halo_, at, 0, 0.42f, 0.3, [](float share) { return 4 * share * (1 - share); });
  }

  void Burst(double at) {
    Scale(chest_, at, 0.84f, 1, 0.3, Ease::OutBack);
    Move(lid_, at, {0, 0}, {230, -1150}, 0.6);
    Turn(lid_, at, 0, 230, 0.6);
    Scale(halo_, at, 0.3f, 1, 0.4, Ease::OutCubic);
    Scale(rays_, at, 0.1f, 1, 0.4, Ease::OutCubic);
    Turn(rays_, at, 0, 24, 1, Ease::Linear);
    At(at).Call([&sparks = sparks_] { sparks.SetVisible(true); });
    Scale(sparks_, at, 0.3f, 1.7f, 0.5, Ease::OutCubic);
    At(at).To(
        1.f, 0.f, 0.5, [&sparks = sparks_](float alpha) { sparks.SetAlpha(alpha); }, Ease::InQuad);
    for (std::size_t i = 0; i < Cards.size(); ++i) {
      Element& card = panel_.Get(Cards[i]);
      const double rise = at + 0.04 * static_cast<double>((i + 1) / 2);  // the middle one first, then two by two
      At(rise).Call([&card] { card.SetVisible(true); });
      Move(card, rise, {0, 0}, Places[i], 0.4, Ease::OutBack);
      Turn(card, rise, 0, Angles[i], 0.4, Ease::OutBack);
      Scale(card, rise, 0.4f, 1, 0.4, Ease::OutBack);
    }
  }

  // The cards meet in the point where the next panel begins.
  void Gather(double at) {
    for (std::size_t i = 0; i < Cards.size(); ++i) {
      Element& card = panel_.Get(Cards[i]);
      Move(card, at, Places[i], {0, -150}, 0.28, Ease::InBack);
      Scale(card, at, 1, 0, 0.28, Ease::InQuad);
    }
    At(at).Call([&lid = lid_] { lid.SetVisible(false); });  // far above, it would come back into sight with the chest
    Move(chest_, at, {0, 0}, {0, 1000}, 0.28, Ease::InQuad);
    Scale(shadow_, at, 1, 0, 0.15);
  }

  engine::Tween& At(double seconds) { return tweens_.Begin(open_).Unscaled().Wait(seconds); }
  void Move(Element& what, double at, vec2 from, vec2 to, double seconds, engine::Curve curve = Ease::OutQuad) {
    At(at).To(
        from, to, seconds, [&what](vec2 offset) { what.SetOffset(offset); }, std::move(curve));
  }
  void Turn(Element& what, double at, float from, float to, double seconds, engine::Curve curve = Ease::OutQuad) {
    At(at).To(
        from, to, seconds, [&what](float degrees) { what.SetRotation(degrees); }, std::move(curve));
  }
  void Scale(Element& what, double at, float from, float to, double seconds, engine::Curve curve = Ease::OutQuad) {
    At(at).To(
        from, to, seconds, [&what](float scale) { what.SetScale(scale); }, std::move(curve));
  }

  static constexpr std::array Cards = {"card3", "card2", "card4", "card1", "card5"};
  static constexpr std::array<vec2, 5> Places = {vec2(0, -344), vec2(-112, -318), vec2(112, -318), vec2(-215, -250), vec2(215, -250)};
  static constexpr std::array<float, 5> Angles = {0, -13, 13, -26, 26};

  engine::Canvas& panel_;
  engine::Tweens& tweens_;
  foundation::IDisposer& open_;
  Element &chest_, &lid_, &halo_, &rays_, &sparks_, &shadow_;
};

}  // namespace

OpenChestFeedbackPanelController::OpenChestFeedbackPanelController(const panels::PanelControllerDependencies& panels,
                                                                   foundation::IDisposer& disposer, IOpenChestFeedbackModel& feedback,
                                                                   IChestCardFeedbackModel& cardFeedback,
                                                                   const IChestVisualResourcesProvider& chests,
                                                                   const panels::IOpenedPanelProvider& openPanels)
    : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop),
      feedback_(feedback),
      cardFeedback_(cardFeedback),
      chests_(chests),
      openPanels_(openPanels) {
  feedback.OnShowFeedback().Subscribe(disposer, [this](int chestId, const std::vector<CardsReceivedSnapshot>& cards) {
    if (cards.empty()) return cardFeedback_.ShowCardFeedback({cards});
    chestId_ = chestId;
    cards_ = {cards};
    Open();
  });
}

// Closed from outside, the cards aren't shown any more. The next reward waits for a word of it.
void OpenChestFeedbackPanelController::InitializeView() {
  View().OnPanelStartedClosing().Subscribe(Disposer(), [this] {
    if (std::exchange(cards_, std::nullopt)) feedback_.CompleteFeedback();
  });
}

void OpenChestFeedbackPanelController::ShowContent(foundation::IDisposer& open) {
  chests_.ShowChest(open, View().Canvas(), chestId_);
  ChestOpening(View().Canvas(), Tweens(), open).Play();
  // A panel may have opened over it meanwhile, which would close with it.
  Tweens().Begin(open).Unscaled().Wait(2.43).Call([this, &open] {
    const auto isOnTop = openPanels_.ObserveIsPanelTop<OpenChestFeedbackPanelView>().Where([](bool is) { return is; });
    isOnTop.First().Subscribe(open, [this] { OnFinishedOpeningChest(); });
  });
}

void OpenChestFeedbackPanelController::OnFinishedOpeningChest() {
  const std::optional<CardsReceivedEvent> cards = std::exchange(cards_, std::nullopt);
  Close(true);
  if (cards) cardFeedback_.ShowCardFeedback(*cards);
}

}  // namespace captains
