// How something looks that is bought level by level.
#pragma once

#include "city/Interfaces.h"
#include "engine/Models.h"
#include "engine/Tween.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace city {

class VisualProgressionController final : public IVisualProgressionController {
 public:
  VisualProgressionController(engine::SceneNode& place, const std::string& models, station::IUpgradeableItem& item,
                              IAreaInfoPanelModel& panel, engine::Models& allModels, engine::Tweens& tweens, IMapEffects& effects,
                              IBlinkingEffect& blinking, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<engine::SceneNode*>& Visual() const override { return visual_; }

 private:
  struct Look {
    int Number = 0;  // 0: nothing
    bool IsGhost = false;
    bool operator==(const Look&) const = default;
  };
  void Show(Look look);
  void Land();

  engine::SceneNode& place_;
  const std::string models_;
  engine::Models& allModels_;
  engine::Tweens& tweens_;
  IMapEffects& effects_;
  IBlinkingEffect& blinking_;
  foundation::IDisposer& disposer_;
  Look look_;
  foundation::ReactiveProperty<engine::SceneNode*> visual_;
};

}  // namespace city
