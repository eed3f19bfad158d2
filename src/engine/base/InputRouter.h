// Hands what the player does to whoever is to have it. The window fills it; a test plays through it without one.
//
//   input.Add(disposer, interface);  // asked first
//   input.Add(disposer, map);        // gets what the interface leaves
//   if (input.WentDown(Key::Back)) ...
//
// Whoever takes a finger's Down gets the rest of that finger's events, so a tap reaches exactly one receiver.
#pragma once

#include <map>
#include <set>
#include <vector>

#include "engine/base/Input.h"
#include "foundation/Logger.h"
#include "foundation/Ref.h"
#include "foundation/Subject.h"

namespace engine {

// The keys that mean something to the game. Escape is the back key.
enum class Key { Back, LeftAlt, S };

class InputRouter {
 public:
  explicit InputRouter(foundation::ILogger& logger) : logger_(logger) {}

  // Behind those already there, until the owner ends.
  void Add(foundation::IDisposer& owner, IInputReceiver& receiver);
  // Every pointer event, before anybody may take it.
  const foundation::IObservable<PointerEvent>& OnPointer() const { return onPointer_; }
  // In this frame.
  bool WentDown(Key key) const { return wentDown_.contains(key); }
  bool IsHeld(Key key) const { return held_.contains(key); }

  void Handle(const PointerEvent& event);
  void Handle(const ScrollEvent& event);
  void Press(Key key);
  void Release(Key key) { held_.erase(key); }
  // Takes all fingers from the screen without a tap, as when the window is hidden.
  void CancelFingers();
  void EndFrame() { wentDown_.clear(); }

 private:
  // True when a receiver failed, too: what it broke off must not reach the map behind it.
  template <class F>
  bool Ask(F ask);

  foundation::ILogger& logger_;
  std::vector<foundation::Ref<IInputReceiver>> receivers_;
  std::map<int, foundation::Ref<IInputReceiver>> fingers_;  // who took them
  foundation::Subject<PointerEvent> onPointer_;
  std::set<Key> wentDown_, held_;
};

}  // namespace engine
