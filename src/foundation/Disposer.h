// Owners end things. Everything that can end belongs to one owner and ends with it, or earlier by itself.
//
//   Siren::Siren(IDispatcher& dispatcher, Speakers& speakers, IDisposer& disposer) {
//     dispatcher.EveryUpdate().Subscribe(disposer, [this] { Howl(); });  // never called after the end
//     OnDisposal(disposer, [&speakers] { speakers.Release(); });
//   }
//
// - The IDisposer& in a constructor ends with the object that is being made; whatever captures `this` names it.
// - An owner ends its items in the order of adding, so what somebody uses ends before him. Ending frees no memory: that happens
//   between two frames, so whatever is still on the stack stays valid.
// - When a context ends, as a level does when its city is left, that is no event of the game: nobody inside hears anything any
//   more, and nothing changes in the savegame. Only what stands in OnDisposal still runs: it tidies up and changes no record.
// - Everything here runs on the main thread.
//
// Some models end by themselves while the game goes on: a call that was served or lost, a dismissed firefighter. Their Dispose()
// is a word of the game. The player or another model says it; an owner never does, so a level that ends loses no call.
//
//   class IIncidentModel : public IDisposer {  // an owner, so that others can tie things to it: OnDisposal(incident, ...)
//    public:
//     virtual void Complete() = 0;
//     virtual void Dispose() = 0;  // lost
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
//       if (!End()) return;     // ends all that is tied to the call; it is freed when the frame is over
//       onDisposed_.Publish();  // heard by everybody else
//     }
//   };
//
//   using IncidentFactory = Factory<IIncidentModel(IncidentType)>;
//   IIncidentModel& incident = incidents.Create(IncidentType::Fire);
//   OnDisposal(incident, [&] { all_.Remove(&incident); });
//   Ref<IIncidentModel> current = incident;  // for whoever remembers it: empty from its end on
#pragma once

#include <functional>
#include <memory>
#include <utility>

namespace foundation {

class Disposer;

// A bound object that has something to say when its context ends.
class IDisposable {
 public:
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;
};

// What an owner holds. It leaves its owner's list when it ends or is destroyed.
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
  virtual void FallSilent() {}           // hears nothing more; its end follows
  virtual void Abandon() { Dispose(); }  // ends without a word to whoever made it: he doesn't exist after all
  Disposer* owner_ = nullptr;
  Disposable* before_ = nullptr;
  Disposable* after_ = nullptr;
  unsigned round_ = 0;  // of the owner when this was added
  unsigned maker_ = 0;  // likewise
};

// Keeps the memory of something that has ended until the frame is over.
void FreeLater(std::unique_ptr<Disposable> ended);
// The frame loop calls this between two frames, a test between two steps: no game code may be on the stack.
void FreeEnded();

class IDisposer {
 public:
  virtual ~IDisposer() = default;
  // Ends the item with this owner; at once if the owner has ended already.
  virtual void Add(Disposable& item) = 0;
  virtual bool IsDisposed() const = 0;
  // True until the owner ends. For Ref.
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

  // Ends every item in the order of adding. If items fail, the first error is passed on when all have ended.
  void Dispose() override;
  void FallSilent() final;

  // For contexts, whose objects share an owner. What is added from now on belongs to this maker; returns the one before.
  unsigned SetMaker(unsigned maker) { return std::exchange(maker_, maker); }
  // A constructor has failed: ends what that maker has added. Nothing of it calls him any more.
  void Abandon(unsigned maker);
  void Abandon() final;  // everything, and itself

 protected:
  void DisposeItems();

 private:
  friend class Disposable;
  bool disposed_ = false;
  unsigned round_ = 0;  // of a lifecycle, from one reset to the next
  unsigned maker_ = 0;
  mutable std::shared_ptr<bool> life_;  // made when somebody asks
  Disposable* first_ = nullptr;
  Disposable* last_ = nullptr;
};

// An owner that can begin anew: for whatever holds only while a panel is open or a state lasts.
class CustomLifecycle : public Disposer {
 public:
  using Disposer::Disposer;
  // Ends everything added since the last reset and stays usable. What is added meanwhile ends with the next one.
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

// The base of a factory's product that ends by itself; the top of this file shows one. It is its own owner: `*this` and the
// Disposer& of its constructor are the same to whoever names them.
template <class Interface>
class EndsByItself : public Interface {
 public:
  void Add(Disposable& item) final { disposer_.Add(item); }
  bool IsDisposed() const final { return disposer_.IsDisposed(); }
  std::shared_ptr<const bool> Life() const final { return disposer_.Life(); }

 protected:
  explicit EndsByItself(Disposer& disposer) : disposer_(disposer) {}
  // False if it has ended already: then there is nothing left to do or to tell.
  [[nodiscard]] bool End() {
    if (IsDisposed()) return false;
    disposer_.Dispose();
    return true;
  }

 private:
  Disposer& disposer_;
};

// Runs the action when the owner ends, in its place among the owner's items; at once if the owner has ended.
void OnDisposal(IDisposer& owner, std::function<void()> action);

}  // namespace foundation
