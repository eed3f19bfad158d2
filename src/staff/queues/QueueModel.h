// People who wait for a place, as they stand in line.
//
//   std::shared_ptr<QueueTicket> ticket = queue.GetQueueTicket();
//   ticket->QueueIndex().Subscribe(run, [&](int index) { … });  // walk there, also when the line moves up
//   ticket->SetOccupied();                                      // arrived: from now on his turn may come
//   ticket->OnDequeue().Subscribe(run, [&] { … });              // take a free place at once, or the next one will
//
// Whoever arrives first stands in front, and those still on their way get the places behind.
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

  void SetOccupied();  // he stands in his place
  void Withdraw();     // he leaves the line, and nobody calls him any more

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
  const foundation::ReactiveProperty<int>& QueueLength() const { return queueLength_; }  // of those who have arrived
  int People() const { return static_cast<int>(queue_.size()); }                         // including those on their way
  std::shared_ptr<QueueTicket> GetQueueTicket();                                         // the last place
  void TryDequeue(int amount);                                                           // the first ones who stand there
  // People set off for a line one after the other, not as one clump. How long the one who asks still waits.
  foundation::Ticks TakeDeparture(foundation::Ticks now);

 private:
  friend class QueueTicket;
  using Tickets = std::vector<std::shared_ptr<QueueTicket>>;

  Tickets::iterator FirstOnTheWay();
  void UpdateOccupiedTicketIndex(const QueueTicket& ticket);
  void Remove(const QueueTicket& ticket);
  void MoveUp();

  const station::FireStationQueueIdentifier identifier_;
  Tickets queue_;  // first those who stand, then those on their way
  foundation::ReactiveProperty<int> queueLength_{0};
  foundation::Ticks nextDeparture_{0};
};

}  // namespace staff
