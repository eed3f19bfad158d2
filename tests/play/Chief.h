// Plays the captains' part of the game well: assigns captains, opens chests, and puts out every fire that the team can beat.
//
//   Chief chief(game);
//   chief.PlayDay();           // the first day begins at six in the evening
//   chief.PlayDay(&builder);   // the builder plays meanwhile, and its income pays to skip short waits
//   chief.Wins();
#pragma once

#include <vector>

#include "captains/Interfaces.h"
#include "emergencies/Interfaces.h"
#include "play/Player.h"

namespace play {

class Chief {
 public:
  explicit Chief(Game& game) : game_(game), today_(std::chrono::floor<std::chrono::days>(Now())) {}

  void PlayDay(Player* builder = nullptr);
  const std::vector<std::vector<int>>& Wins() const { return wins_; }  // the levels won, by day

 private:
  foundation::DateTime Now() { return game_.Get<foundation::ManualClock>().UtcNow(); }
  emergencies::IFireEmergencyFeatureModel& Fires() { return game_.Get<emergencies::IFireEmergencyFeatureModel>(); }
  engine::Element& Row(const char* list, int index) { return *game_.Find(list).Children().at(static_cast<std::size_t>(index)); }
  bool IsShown(const char* name);
  void CloseEverything();
  void LookAtCards();

  void Visit();
  void AssignCaptains();
  void OpenChests();
  void StartChest();
  bool CanWin();
  bool Fight();

  Game& game_;
  foundation::DateTime today_;
  double away_ = 0;            // seconds until the next visit, when the next chest should be open
  double mostForWaiting_ = 0;  // the highest price worth paying to open a chest at once
  std::vector<std::vector<int>> wins_;
};

}  // namespace play
