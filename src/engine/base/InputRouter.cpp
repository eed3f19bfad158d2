#include "engine/base/InputRouter.h"

namespace engine {

using foundation::Ref;

void InputRouter::Add(foundation::IDisposer& owner, IInputReceiver& receiver) {
  std::erase_if(receivers_, [](const Ref<IInputReceiver>& ended) { return !ended; });
  receivers_.emplace_back(receiver, foundation::MakeOwned<foundation::Disposer>(owner));
}

template <class F>
bool InputRouter::Ask(F ask) {
  bool taken = true;
  logger_.Guard("An input event", [&] { taken = ask(); });
  return taken;
}

void InputRouter::Handle(const PointerEvent& event) {
  onPointer_.Publish(event);
  if (event.What == PointerEvent::Kind::Down) {
    for (const Ref<IInputReceiver>& receiver : std::vector(receivers_))
      if (receiver && Ask([&] { return receiver->HandlePointer(event); })) {
        fingers_[event.Finger] = receiver;
        return;
      }
    return;
  }
  const auto finger = fingers_.find(event.Finger);
  if (finger == fingers_.end()) return;
  const Ref<IInputReceiver> receiver = finger->second;
  if (event.What != PointerEvent::Kind::Move) fingers_.erase(finger);
  if (receiver) Ask([&] { return receiver->HandlePointer(event); });
}

void InputRouter::Handle(const ScrollEvent& event) {
  for (const Ref<IInputReceiver>& receiver : std::vector(receivers_))
    if (receiver && Ask([&] { return receiver->HandleScroll(event); })) return;
}

void InputRouter::Press(Key key) {
  if (held_.insert(key).second) wentDown_.insert(key);  // the system repeats the event of a held key
}

void InputRouter::CancelFingers() {
  while (!fingers_.empty()) Handle(PointerEvent{PointerEvent::Kind::Cancel, fingers_.begin()->first, {}});
  held_.clear();
}

}  // namespace engine
