#pragma once

#include <deque>

#include "foundation/Observable.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"
#include "shop/store/Store.h"

namespace foundation {
class IDispatcher;
class ILogger;
}  // namespace foundation

namespace shop {

// What the store has delivered and nobody has given to the player yet. One at a time, the oldest first: the next one is offered when it
// has been confirmed.
class PurchaseQueue {
 public:
  PurchaseQueue(IStore& store, foundation::IDispatcher& dispatcher, foundation::ILogger& logger);

  const foundation::IObservable<PendingPurchasePtr>& OnPurchasePending() const { return onPurchasePending_; }  // a frame later
  const foundation::IObservable<PendingPurchasePtr>& OnPurchaseCompleted() const { return onPurchaseCompleted_; }
  const foundation::IObservable<std::string>& OnPurchaseFailed() const { return onPurchaseFailed_; }  // of the product with this name

  void Add(const StorePurchase& purchase);
  void Confirm(const PendingPurchasePtr& purchase);
  void Fail(const std::string& storeId) { onPurchaseFailed_.Publish(storeId); }

 private:
  IStore& store_;
  foundation::ILogger& logger_;
  std::deque<PendingPurchasePtr> waiting_;
  foundation::ReactiveProperty<PendingPurchasePtr> offered_;
  foundation::Observable<PendingPurchasePtr> onPurchasePending_;
  foundation::Subject<PendingPurchasePtr> onPurchaseCompleted_;
  foundation::Subject<std::string> onPurchaseFailed_;
};

}  // namespace shop
