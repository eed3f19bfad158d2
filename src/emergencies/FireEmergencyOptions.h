// Developer options for the day's fires and their chests.
#pragma once

#include "debug/Interfaces.h"
#include "emergencies/FireEmergencyPersistence.h"
#include "emergencies/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Random.h"

namespace emergencies {

class FireEmergencyOptions final : public foundation::Implements<debug::IOptions> {
 public:
  FireEmergencyOptions(const IFireEmergencyFeatureModel& feature, FireEmergencyPersistence& persistence, const IFireEmergencyData& data,
                       foundation::IRandomProvider& random)
      : feature_(feature), persistence_(persistence), data_(data), random_(random) {}

  std::vector<debug::Option> Options() override {
    constexpr const char* category = "Fire Emergency";
    const auto stored = [](foundation::ReactiveProperty<int>& value, int least, int most) {
      return debug::Number{[&value] { return value.Value(); }, [&value](double number) { value.Set(static_cast<int>(number)); },
                           static_cast<double>(least), static_cast<double>(most)};
    };
    const int hardest = data_.HighestDifficultyLevel();
    return {
        {category, "Medals", stored(persistence_.MedalCount(), 0, hardest)},  // the difficulty of the next day
        {category, "Difficulty level", stored(persistence_.DifficultyLevel(), data_.DifficultyLevels().front(), hardest)},
        {category, "Current level", stored(persistence_.CurrentLevel(), data_.Levels().front(), data_.HighestLevel() + 1)},
        {category, "Get random chests", debug::Action{[this] { FillSlots(); }}},
    };
  }

 private:
  void FillSlots() {
    for (IFireEmergencyChestSlotModel* slot : feature_.ChestSlots())
      if (!slot->ChestId().Value())
        slot->AssignChest(data_.GetRewardChestId(random_.RandomElement(data_.DifficultyLevels()), random_.RandomElement(data_.Levels())));
  }

  const IFireEmergencyFeatureModel& feature_;
  FireEmergencyPersistence& persistence_;
  const IFireEmergencyData& data_;
  foundation::IRandomProvider& random_;
};

}  // namespace emergencies
