// The current sale of each theme, and the time that is left.
//
// Overlapping sales of a theme run one after the other, the earliest first. The device's clock counts.
#pragma once

#include <map>

#include "backend/Interfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Scheduler.h"
#include "shop/Interfaces.h"

namespace shop {

class ShopEventTrackingModel final : public IShopEventTrackingModel {
 public:
  const foundation::ReactiveProperty<std::optional<Event>>& CurrentEvent() const override { return current_; }
  const foundation::ReactiveProperty<std::optional<double>>& TimeRemaining() const override { return remaining_; }
  void Update(const Event* current, foundation::DateTime now);

 private:
  foundation::ReactiveProperty<std::optional<Event>> current_;
  foundation::ReactiveProperty<std::optional<double>> remaining_;
};

class ShopEventTrackingModelPool final : public foundation::Implements<IShopEventTrackingModelPool, ICheatBackendShopEventModifier> {
 public:
  using Event = IShopEventTrackingModel::Event;

  ShopEventTrackingModelPool(backend::IVorrelService<ShopEventAppearance>& calendar, foundation::IUnscaledScheduler& scheduler,
                             foundation::IDisposer& disposer);

  IShopEventTrackingModel& GetEventTrackingModel(ShopEventTheme theme) override { return models_.at(theme); }
  void PublishOverrideShopEvent(const Event& event) override;

 private:
  void Update();
  const Event* FindCurrent(ShopEventTheme theme, foundation::DateTime now) const;

  backend::IVorrelService<ShopEventAppearance>& calendar_;
  foundation::IScheduler& scheduler_;
  std::map<std::string, Event> overrides_;
  std::map<ShopEventTheme, ShopEventTrackingModel> models_;
};

}  // namespace shop
