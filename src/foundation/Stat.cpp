#include "foundation/Stat.h"

#include <stdexcept>
#include <string>

namespace foundation {

void StatChange::Add(double value, StatModType type) {
  switch (type) {
    case StatModType::Flat:
      flat_ += value;
      return;
    case StatModType::PercentAdd:
      percentAdd_ += value;
      return;
    case StatModType::PercentMultiply:
      percentMultiply_ *= 1 + value;
      return;
    case StatModType::EfficiencyAdd:
      efficiencyAdd_ += value;
      return;
    case StatModType::EfficiencyMultiply:
      efficiencyMultiply_ *= 1 + value;
      return;
  }
  throw std::out_of_range("modifierType is out of range: " + std::to_string(static_cast<int>(type)));
}

double StatChange::ApplyTo(double baseValue) const {
  return (1 + percentAdd_) * (baseValue + flat_) / (1 + efficiencyAdd_) * percentMultiply_ / efficiencyMultiply_;
}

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
  StatChange change;
  for (const Entry& entry : modifiers_) change.Add(entry.value->Value(), entry.type);
  change.Add(modifierValue, modifierType);
  return change.ApplyTo(baseValue_);
}

}  // namespace foundation
