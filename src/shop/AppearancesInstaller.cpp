#include "shop/AppearancesInstaller.h"

#include "shop/ShopEventAppearanceFactory.h"

namespace shop {

void AppearancesInstaller::Install(foundation::Context& project) { project.Bind<ShopEventAppearanceFactory>(); }

}  // namespace shop
