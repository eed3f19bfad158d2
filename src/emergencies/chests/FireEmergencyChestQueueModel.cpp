#include "emergencies/chests/FireEmergencyChestQueueModel.h"

#include "events/Interfaces.h"
#include "foundation/ReactiveExtensions.h"

namespace emergencies {
namespace {

using foundation::Observable;

Observable<bool> IsSeasonPaidFor(events::ICurrentSeasonPassProvider* season) {
  if (!season) return Observable<bool>::Return(false);
  return season->Current().SelectLatest(
      [](const foundation::Ref<events::ISeasonPassModel>& pass) {
        return pass ? Observable<bool>(pass->IsPremium()) : Observable<bool>::Return(false);
      });
}

template <class F>
Observable<bool> AnySlot(FireEmergencyPersistence& persistence, F is) {
  std::vector<Observable<bool>> slots;
  for (FireEmergencyChestSlotPersistence& slot : persistence.ChestSlots()) slots.push_back(is(slot));
  return CombineUsingOr(std::move(slots));
}

constexpr auto Unlocks = [](FireEmergencyChestSlotUnlockState state) { return state == FireEmergencyChestSlotUnlockState::Unlocking; };

}  // namespace

FireEmergencyChestQueueModel::FireEmergencyChestQueueModel(FireEmergencyPersistence& persistence,
                                                           events::ICurrentSeasonPassProvider* season, foundation::IDisposer& disposer)
    : persistence_(persistence),
      isQueuingEnabled_(IsSeasonPaidFor(season), disposer),
      isAnyChestEnqueued_(AnySlot(persistence, [](auto& slot) -> Observable<bool> { return slot.IsQueued(); }), disposer),
      isAnyChestInProgress_(AnySlot(persistence, [](auto& slot) { return slot.UnlockState().Select(Unlocks); }), disposer) {}

FireEmergencyChestSlotPersistence* FireEmergencyChestQueueModel::ChestInProgress() {
  for (FireEmergencyChestSlotPersistence& slot : persistence_.ChestSlots())
    if (Unlocks(slot.UnlockState().Value())) return &slot;
  return nullptr;
}

}  // namespace emergencies
