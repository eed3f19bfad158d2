#include "play/Chief.h"

#include <algorithm>

#include "economy/Interfaces.h"
#include "panels/Panel.h"
#include "station/Visits.h"

namespace play {

using emergencies::FireEmergencyChestSlotUnlockState;
using emergencies::IFireEmergencyChestSlotModel;

void Chief::PlayDay(Player* builder) {
  const auto secondsUntil = [this](double hour) { return foundation::ToSeconds(today_ - Now()) + hour * 3600; };
  const auto visits = station::VisitsOfDay(static_cast<int>(wins_.size()));
  wins_.emplace_back();
  for (std::size_t i = 0; i < visits.size(); ++i) {
    game_.StayAway(secondsUntil(visits[i].Start));
    game_.Pass(3);
    const double end = visits[i].Start + visits[i].Minutes / 60;
    do {
      if (builder) {
        builder->Play(std::min(300., secondsUntil(end)));
        mostForWaiting_ = builder->Purchases().empty() ? 0 : 5 * builder->Purchases().back().IncomePerMinute;
      }
      away_ = secondsUntil(i + 1 < visits.size() ? visits[i + 1].Start : 24 + station::VisitsOfDay(1)[0].Start);
      Visit();
    } while (builder && secondsUntil(end) > 0);
  }
  today_ += std::chrono::days(1);
}

void Chief::Visit() {
  CloseEverything();
  AssignCaptains();
  if (!game_.Find("fire_emergency").IsShown()) return;
  game_.Tap(game_.Find("fire_emergency"));
  if (!game_.Find("locked").IsShown()) {
    OpenChests();
    while (CanWin() && Fight()) OpenChests();
    StartChest();
  }
  CloseEverything();
  AssignCaptains();
}

bool Chief::IsShown(const char* name) {
  return std::ranges::any_of(game_.Get<engine::Interface>().Canvases(), [name](engine::Canvas* canvas) {
    const engine::Element* const found = canvas->Find(name);
    return found && found->IsShown();
  });
}

void Chief::CloseEverything() {
  while (game_.IsPanelOpen()) game_.PressBackKey();
}

// Taps through the cards, back to the list of fires.
void Chief::LookAtCards() {
  const auto& panels = game_.Get<panels::IOpenedPanelProvider>().OpenPanels();
  while (panels.Count() > 0 && !panels.Peek()->Canvas().Find("levels")) game_.Tap(panels.Peek()->Get("backdrop"));
}

// Sends each free captain to the room that the captain helps, unless it has a captain.
void Chief::AssignCaptains() {
  auto& pool = game_.Get<captains::ICaptainModelPool>();
  for (captains::ICaptainModel* captain : pool.Captains()) {
    if (!captain->Owned().Value() || captain->IsAssigned().Value()) continue;
    const station::AreaId room{1, captain->Effect().EffectArea().value_or(station::AreaType::Garage)};
    if (room.AreaType < station::AreaType::MedicalEquipment && !pool.ObserveAssignedAtCurrentGameLevel(room).Value())
      pool.Assign(room, *captain);
  }
}

void Chief::OpenChests() {
  for (IFireEmergencyChestSlotModel* slot : Fires().ChestSlots()) {
    if (!slot->ChestId().Value()) continue;
    const bool isReady = slot->UnlockState().Value() == FireEmergencyChestSlotUnlockState::UnlockFinished;
    if (!isReady && (slot->SkipUnlockCost().Value() > mostForWaiting_ || !slot->CanSkip().Value())) continue;
    game_.Tap(Row("chests", slot->SlotIndex()));
    while (IsShown("purchase")) game_.Tap(game_.Find("purchase"));  // the first tap may only start the chest
    LookAtCards();
  }
}

// Starts the longest chest that will be open at the next visit, else the shortest one.
void Chief::StartChest() {
  IFireEmergencyChestSlotModel* next = nullptr;
  for (IFireEmergencyChestSlotModel* slot : Fires().ChestSlots()) {
    if (slot->UnlockState().Value() == FireEmergencyChestSlotUnlockState::Unlocking) return;
    if (!slot->ChestId().Value()) continue;
    const double time = slot->UnlockTimeInSeconds(), before = next ? next->UnlockTimeInSeconds() : 0;
    if (!next || (time <= away_ ? before > away_ || time > before : time < before)) next = slot;
  }
  if (!next) return;
  game_.Tap(Row("chests", next->SlotIndex()));
  game_.Tap(game_.Find("purchase"));
  game_.PressBackKey();
}

bool Chief::CanWin() {
  const int level = Fires().CurrentLevel().Value();
  return !Fires().AllDailyEmergenciesCompleted().Value() &&
         Fires().GetDangerAtLevel(level).Value() <= emergencies::FireEmergencyDangerType::VeryHigh;
}

// Takes the strongest captains, who stand first.
bool Chief::Fight() {
  const int level = Fires().CurrentLevel().Value();
  game_.Tap(Row("levels", level - 1));
  game_.Tap(game_.Find("start"));
  const int team = game_.Get<emergencies::IFireEmergencyData>().GetMaxCaptains(Fires().DifficultyLevel().Value(), level);
  for (const bool comesAlong : {false, true}) {
    const auto cards = static_cast<int>(game_.Find("cards").Children().size());
    for (int i = 0; i < cards; ++i)
      if ((i < team) == comesAlong && Row("cards", i).HasState("selected") != comesAlong) game_.Tap(Row("cards", i));
  }
  game_.Tap(game_.Find("start"));
  game_.PassUntil([this] { return IsShown("success") || IsShown("fail"); });
  game_.Pass(2);
  if (IsShown("fail")) {
    game_.Tap(game_.Find("back"));
    return false;
  }
  wins_.back().push_back(level);
  const emergencies::IFireEmergencyRewardChestModel* const chest = Fires().LastBattleRewardChest();
  const bool canPay = chest && chest->SkipUnlockCost() <= std::min(mostForWaiting_, game_.Get<economy::ICashPersistence>().Cash().Value());
  game_.Tap(game_.Find(canPay ? "open_now" : "continue"));
  while (Fires().IsInBattleContext().Value()) game_.PressBackKey();  // closes the chest's cards
  game_.Pass(0.5);
  return true;
}

}  // namespace play
