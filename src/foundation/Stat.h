// A number that others raise or lower while the game runs: how long a call takes, what an upgrade costs.
//
//   Stat callDuration(8, disposer);
//   callDuration.AddModifier({captain.BonusFactor(), StatModType::EfficiencyMultiply}, assignment);  // until assignment ends
//   callDuration.CurrentValue().Subscribe(disposer, [](double seconds) { ... });
//
// Its value is (base + Flat) · (1 + PercentAdd) / (1 + EfficiencyAdd) · (1 + PercentMultiply)… / (1 + EfficiencyMultiply)…
// An efficiency of 1 halves a duration, one of 5 leaves a sixth. Modifiers of the first, second and fourth kind are summed up
// first, those of the others count one by one. Nothing is cut: the value may be infinite, or have a fraction.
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

// What several modifiers do together. A stat adds up its own; who can't wait for the stat, or asks what could be, adds up theirs.
class StatChange {
 public:
  void Add(double value, StatModType type);
  double ApplyTo(double baseValue) const;

 private:
  double flat_ = 0, percentAdd_ = 0, efficiencyAdd_ = 0, percentMultiply_ = 1, efficiencyMultiply_ = 1;
};

class Stat {
 public:
  // With its owner the stat ends: it keeps its value and forgets its modifiers.
  Stat(double baseValue, IDisposer& owner);
  // For a base value that changes, with the level of an item for instance.
  Stat(const IObservable<double>& baseValue, IDisposer& owner);

  const ReactiveProperty<double>& CurrentValue() const { return currentValue_; }
  void AddModifier(const StatModifier& modifier, IDisposer& owner);  // gone when that owner ends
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
  Disposer life_;  // destroyed first, while there is something left to forget
};

}  // namespace foundation
