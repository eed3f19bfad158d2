#include "app/FloatingTextSpawner.h"

#include "engine/Canvas.h"

namespace app {
namespace {

constexpr float Rise = 0.5f;               // of the map
constexpr glm::vec2 RiseOnPanel{32, -96};  // to the right or left, and up
constexpr float FloatSeconds = 2, FadeSeconds = 1;

}  // namespace

void FloatingTextView::SetVisible(bool visible) {
  Label.SetVisible(visible);
  if (visible) return;
  Label.Follow({});
  Label.SetParent(nullptr);
}

void FloatingTextSpawner::Spawn(const std::string& text, const glm::vec3& position, float yOffset, std::optional<engine::Color> color) {
  if (!map_) return;
  if (!overTheMap_) overTheMap_ = &interface_.Make("over_the_map", disposer_);
  Float(text, overTheMap_, color,
        [this, position, yOffset](float risen) { return map_->ToScreen(position + glm::vec3(0, yOffset + Rise * risen, 0)); });
}

void FloatingTextSpawner::Spawn(const std::string& text, engine::Element& from, std::optional<engine::Color> color) {
  const glm::vec2 start = from.ScreenFrame().Centre(), way = RiseOnPanel * glm::vec2(random_.NextDouble() < 0.5 ? 1 : -1, 1);
  Float(text, from.FindCanvas(), color, [start, way](float risen) { return start + way * risen; });
}

void FloatingTextSpawner::Float(const std::string& text, engine::Element* canvas, std::optional<engine::Color> color, Place place) {
  FloatingTextView& view = pool_.Spawn(disposer_);
  view.Risen = 0;
  view.Label.SetText(text);
  view.Label.SetColor(color.value_or(UiColor::White));
  view.Label.SetAlpha(1);
  view.Label.SetParent(canvas);
  view.Label.Follow([&view, place = std::move(place)] { return place(view.Risen); });
  constexpr float seconds = FloatSeconds + FadeSeconds;
  tweens_.Begin(pool_.Stay(view))
      .To(
          0.f, 1.f, seconds, [&view](float risen) { view.Risen = risen; }, engine::Ease::OutSine)
      .With(
          0.f, seconds, seconds, [&view](float time) { view.Label.SetAlpha(std::min(1.f, (seconds - time) / FadeSeconds)); },
          engine::Ease::Linear)
      .OnComplete([this, &view] { pool_.DespawnIfSpawned(view); });
}

}  // namespace app
