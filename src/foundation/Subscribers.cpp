#include "foundation/Subscribers.h"

#include <memory>

namespace foundation {

void Subscriber::Dispose() {
  if (!list_) return;
  (previous_ ? previous_->next_ : list_->first_) = next_;
  (next_ ? next_->previous_ : list_->last_) = previous_;
  list_ = nullptr;
  FreeLater(std::unique_ptr<Disposable>(this));
}

SubscriberList::~SubscriberList() {
  while (first_) first_->Dispose();
}

void SubscriberList::Add(Subscriber& subscriber, IDisposer& owner) {
  subscriber.list_ = this;
  subscriber.number_ = count_++;
  subscriber.previous_ = last_;
  (last_ ? last_->next_ : first_) = &subscriber;
  last_ = &subscriber;
  owner.Add(subscriber);
}

}  // namespace foundation
