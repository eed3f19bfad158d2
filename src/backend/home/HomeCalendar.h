// Tells what runs and what is to come.
#pragma once

#include "backend/home/HomeServices.h"
#include "backend/home/LiveCalendar.h"
#include "foundation/Clock.h"

namespace backend {

class HomeCalendar final : public foundation::Implements<IHomeService> {
 public:
  HomeCalendar(const LiveCalendar& calendar, const foundation::IClock& clock) : calendar_(calendar), clock_(clock) {}
  std::vector<HomeRoute> Routes() override;

 private:
  const LiveCalendar& calendar_;
  const foundation::IClock& clock_;
};

}  // namespace backend
