#pragma once

#include <deque>

#include "foundation/Dispatcher.h"
#include "staff/Interfaces.h"
#include "staff/queues/QueueModel.h"

namespace staff {

class IQueueModelPool {
 public:
  virtual ~IQueueModelPool() = default;
  virtual QueueModel& GetQueueModel(station::FireStationQueueIdentifier identifier) = 0;
};

// The queues of one station. Calls people when places become free.
class QueueModelPool final : public IQueueModelPool {
 public:
  QueueModelPool(IInteractionPointPool& points, foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer);

  QueueModel& GetQueueModel(station::FireStationQueueIdentifier identifier) override;

 private:
  void FillFreePlaces();

  IInteractionPointPool& points_;
  std::deque<QueueModel> queues_;
  bool mayMove_ = false;  // a queue or a number of free places has changed
};

}  // namespace staff
