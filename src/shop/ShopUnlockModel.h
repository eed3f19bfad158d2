#pragma once

#include "foundation/ContextParts.h"
#include "shop/Interfaces.h"
#include "tutorials/Interfaces.h"

namespace shop {

// Whoever has been shown round may shop.
class ShopUnlockModel final : public foundation::Implements<IShopUnlockModel> {
 public:
  explicit ShopUnlockModel(tutorials::ITutorialPoolPersistence& tutorials)
      : isUnlocked_(tutorials.IsCompleted(tutorials::TutorialType::IntroductionTutorial)) {}
  const foundation::ReactiveProperty<bool>& IsUnlocked() const override { return isUnlocked_; }

 private:
  const foundation::ReactiveProperty<bool>& isUnlocked_;
};

}  // namespace shop
