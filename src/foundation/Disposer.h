// An owner ends everything that was added to it: subscriptions, timers, models. Each of them has one owner, and may end earlier by itself.
//
//   Siren::Siren(IDispatcher& dispatcher, Speakers& speakers, IDisposer& disposer) {
//     dispatcher.EveryUpdate().Subscribe(disposer, [this] { Howl(); });  // never called after the siren's end
//     OnDisposal(disposer, [&speakers] { speakers.Release(); });
//   }
//
// - The IDisposer& in a constructor ends together with the new object. Pass it to every subscription that captures `this`.
// - An owner ends its items in the order in which they were added, so a dependency ends before its users. Memory is freed only between
//   frames, so objects that are still on the call stack stay valid.
// - Ending a context, as when the player leaves a city, is not a game event: its subscribers are no longer notified. Only OnDisposal
//   actions still run. They clean up, and may store when the object ended.
// - Everything here runs on the main thread.
//
// Some models end by themselves during the game: a call that was served or lost, a dismissed firefighter. Their Dispose() is a game event.
// The player or another model calls it, never an owner, so a call isn't lost when its level ends.
//
//   class IIncidentModel : public IDisposer {  // itself an owner: see OnDisposal(incident, ...) below
//    public:
//     virtual void Complete() = 0;
//     virtual void Dispose() = 0;  // called by Complete(), or directly if the call is lost
//   };
//   class IncidentModel final : public EndsByItself<IIncidentModel> {
//    public:
//     IncidentModel(ICashPersistence& cash, Disposer& disposer) : EndsByItself(disposer), cash_(cash) {}
//     void Complete() override {
//       if (IsDisposed()) return;
//       cash_.Add(120);
//       Dispose();
//     }
//     void Dispose() override {
//       if (!End()) return;     // ends everything added to the incident; its memory is freed after the frame
//       onDisposed_.Publish();  // notifies the remaining subscribers
//     }
//   };
//
//   using IncidentFactory = Factory<IIncidentModel(IncidentType)>;
//   IIncidentModel& incident = incidents.Create(IncidentType::Fire);
//   OnDisposal(incident, [&] { all_.Remove(&incident); });
//   Ref<IIncidentModel> current = incident;  // null as soon as the incident has ended
#pragma once

#include <functional>
#include <memory>
#include <utility>

namespace foundation {

class Disposer;

// A context calls Dispose() of its bound objects when it ends.
class IDisposable {
 public:
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;
};

// An item of an owner. It leaves the owner's list when it ends or is destroyed.
class Disposable : public IDisposable {
 public:
  Disposable() = default;
  Disposable(const Disposable&) = delete;
  Disposable& operator=(const Disposable&) = delete;
  ~Disposable() override { Leave(); }

 protected:
  void Leave();

 private:
  friend class Disposer;
  friend void FreeLater(std::unique_ptr<Disposable> ended);
  friend void FreeEnded();
  virtual void Unsubscribe() {}          // unsubscribes; the end follows
  virtual void Abandon() { Dispose(); }  // for a failed constructor: like Dispose, but OnDisposal actions don't run
  Disposer* owner_ = nullptr;
  Disposable* before_ = nullptr;
  Disposable* after_ = nullptr;
  // The owner's round_ and maker_ when this was added.
  unsigned round_ = 0;
  unsigned maker_ = 0;
};

// Frees an ended object when the frame is over.
void FreeLater(std::unique_ptr<Disposable> ended);
// The frame loop calls this between two frames, and tests between two steps. No game code may be on the call stack.
void FreeEnded();

class IDisposer {
 public:
  virtual ~IDisposer() = default;
  // Ends the item with this owner; at once if the owner has ended already.
  virtual void Add(Disposable& item) = 0;
  virtual bool IsDisposed() const = 0;
  // Points to true until the owner ends. Ref uses it.
  virtual std::shared_ptr<const bool> Life() const = 0;
};

class Disposer : public IDisposer, public Disposable {
 public:
  Disposer() = default;
  explicit Disposer(IDisposer& parent) { parent.Add(*this); }
  ~Disposer() override;

  void Add(Disposable& item) final;
  std::shared_ptr<const bool> Life() const final;
  bool IsDisposed() const final { return disposed_; }

  // Ends all items in the order of adding. If some fail, the first error is rethrown after all have ended.
  void Dispose() override;
  void Unsubscribe() final;

  // For contexts, whose objects share an owner: marks items added from now on with this number. Returns the number used before.
  unsigned SetMaker(unsigned maker) { return std::exchange(maker_, maker); }
  // For a failed constructor: ends everything that its object had added, without running OnDisposal actions.
  void Abandon(unsigned maker);
  void Abandon() final;  // for all items and the owner itself

 protected:
  void DisposeItems();

 private:
  friend class Disposable;
  bool disposed_ = false;
  unsigned round_ = 0;  // grows with each reset
  unsigned maker_ = 0;
  mutable std::shared_ptr<bool> life_;  // made when first needed
  Disposable* first_ = nullptr;
  Disposable* last_ = nullptr;
};

// An owner that can be emptied and used again, for what lasts only while a panel is open or a state holds.
class CustomLifecycle : public Disposer {
 public:
  using Disposer::Disposer;
  // Ends everything added since the last reset. Items that are added meanwhile end with the next one.
  void Reset() { DisposeItems(); }
};

// A child owner that frees itself after its end: MakeOwned<CustomLifecycle>(disposer).
template <class Kind, class... A>
Kind& MakeOwned(IDisposer& parent, A&&... arguments) {
  struct Owned final : Kind {
    using Kind::Kind;
    void Dispose() override {
      if (!this->IsDisposed()) FreeLater(std::unique_ptr<Disposable>(this));
      Kind::Dispose();
    }
  };
  auto& owned = *new Owned(std::forward<A>(arguments)...);
  parent.Add(owned);
  return owned;
}

// Base of factory products that can end themselves; see the example at the top. The object is its own owner: *this and the constructor's
// Disposer& are interchangeable.
template <class Interface>
class EndsByItself : public Interface {
 public:
  void Add(Disposable& item) final { disposer_.Add(item); }
  bool IsDisposed() const final { return disposer_.IsDisposed(); }
  std::shared_ptr<const bool> Life() const final { return disposer_.Life(); }

 protected:
  explicit EndsByItself(Disposer& disposer) : disposer_(disposer) {}
  // Returns false if the object has ended already.
  [[nodiscard]] bool End() {
    if (IsDisposed()) return false;
    disposer_.Dispose();
    return true;
  }

 private:
  Disposer& disposer_;
};

// Runs the action when the owner ends, in the order of adding. Runs it at once if the owner has ended already.
void OnDisposal(IDisposer& owner, std::function<void()> action);

}  // namespace foundation
