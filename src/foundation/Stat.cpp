#include "foundation/Stat.h"

#include <stdexcept>
#include <string>

namespace foundation {

Stat::Stat(double baseValue, IDisposer& owner) : baseValue_(baseValue), currentValue_(baseValue), life_(owner) {
  OnDisposal(life_, [this] {
    currentValue_.End();
    for (const Entry& entry : std::exchange(modifiers_, {})) entry.membership->Dispose();
  });
}

Stat::Stat(const IObservable<double>& baseValue, IDisposer& owner) : Stat(0, owner) {
  baseValue.Subscribe(life_, [this](double value) {
    baseValue_ = value;
    Update();
  });
}

void Stat::AddModifier(const StatModifier& modifier, IDisposer& owner) {
  if (life_.IsDisposed()) return;
  auto& membership = MakeOwned<Disposer>(owner);
  modifiers_.push_back({&modifier.Value, modifier.Type, &membership});
  OnDisposal(membership, [this, &membership] {
    if (std::erase_if(modifiers_, [&](const Entry& entry) { return entry.membership == &membership; })) Update();
  });
  modifier.Value.Subscribe(membership, [this] { Update(); });
}

double Stat::ApplyVirtual(double modifierValue, StatModType modifierType) const {
  double flat = 0, percentAdd = 0, efficiencyAdd = 0, percentMultiply = 1, efficiencyMultiply = 1;
  const auto count = [&](double value, StatModType type) {
    switch (type) {
      case StatModType::Flat:
        flat += value;
        return;
      case StatModType::PercentAdd:
        percentAdd += value;
        return;
      case StatModType::PercentMultiply:
        percentMultiply *= 1 + value;
        return;
      case StatModType::EfficiencyAdd:
        efficiencyAdd += value;
        return;
      case StatModType::EfficiencyMultiply:
        efficiencyMultiply *= 1 + value;
        return;
    }
    throw std::out_of_range("modifierType is out of range: " + std::to_string(static_cast<int>(type)));
  };
  for (const Entry& entry : modifiers_) count(entry.value->Value(), entry.type);
  count(modifierValue, modifierType);
  return (1 + percentAdd) * (baseValue_ + flat) / (1 + efficiencyAdd) * percentMultiply / efficiencyMultiply;
}

}  // namespace foundation
