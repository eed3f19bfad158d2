#pragma once

#include "engine/base/Tween.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "foundation/Random.h"
#include "panels/FreePlaces.h"
#include "panels/ViewPool.h"

namespace panels {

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
  FloatingTextSpawner(ViewPool<FloatingTextView>& pool, engine::Tweens& tweens, OverTheMap& map, const FreePlaces& places,
                      foundation::IRandomProvider& random, foundation::IDisposer& disposer)
      : pool_(pool), tweens_(tweens), map_(map), places_(places), random_(random), disposer_(disposer) {}

  void Spawn(const std::string& text, const glm::vec3& position, float yOffset, std::optional<engine::Color> color) override;
  void Spawn(const std::string& text, engine::Element& from, std::optional<engine::Color> color) override;

 private:
  FloatingTextView& Float(const std::string& text, std::optional<engine::Color> color);

  ViewPool<FloatingTextView>& pool_;
  engine::Tweens& tweens_;
  OverTheMap& map_;
  const FreePlaces& places_;
  foundation::IRandomProvider& random_;
  foundation::IDisposer& disposer_;
};

}  // namespace panels
