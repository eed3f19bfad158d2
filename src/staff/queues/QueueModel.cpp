#include "staff/queues/QueueModel.h"

#include <algorithm>

namespace staff {

void QueueTicket::SetOccupied() {
  if (state_ == QueueTicketState::Consumed) return;
  state_ = QueueTicketState::Occupied;
  queue_.UpdateOccupiedTicketIndex(*this);
}

void QueueTicket::Withdraw() {
  if (state_ == QueueTicketState::Consumed) return;
  state_ = QueueTicketState::Consumed;
  queue_.Remove(*this);
}

std::shared_ptr<QueueTicket> QueueModel::GetQueueTicket() {
  std::shared_ptr<QueueTicket> ticket = queue_.emplace_back(std::make_shared<QueueTicket>(*this));
  MoveUp();
  return ticket;
}

// Publishes OnDequeue from the last called ticket to the first, after the others have moved up.
void QueueModel::TryDequeue(int amount) {
  const auto end = queue_.begin() + std::min<std::ptrdiff_t>(amount, FirstOnTheWay() - queue_.begin());
  const Tickets called(queue_.begin(), end);
  queue_.erase(queue_.begin(), end);
  for (const auto& ticket : called) ticket->state_ = QueueTicketState::Consumed;
  MoveUp();
  std::for_each(called.rbegin(), called.rend(), [](const auto& ticket) { ticket->onDequeue_.Publish(); });
}

foundation::Ticks QueueModel::TakeDeparture(foundation::Ticks now) {
  // With less time, people would reach the head of the queue while the previous person still turns to go.
  constexpr foundation::Ticks apart = std::chrono::milliseconds(750), longest = 3 * apart;  // enough for a crew
  const foundation::Ticks departure = std::clamp(nextDeparture_, now, now + longest);
  nextDeparture_ = departure + apart;
  return departure - now;
}

QueueModel::Tickets::iterator QueueModel::FirstOnTheWay() {
  return std::ranges::find_if(queue_, [](const auto& ticket) { return ticket->state_ != QueueTicketState::Occupied; });
}

void QueueModel::UpdateOccupiedTicketIndex(const QueueTicket& ticket) {
  const auto here = std::ranges::find(queue_, &ticket, &std::shared_ptr<QueueTicket>::get);
  if (const auto place = FirstOnTheWay(); place < here) std::rotate(place, here, here + 1);
  MoveUp();
}

void QueueModel::Remove(const QueueTicket& ticket) {
  std::erase_if(queue_, [&ticket](const auto& other) { return other.get() == &ticket; });
  MoveUp();
}

// A subscriber may leave the queue when its place changes. That nested call has then already moved up the others.
void QueueModel::MoveUp() {
  for (std::size_t i = 0; i < queue_.size(); ++i) {
    const std::shared_ptr<QueueTicket> ticket = queue_[i];
    ticket->queueIndex_.Set(static_cast<int>(i));
  }
  queueLength_.Set(static_cast<int>(FirstOnTheWay() - queue_.begin()));
}

}  // namespace staff
