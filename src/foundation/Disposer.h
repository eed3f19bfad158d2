// Owners end things. Everything that can end belongs to one owner and ends with it, or earlier by itself.
//
//   IncidentModel::IncidentModel(IDispatcher& dispatcher, IDisposer& disposer) {
//     dispatcher.EveryUpdate().Subscribe(disposer, [this] { Ring(); });  // never called after the end
//     OnDisposal(disposer, [this] { count_ -= 1; });
//   }
//
// Ending frees no memory: that happens between two frames, so whatever is still on the stack stays valid.
// Everything here runs on the main thread.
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
  Disposer* owner_ = nullptr;
  Disposable* before_ = nullptr;
  Disposable* after_ = nullptr;
  unsigned round_ = 0;  // of the owner when this was added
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

 protected:
  void DisposeItems();

 private:
  friend class Disposable;
  bool disposed_ = false;
  unsigned round_ = 0;                  // of a lifecycle, from one reset to the next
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

// Runs the action when the owner ends, in its place among the owner's items; at once if the owner has ended.
void OnDisposal(IDisposer& owner, std::function<void()> action);

}  // namespace foundation
