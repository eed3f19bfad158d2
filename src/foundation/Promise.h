// A result that comes later: settled once, with a value or with an error.
//
//   Promise<int> Ask() {
//     return Promise<int>::Create([&](Resolver<int> answer) {
//       server_.Send(disposer_, [answer](int value) { answer.Resolve(value); });
//     });
//   }
//   Ask().Then(disposer, [this](int value) { Show(value); }, [this](const std::exception_ptr& error) { ShowSorry(); });
//
// - Nothing is delayed: callbacks run inside Resolve and Reject, or inside Then if the promise is settled already.
// - Then returns the same promise; ThenSelect and ThenContinueWith make a new one.
// - Rejections must be handled. Reject throws PromiseException if the promise has callbacks, but none for errors. So does Then without
//   onReject on a rejected promise.
// - Only the first settlement counts.
// - A callback's exception goes to the caller of Resolve or Reject, unlike a stream's. The promise is then pending again.
#pragma once

#include <exception>
#include <memory>
#include <optional>
#include <stdexcept>
#include <utility>

#include "foundation/Observable.h"
#include "foundation/Scheduler.h"
#include "foundation/Subscribers.h"

namespace foundation {

// Thrown for a rejection that no callback handles.
struct PromiseException : std::runtime_error {
  explicit PromiseException(const std::exception_ptr& reason);
};
struct TimeoutException : std::runtime_error {
  TimeoutException() : std::runtime_error("The operation has timed out.") {}
};

template <class A>
class Promise;

namespace detail {

// Prints to the console that a settled promise was settled again.
void ReportRefusedSettlement(const char* wanted, const char* already);

template <class A>
class PromiseState {
 public:
  using Error = std::exception_ptr;

  void Then(IDisposer& owner, Observer<A> onResolve, std::function<void(const Error&)> onReject) {
    if (disposed_ || owner.IsDisposed()) return;
    if (value_) return onResolve(*value_);
    if (error_) {
      if (!onReject) throw PromiseException(error_);
      return onReject(error_);
    }
    if (!listeners_) listeners_ = std::make_unique<Listeners>();
    listeners_->resolved.Add(owner, std::move(onResolve));
    if (onReject) listeners_->rejected.Add(owner, std::move(onReject));
  }

  void Resolve(A value) {
    if (Refuses("resolve")) return;
    value_ = std::move(value);
    Deliver(&Listeners::resolved, *value_);
  }

  void Reject(Error error) {
    if (Refuses("reject")) return;
    if (listeners_ && !listeners_->resolved.IsEmpty() && listeners_->rejected.IsEmpty()) throw PromiseException(error);
    error_ = std::move(error);
    Deliver(&Listeners::rejected, error_);
  }

  void Dispose() {
    disposed_ = true;
    listeners_.reset();
  }

  // False while callbacks run; true for a disposed promise.
  bool IsResolved() const { return disposed_ || (value_ && !delivering_); }

 private:
  struct Listeners {
    Subscribers<A> resolved;
    Subscribers<Error> rejected;
  };

  bool Refuses(const char* wanted) const {
    if (!disposed_ && (value_ || error_)) ReportRefusedSettlement(wanted, value_ ? "resolved" : "rejected");
    return disposed_ || value_ || error_;
  }

  // If a callback throws, the promise is pending again with all its callbacks, and the caller receives the exception.
  template <class T>
  void Deliver(Subscribers<T> Listeners::*listeners, const T& result) {
    if (!listeners_) return;
    delivering_ = true;
    try {
      auto delivery = (listeners_.get()->*listeners).Begin();
      while (auto* listener = Subscribers<T>::Next(delivery)) (*listener)(result);
    } catch (...) {
      delivering_ = false;
      value_.reset();
      error_ = nullptr;
      throw;
    }
    delivering_ = false;
    listeners_.reset();
  }

  std::optional<A> value_;
  Error error_;
  bool disposed_ = false;
  bool delivering_ = false;
  std::unique_ptr<Listeners> listeners_;
};

}  // namespace detail

// The side that settles a promise.
template <class A = Unit>
class Resolver {
 public:
  void Resolve(A value = A{}) const { State()->Resolve(std::move(value)); }
  void Reject(std::exception_ptr error) const { State()->Reject(std::move(error)); }
  template <class E>
  requires std::derived_from<E, std::exception>
  void Reject(const E& error) const { Reject(std::make_exception_ptr(error)); }
  // Drops all callbacks; settling it later does nothing.
  void Dispose() const { State()->Dispose(); }
  foundation::Promise<A> Promise() const { return foundation::Promise<A>(state_); }

 private:
  // The copy lives until the call returns, because a callback may assign another resolver to this one.
  std::shared_ptr<detail::PromiseState<A>> State() const { return state_; }
  std::shared_ptr<detail::PromiseState<A>> state_ = std::make_shared<detail::PromiseState<A>>();
};

template <class A = Unit>
class Promise {
 public:
  using ValueType = A;
  using Error = std::exception_ptr;

  static Promise Resolve(A value = A{}) {
    Resolver<A> resolver;
    resolver.Resolve(std::move(value));
    return resolver.Promise();
  }
  static Promise Reject(Error error) {
    Resolver<A> resolver;
    resolver.Reject(std::move(error));
    return resolver.Promise();
  }
  template <class E>
  requires std::derived_from<E, std::exception>
  static Promise Reject(const E& error) { return Reject(std::make_exception_ptr(error)); }
  // Calls f with the resolver at once. An error that f throws rejects the promise.
  template <class F>
  static Promise Create(F f) {
    Resolver<A> resolver;
    try {
      f(resolver);
    } catch (...) {
      resolver.Reject(std::current_exception());
    }
    return resolver.Promise();
  }

  template <class F>
  const Promise& Then(IDisposer& owner, F onResolve, std::function<void(const Error&)> onReject = nullptr) const {
    State()->Then(
        owner, [onResolve = std::move(onResolve)](const A& value) mutable { Call(onResolve, value); }, std::move(onReject));
    return *this;
  }
  // For callers that need only the rejection.
  const Promise& Handle(IDisposer& owner, std::function<void(const Error&)> onReject) const {
    return Then(
        owner, [] {}, std::move(onReject));
  }
  // Runs the action on either outcome.
  const Promise& Finally(IDisposer& owner, std::function<void()> action) const {
    return Then(owner, action, [action](const Error&) { action(); });
  }

  // A promise of f(value); with recover, a rejection becomes recover(error).
  template <class F, class B = CallResult<F, A>>
  Promise<B> ThenSelect(IDisposer& owner, F f, std::type_identity_t<std::function<B(const Error&)>> recover = nullptr) const {
    return Promise<B>::Create([&](Resolver<B> result) {
      Then(
          owner, [result, f](const A& value) mutable { result.Resolve(Call(f, value)); },
          [result, recover](const Error& error) { recover ? result.Resolve(recover(error)) : result.Reject(error); });
    });
  }
  // Continues with the promise that f returns for the value; with recover, also after a rejection.
  template <class F, class Next = CallResult<F, A>>
  Next ThenContinueWith(IDisposer& owner, F f, std::type_identity_t<std::function<Next(const Error&)>> recover = nullptr) const {
    return Next::Create([&](Resolver<typename Next::ValueType> result) {
      Then(
          owner, [&owner, result, f](const A& value) mutable { Call(f, value).PassTo(owner, result); },
          [&owner, result, recover](const Error& error) { recover ? recover(error).PassTo(owner, result) : result.Reject(error); });
    });
  }
  // After a rejection, continues with the promise that recover returns.
  Promise TryToCatch(IDisposer& owner, std::function<Promise(const Error&)> recover) const {
    return ThenContinueWith(
        owner, [](const A& value) { return Resolve(value); }, std::move(recover));
  }
  // Resolves with this value after the promise that f returns for it has resolved, too.
  template <class F>
  Promise WaitFor(IDisposer& owner, F f) const {
    return ThenContinueWith(owner,
                            [&owner, f](const A& value) mutable { return Call(f, value).ThenSelect(owner, [value] { return value; }); });
  }
  // Rejects with TimeoutException if this takes longer. The work itself continues, but its result is ignored.
  Promise Timeout(IDisposer& owner, Ticks span, IScheduler& scheduler) const {
    Resolver<A> result;
    auto& wait = MakeOwned<Disposer>(owner);
    PassTo(owner, result);
    scheduler.Schedule(wait, span, [result] { result.Reject(TimeoutException()); });
    return result.Promise().Finally(owner, [&wait] { wait.Dispose(); });
  }

  // Publishes the value to each subscriber; a rejection publishes nothing.
  Observable<A> ToObservable() const {
    return Observable<A>([promise = *this](IDisposer& owner, Observer<A> next) {
      promise.Then(
          owner, [next = std::move(next)](const A& value) mutable { next.Tell(value); }, [](const Error&) {});
    });
  }

  bool IsResolved() const { return state_->IsResolved(); }
  // Settles the resolver with the result of this promise.
  void PassTo(IDisposer& owner, const Resolver<A>& result) const {
    Then(
        owner, [result](const A& value) { result.Resolve(value); }, [result](const Error& error) { result.Reject(error); });
  }

 private:
  friend class Resolver<A>;
  explicit Promise(std::shared_ptr<detail::PromiseState<A>> state) : state_(std::move(state)) {}
  std::shared_ptr<detail::PromiseState<A>> State() const { return state_; }  // a copy, as in Resolver
  std::shared_ptr<detail::PromiseState<A>> state_;
};

// Resolves with the next value of the stream.
template <class T>
Promise<T> FirstToPromise(IDisposer& owner, const IObservable<T>& source) {
  return Promise<T>::Create(
      [&](Resolver<T> result) { source.First().Subscribe(owner, [result](const T& value) { result.Resolve(value); }); });
}

}  // namespace foundation
