#include "panels/FloatingTextSpawner.h"

#include "engine/ui/Canvas.h"

namespace panels {
namespace {

constexpr float Rise = 0.5f;               // of the map
constexpr glm::vec2 RiseOnPanel{32, -96};  // to the right or left, and up
constexpr float FloatSeconds = 2, FadeSeconds = 1;

}  // namespace

void FloatingTextView::SetVisible(bool visible) {
  Label.SetVisible(visible);
  if (!visible) Label.SetParent(nullptr);
}

void FloatingTextSpawner::Spawn(const std::string& text, const glm::vec3& position, float yOffset, std::optional<engine::Color> color) {
  FloatingTextView& view = Float(text, color);
  const auto point = [&view, position, yOffset] { return position + glm::vec3(0, yOffset + Rise * view.Risen, 0); };
  map_.Put(view.Label, pool_.Stay(view), point, places_.For(view.Label));
}

void FloatingTextSpawner::Spawn(const std::string& text, engine::Element& from, std::optional<engine::Color> color) {
  const glm::vec2 start = from.ScreenFrame().Centre(), way = RiseOnPanel * glm::vec2(random_.NextDouble() < 0.5 ? 1 : -1, 1);
  FloatingTextView& view = Float(text, color);
  view.Label.SetParent(from.FindCanvas());
  view.Label.Follow(pool_.Stay(view), [&view, start, way] { return start + way * view.Risen; });
}

FloatingTextView& FloatingTextSpawner::Float(const std::string& text, std::optional<engine::Color> color) {
  FloatingTextView& view = pool_.Spawn(disposer_);
  view.Risen = 0;
  view.Label.SetText(text);
  view.Label.SetColor(color.value_or(UiColor::White));
  view.Label.SetAlpha(1);
  constexpr float seconds = FloatSeconds + FadeSeconds;
  tweens_.Begin(pool_.Stay(view))
      .To(
          0.f, 1.f, seconds, [&view](float risen) { view.Risen = risen; }, engine::Ease::OutSine)
      .With(
          0.f, seconds, seconds, [&view](float time) { view.Label.SetAlpha(std::min(1.f, (seconds - time) / FadeSeconds)); },
          engine::Ease::Linear)
      .OnComplete([this, &view] { pool_.DespawnIfSpawned(view); });
  return view;
}

}  // namespace panels
