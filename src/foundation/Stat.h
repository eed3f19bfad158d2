// A number that modifiers raise or lower during the game: how long a call takes, what an upgrade costs.
//
//   Stat callDuration(8, disposer);
//   callDuration.AddModifier({captain.BonusFactor(), StatModType::EfficiencyMultiply}, assignment);  // until assignment ends
//   callDuration.CurrentValue().Subscribe(disposer, [](double seconds) { ... });
//
// Its value is (base + Flat) · (1 + PercentAdd) / (1 + EfficiencyAdd) · (1 + PercentMultiply)… / (1 + EfficiencyMultiply)…
// An efficiency of 1 halves a duration, one of 5 leaves a sixth. Flat, PercentAdd and EfficiencyAdd modifiers are summed up; each of the
// others is a factor of its own. The value isn't limited or rounded: it may be infinite.
#pragma once

#include <vector>

#include "foundation/ReactiveProperty.h"

namespace foundation {

enum class StatModType { Flat = 0, PercentAdd = 1, PercentMultiply = 2, EfficiencyAdd = 3, EfficiencyMultiply = 4 };

// May be added to several stats, and even twice to one.
struct StatModifier {
  const ReactiveProperty<double>& Value;  // the stat follows it
  StatModType Type;
};

// The combined effect of several modifiers. Stats use it, and calculations that work without a stat, such as the income.
class StatChange {
 public:
  void Add(double value, StatModType type);
  double ApplyTo(double baseValue) const;

 private:
  double flat_ = 0, percentAdd_ = 0, efficiencyAdd_ = 0, percentMultiply_ = 1, efficiencyMultiply_ = 1;
};

class Stat {
 public:
  // When the owner ends, the stat keeps its value and drops its modifiers.
  Stat(double baseValue, IDisposer& owner);
  // For a base value that changes, such as one that depends on the level of an item.
  Stat(const IObservable<double>& baseValue, IDisposer& owner);

  const ReactiveProperty<double>& CurrentValue() const { return currentValue_; }
  void AddModifier(const StatModifier& modifier, IDisposer& owner);  // removed when that owner ends
  // What the value would be with one more modifier.
  double ApplyVirtual(double modifierValue, StatModType modifierType) const;

 private:
  struct Entry {
    const ReactiveProperty<double>* value;
    StatModType type;
    Disposer* membership;  // ends with the stat or with the modifier's owner
  };
  void Update() { currentValue_.Set(ApplyVirtual(0, StatModType::Flat)); }

  double baseValue_ = 0;
  std::vector<Entry> modifiers_;
  ReactiveProperty<double> currentValue_;
  Disposer life_;  // destroyed first, because its end uses the members above
};

}  // namespace foundation
