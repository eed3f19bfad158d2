// Events by type. Any class can publish them, and any class can subscribe.
//
//   struct CaptainOptionRequested { int CaptainId; };
//   bus.OnEvent<CaptainOptionRequested>().Subscribe(disposer, [this](const auto& event) { ScrollTo(event.CaptainId); });
//   bus.Publish(CaptainOptionRequested{3});
#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>

#include "foundation/ContextParts.h"
#include "foundation/Subject.h"

namespace foundation {

class IEventBus {
 public:
  virtual ~IEventBus() = default;

  template <class Event>
  const IObservable<Event>& OnEvent() {
    return Stream<Event>();
  }
  template <class Event>
  void Publish(const Event& event) {
    Stream<Event>().Publish(event);
  }

 protected:
  virtual std::shared_ptr<void>& StreamOf(std::type_index event) = 0;

 private:
  template <class Event>
  Subject<Event>& Stream() {
    std::shared_ptr<void>& stream = StreamOf(typeid(Event));
    if (!stream) stream = std::make_shared<Subject<Event>>();
    return *static_cast<Subject<Event>*>(stream.get());
  }
};

class EventBus final : public Implements<IEventBus> {
 protected:
  std::shared_ptr<void>& StreamOf(std::type_index event) override { return streams_[event]; }

 private:
  std::unordered_map<std::type_index, std::shared_ptr<void>> streams_;
};

}  // namespace foundation
