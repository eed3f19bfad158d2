// What the other folders ask of game items and packages, and what packages ask of them.
#pragma once

namespace foundation {
template <class T>
class ReactiveProperty;
}

namespace items {

// What packages inside the game are paid with.
class IHardCurrencyModel {
 public:
  virtual ~IHardCurrencyModel() = default;
  virtual const foundation::ReactiveProperty<double>& Amount() = 0;  // of the current city: ask anew after a change of city
  virtual bool TryDeduct(double cost) = 0;                           // false, and nothing is taken, when there is too little
};

}  // namespace items
