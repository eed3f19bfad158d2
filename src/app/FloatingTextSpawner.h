#pragma once

#include "app/ViewInterfaces.h"
#include "app/WidgetInterfaces.h"
#include "engine/Interface.h"
#include "engine/Label.h"
#include "engine/Tween.h"
#include "foundation/Random.h"

namespace app {

class FloatingTextView {
 public:
  FloatingTextView(engine::Interface& interface, foundation::IDisposer& disposer)
      : Label(interface.Make<engine::Label>("floating_text", disposer)) {}
  void SetVisible(bool visible);

  engine::Label& Label;
  float Risen = 0;  // from 0 to 1
};

class FloatingTextSpawner final : public foundation::Implements<IFloatingTextSpawner> {
 public:
  FloatingTextSpawner(ViewPool<FloatingTextView>& pool, engine::Interface& interface, engine::Tweens& tweens, IMapProjection* map,
                      foundation::IRandomProvider& random, foundation::IDisposer& disposer)
      : pool_(pool), interface_(interface), tweens_(tweens), map_(map), random_(random), disposer_(disposer) {}

  void Spawn(const std::string& text, const glm::vec3& position, float yOffset, std::optional<engine::Color> color) override;
  void Spawn(const std::string& text, engine::Element& from, std::optional<engine::Color> color) override;

 private:
  using Place = std::function<std::optional<glm::vec2>(float risen)>;
  void Float(const std::string& text, engine::Element* canvas, std::optional<engine::Color> color, Place place);

  ViewPool<FloatingTextView>& pool_;
  engine::Interface& interface_;
  engine::Tweens& tweens_;
  IMapProjection* const map_;
  foundation::IRandomProvider& random_;
  foundation::IDisposer& disposer_;
  engine::Element* overTheMap_ = nullptr;
};

}  // namespace app
