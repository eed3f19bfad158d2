#include "foundation/Disposer.h"

#include <exception>

namespace foundation {
namespace {

// The objects that have ended in this frame, linked through after_, the latest first.
Disposable* ended = nullptr;

class DisposalAction final : public Disposable {
 public:
  explicit DisposalAction(std::function<void()> action) : action_(std::move(action)) {}
  void Dispose() override {
    FreeLater(std::unique_ptr<Disposable>(this));
    action_();
  }

 private:
  void Abandon() override { FreeLater(std::unique_ptr<Disposable>(this)); }

  std::function<void()> action_;
};

}  // namespace

void Disposable::Leave() {
  if (!owner_) return;
  (before_ ? before_->after_ : owner_->first_) = after_;
  (after_ ? after_->before_ : owner_->last_) = before_;
  owner_ = nullptr;
  before_ = after_ = nullptr;
}

void FreeLater(std::unique_ptr<Disposable> item) {
  item->Leave();
  item->after_ = ended;
  ended = item.release();
}

void FreeEnded() {
  while (ended) delete std::exchange(ended, ended->after_);
}

Disposer::~Disposer() {
  try {
    Disposer::Dispose();  // usually ended already; tests and tools may leave it to the destructor
  } catch (...) {
  }
}

void Disposer::Add(Disposable& item) {
  if (disposed_) return item.Dispose();
  item.Leave();
  item.owner_ = this;
  item.round_ = round_;
  item.maker_ = maker_;
  item.before_ = last_;
  (last_ ? last_->after_ : first_) = &item;
  last_ = &item;
}

std::shared_ptr<const bool> Disposer::Life() const {
  if (!life_) life_ = std::make_shared<bool>(!disposed_);
  return life_;
}

void Disposer::Dispose() {
  if (disposed_) return;
  disposed_ = true;
  if (life_) *life_ = false;
  Leave();
  DisposeItems();
}

void Disposer::Unsubscribe() {
  for (Disposable *item = first_, *next; item; item = next) {
    next = item->after_;
    item->Unsubscribe();  // a subscriber leaves the list here
  }
}

void Disposer::Abandon(unsigned maker) {
  for (Disposable* item = first_; item;) {
    if (item->maker_ != maker) {
      item = item->after_;
      continue;
    }
    item->Leave();
    item->Abandon();
    item = first_;  // other items may have left with it
  }
}

void Disposer::Abandon() {
  while (Disposable* item = first_) {
    item->Leave();
    item->Abandon();
  }
  Dispose();
}

void Disposer::DisposeItems() {
  const unsigned next = ++round_;
  std::exception_ptr error;
  while (first_ && first_->round_ < next) {
    Disposable& item = *first_;
    item.Leave();
    try {
      item.Dispose();
    } catch (...) {
      if (!error) error = std::current_exception();
    }
  }
  if (error) std::rethrow_exception(error);
}

void OnDisposal(IDisposer& owner, std::function<void()> action) {
  owner.Add(*new DisposalAction(std::move(action)));  // frees itself when it ends
}

}  // namespace foundation
