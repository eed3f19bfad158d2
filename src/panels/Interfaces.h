// What any feature may put on the screen without a panel of its own.
#pragma once

#include <functional>
#include <glm/vec3.hpp>
#include <optional>
#include <string>

#include "engine/ui/Interface.h"
#include "engine/ui/Slider.h"
#include "engine/world/SceneNode.h"
#include "foundation/Forward.h"

namespace panels {

// A word to the player that comes and goes by itself.
//
//   banner.ShowBanner([&texts = texts_] { return texts.GetTranslation("AllChestSlotsOccupied"); });
class ITextBannerService {
 public:
  virtual ~ITextBannerService() = default;
  // Takes the place of a banner that still shows. The text is asked for again when the language changes, maybe after the end of
  // whoever gave it: it may hold the languages, but no panel, model or `this`.
  virtual void ShowBanner(std::function<std::string()> text) = 0;
};

// A short text, such as what was earned, that rises and fades. White, unless there is another colour.
class IFloatingTextSpawner {
 public:
  virtual ~IFloatingTextSpawner() = default;
  // From a point of the map, and so far above it.
  virtual void Spawn(const std::string& text, const glm::vec3& position, float yOffset = 0, std::optional<engine::Color> color = {}) = 0;
  // From the middle of something on a panel.
  virtual void Spawn(const std::string& text, engine::Element& from, std::optional<engine::Color> color = {}) = 0;
};

// For the city's camera to tell where a point of the map is on the screen, in units of the interface. Nothing if it can't be seen.
class IMapProjection {
 public:
  virtual ~IMapProjection() = default;
  virtual std::optional<glm::vec2> ToScreen(const glm::vec3& point) const = 0;
};

// Whatever hangs over the map: bubbles over trucks, rings over phones, icons over heads. It moves with the map, lies below all
// panels, and hides while its place can't be seen.
//
//   map.Put(interface.Make("intention", disposer), person, 1.8f);  // so far above the person's feet
class OverTheMap {
 public:
  OverTheMap(engine::Interface& interface, const IMapProjection& projection, foundation::IDisposer& disposer)
      : interface_(interface), projection_(projection), disposer_(disposer) {}

  // On the screen, what has to stay in reach may stand aside from its place.
  using Aside = std::function<glm::vec2(glm::vec2 place)>;

  // Until the node ends; the element may end earlier, or be put elsewhere.
  void Put(engine::Element& element, engine::SceneNode& node, float above = 0, Aside aside = {});
  // Or where the function says, until the owner ends.
  void Put(engine::Element& element, foundation::IDisposer& owner, std::function<std::optional<glm::vec3>()> point, Aside aside = {});

 private:
  engine::Interface& interface_;
  const IMapProjection& projection_;
  foundation::IDisposer& disposer_;
  engine::Element* canvas_ = nullptr;
};

// A ring that fills while something goes on, such as a call at a phone, and is hidden at other times.
//
//   ProgressIndicatorView ring(interface.Make("work_ring", disposer));  // or another one with a slider #progress
//   map.Put(ring.Element, phone, 1.2f);
//   ring.Follow(disposer, timer.IsRunning(), timer.TimerProgress());
struct ProgressIndicatorView {
  explicit ProgressIndicatorView(engine::Element& element) : Element(element), arc_(element.Get<engine::Slider>("progress")) {
    SetVisible(false);
  }
  void SetVisible(bool visible) { Element.SetVisible(visible); }
  void SetProgress(float progress) { arc_.SetValue(progress); }  // from 0 to 1
  void Follow(foundation::IDisposer& owner, const foundation::IObservable<bool>& isRunning,
              const foundation::IObservable<float>& progress) {
    progress.Subscribe(owner, [this](float now) { SetProgress(now); });
    isRunning.Subscribe(owner, [this](bool running) { SetVisible(running); });
  }

  engine::Element& Element;

 private:
  engine::Slider& arc_;
};

class IScreenTransitionService {
 public:
  virtual ~IScreenTransitionService() = default;
  // The action happens unseen: the screen fades out before it and in after it. Refused, and logged, while another fade runs.
  virtual void FadeOutFadeIn(foundation::IDisposer& owner, std::function<void()> action) = 0;
};

// Icons that stand inside texts. assets/icons has one of each name.
enum class InlineSpriteTag {
  Clock = 1,
  Gem = 2,
  Lock = 3,
  LevelUpArrow = 4,
  Duration = 5,
  EpicCards = 6,
  LegendaryCards = 7,
  RareCards = 8,
  CommonCards = 9,
  NeutralCards = 10,
  Income = 11,
  CritHit = 12,
  Medal = 13,
  EventCash01Tropical = 14,
  InfinityIcon = 15,
  EventCashArctic = 16,
  CashIdleCity = 17,
  CashCapitalCity = 18,
  CashDesertCity = 19,
};

// An icon inside a text: InLineSprite(InlineSpriteTag::Gem) + " 120".
std::string InLineSprite(InlineSpriteTag tag, bool tint = false);  // tinted, it takes the colour of the text

// Colours with a meaning, for texts and what code colours.
struct UiColor {
  static constexpr engine::Color DarkBlue = engine::Color::Hex(0x003060);
  static constexpr engine::Color Blue = engine::Color::Hex(0x007eff);
  static constexpr engine::Color InactiveBlue = engine::Color::Hex(0x001428);
  static constexpr engine::Color Green = engine::Color::Hex(0x20c944);
  static constexpr engine::Color Red = engine::Color::Hex(0xe83a3a);
  static constexpr engine::Color Yellow = engine::Color::Hex(0xf4e817);
  static constexpr engine::Color Brown = engine::Color::Hex(0x763704);
  static constexpr engine::Color Purple = engine::Color::Hex(0x8f2b8f);
  static constexpr engine::Color Golden = engine::Color::Hex(0xf4ab16);
  static constexpr engine::Color White = engine::Color::Hex(0xffffff);
};

// Begins a part of a text in this colour; "</color>" ends it.
std::string ColorTag(engine::Color color);

// On a bar_with_text: how much of something is done, from 0 to 1.
void ShowShare(foundation::IDisposer& owner, engine::Slider& bar, const foundation::IObservable<float>& share,
               const foundation::ILocalizationService& texts);

// Places of a list that code can jump to, in the order of the list.
template <class Key>
class ScrollModel {
 public:
  ScrollModel(engine::ScrollList& list, std::vector<std::pair<Key, engine::Element*>> anchors)
      : list_(list), anchors_(std::move(anchors)) {}
  // Without such a place, to the first one that can be seen.
  void JumpTo(const Key& key, bool instant = false) {
    auto anchor = std::ranges::find(anchors_, key, &std::pair<Key, engine::Element*>::first);
    if (anchor == anchors_.end()) anchor = std::ranges::find_if(anchors_, [](const auto& one) { return one.second->Visible(); });
    if (anchor != anchors_.end()) list_.ScrollTo(*anchor->second, instant ? 0.1f : 0.5f);
  }

 private:
  engine::ScrollList& list_;
  const std::vector<std::pair<Key, engine::Element*>> anchors_;
};

}  // namespace panels
