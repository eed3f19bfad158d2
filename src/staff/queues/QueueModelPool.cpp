#include "staff/queues/QueueModelPool.h"

#include "foundation/EnumNames.h"

namespace staff {
namespace {

using station::AreaType;
using station::FireStationQueueIdentifier;

// The area with the places that people in the queue wait for.
AreaType AreaOf(FireStationQueueIdentifier queue) {
  switch (queue) {
    case FireStationQueueIdentifier::Garage:
      return AreaType::Garage;
    case FireStationQueueIdentifier::MedicalGarage:
      return AreaType::MedicalGarage;
    default:
      return station::ToAreaType(queue);
  }
}

}  // namespace

QueueModelPool::QueueModelPool(IInteractionPointPool& points, foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer)
    : points_(points) {
  for (const auto identifier : foundation::EnumValues<FireStationQueueIdentifier>()) {
    const QueueModel& queue = queues_.emplace_back(identifier);
    queue.QueueLength().Subscribe(disposer, [this] { mayMove_ = true; });
    points.GetInteractableCount(AreaOf(identifier)).Subscribe(disposer, [this] { mayMove_ = true; });
  }
  dispatcher.EveryUpdate().Subscribe(disposer, [this] { FillFreePlaces(); });
}

QueueModel& QueueModelPool::GetQueueModel(FireStationQueueIdentifier identifier) {
  return queues_.at(static_cast<std::size_t>(identifier));
}

// A called person takes a place at once, so the order of the queues matters: crews that fetch their gear get the lockers before crews that
// return it.
void QueueModelPool::FillFreePlaces() {
  if (!std::exchange(mayMove_, false)) return;
  for (QueueModel& queue : queues_) {
    const int free = points_.GetInteractableCount(AreaOf(queue.QueueIdentifier())).Value();
    if (free > 0 && queue.QueueLength().Value() > 0) queue.TryDequeue(free);
  }
}

}  // namespace staff
