// Developer options: the captains' cards and levels.
#pragma once

#include <numeric>

#include "captains/Interfaces.h"
#include "debug/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"
#include "items/Interfaces.h"

namespace captains {

class CaptainOptions final : public foundation::Implements<debug::IOptions> {
 public:
  CaptainOptions(ICaptainModelPool& captains, const ICaptainData& data, ICaptainAssignmentPoolPersistence& assignments)
      : captains_(captains), data_(data), assignments_(assignments), captainId_(data.GetCaptainIds().front()) {}

  std::vector<debug::Option> Options() override {
    constexpr const char* category = "Captains";
    std::vector<int> levels(static_cast<std::size_t>(data_.GetMaxLevel()) + 1);
    std::iota(levels.begin(), levels.end(), 0);
    const auto readCards = [this] { return static_cast<double>(Captain().CardsAmountTotal().Value()); };
    const auto setAllTo = [this](int level) {
      for (ICaptainModel* captain : captains_.Captains()) SetCards(*captain, data_.GetRequiredCardAmountForLevel(level, captain->Rarity()));
    };
    return {
        {category, "Captain", debug::OneOf(captainId_, data_.GetCaptainIds())},
        {category, "Name", debug::Text{[this] { return Captain().Name(); }, nullptr}},
        {category, "Cards", debug::Number{readCards, [this](double cards) { SetCards(Captain(), cards); }, 0}},
        {category, "Level", debug::Number{[this] { return Captain().Level().Value(); }, nullptr}},
        {category, "Level to set", debug::OneOf(levelToSet_, levels)},
        {category, "Set all captains to that level", debug::Action{[this, setAllTo] { setAllTo(levelToSet_); }}},
        {category, "Max all captains", debug::Action{[this, setAllTo] { setAllTo(data_.GetMaxLevel()); }}},
        {category, "Remove all captains", debug::Action{[setAllTo] { setAllTo(0); }}},
    };
  }

 private:
  ICaptainModel& Captain() { return captains_.GetCaptain(captainId_); }
  // A captain without cards isn't owned, so the assignment has to end first.
  void SetCards(ICaptainModel& captain, double cards) {
    cards = std::min<double>(cards, data_.GetCardAmountForMaxLevel(captain.Rarity()));
    if (cards == 0) assignments_.Unassign(captain.Id());
    captain.GameItem().AddAmount(cards - captain.GameItem().Amount().Value());
  }

  ICaptainModelPool& captains_;
  const ICaptainData& data_;
  ICaptainAssignmentPoolPersistence& assignments_;
  int captainId_, levelToSet_ = 1;
};

}  // namespace captains
