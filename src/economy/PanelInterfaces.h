// What panels of other folders ask of the economy.
#pragma once

namespace engine {
class Element;
}
namespace foundation {
class IDisposer;
}

namespace economy {

// Tells whoever can't pay why nothing happens.
class INotEnoughCashBanner {
 public:
  virtual ~INotEnoughCashBanner() = default;
  virtual void Show() = 0;
};

// What boosts make of the income right now, and what one could add. Fills a boost_overview_section.
class IBoostOverviewSection {
 public:
  virtual ~IBoostOverviewSection() = default;
  virtual void ShowOn(foundation::IDisposer& owner, engine::Element& section) = 0;
};

}  // namespace economy
