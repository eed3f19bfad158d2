// The types of this folder that other headers only refer to.
#pragma once

namespace shop {

class AdBoostPanelView;
class ChestConfirmationPanelView;
class EventShopPanelView;
class PurchaseConfirmationPanelView;
class ShopPanelView;

}  // namespace shop
