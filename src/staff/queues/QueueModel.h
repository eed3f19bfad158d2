// A queue of people who wait for a free place.
//
//   std::shared_ptr<QueueTicket> ticket = queue.GetQueueTicket();
//   ticket->QueueIndex().Subscribe(run, [&](int index) { … });  // walk there, also when the queue moves up
//   ticket->SetOccupied();                                      // arrived: can be called from now on
//   ticket->OnDequeue().Subscribe(run, [&] { … });              // take a free place at once, or another person will
//
// People stand in the order of their arrival. Those still on their way get the places behind.
#pragma once

#include <memory>
#include <vector>

#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"
#include "foundation/Time.h"
#include "station/Types.h"

namespace staff {

class QueueModel;

enum class QueueTicketState { Booked = 0, Occupied = 1, Consumed = 2 };

class QueueTicket {
 public:
  explicit QueueTicket(QueueModel& queue) : queue_(queue) {}

  QueueTicketState State() const { return state_; }
  const foundation::ReactiveProperty<int>& QueueIndex() const { return queueIndex_; }  // 0 at the head
  const foundation::IObservable<foundation::Unit>& OnDequeue() const { return onDequeue_; }

  void SetOccupied();  // the person stands in the queue
  void Withdraw();     // the person leaves the queue and won't be called

 private:
  friend class QueueModel;
  QueueModel& queue_;
  QueueTicketState state_ = QueueTicketState::Booked;
  foundation::ReactiveProperty<int> queueIndex_;
  foundation::Subject<> onDequeue_;
};

class QueueModel {
 public:
  explicit QueueModel(station::FireStationQueueIdentifier identifier) : identifier_(identifier) {}

  station::FireStationQueueIdentifier QueueIdentifier() const { return identifier_; }
  const foundation::ReactiveProperty<int>& QueueLength() const { return queueLength_; }  // only people who have arrived
  int People() const { return static_cast<int>(queue_.size()); }                         // including those on their way
  std::shared_ptr<QueueTicket> GetQueueTicket();                                         // at the end of the queue
  void TryDequeue(int amount);  // calls up to this many of the people who have arrived
  // How long a person must wait before walking to the queue. It keeps people from coming all at once.
  foundation::Ticks TakeDeparture(foundation::Ticks now);

 private:
  friend class QueueTicket;
  using Tickets = std::vector<std::shared_ptr<QueueTicket>>;

  Tickets::iterator FirstOnTheWay();
  void UpdateOccupiedTicketIndex(const QueueTicket& ticket);
  void Remove(const QueueTicket& ticket);
  void MoveUp();

  const station::FireStationQueueIdentifier identifier_;
  Tickets queue_;  // people who have arrived, then those on their way
  foundation::ReactiveProperty<int> queueLength_{0};
  foundation::Ticks nextDeparture_{0};
};

}  // namespace staff
