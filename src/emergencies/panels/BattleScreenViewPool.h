#pragma once

#include <map>

#include "emergencies/PanelInterfaces.h"
#include "engine/ui/Interface.h"
#include "foundation/ContextParts.h"
#include "foundation/Find.h"

namespace emergencies {

// Gives access to the current battle's screen. It outlives the battles, so that subscribers can wait for the next one.
class BattleScreenViewPool final : public foundation::Implements<IBattleScreenViewPool, ICaptainBattleCardViewPool> {
 public:
  explicit BattleScreenViewPool(engine::Interface& interface) : interface_(interface) {}

  const foundation::ReactiveProperty<engine::Canvas*>& CurrentlyOpen() const override { return currentlyOpen_; }
  engine::Element* GetView(int captainId) const override { return foundation::FindOrNull(cards_, captainId); }

  engine::Canvas& Spawn(foundation::IDisposer& owner) {
    auto& screen = interface_.Make<engine::Canvas>("battle_screen", owner);
    currentlyOpen_.Set(&screen);
    foundation::OnDisposal(owner, [this] { currentlyOpen_.Set(nullptr); });
    return screen;
  }
  void AddCard(int captainId, engine::Element& card) { cards_[captainId] = card; }

 private:
  engine::Interface& interface_;
  foundation::ReactiveProperty<engine::Canvas*> currentlyOpen_;
  std::map<int, foundation::Ref<engine::Element>> cards_;
};

struct BattleScreenView {
  BattleScreenView(BattleScreenViewPool& pool, foundation::IDisposer& disposer) : Canvas(pool.Spawn(disposer)) {}
  engine::Canvas& Canvas;
};

}  // namespace emergencies
