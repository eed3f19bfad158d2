// Answers with the time of this device.
#pragma once

#include "backend/clock/HttpDate.h"
#include "backend/home/HomeServices.h"
#include "foundation/Clock.h"

namespace backend {

class HomeTime final : public foundation::Implements<IHomeService> {
 public:
  explicit HomeTime(const foundation::IClock& clock) : clock_(clock) {}
  std::vector<HomeRoute> Routes() override {
    return {{"HEAD", "/v0/time", [this](const HomeRequest&) {
               return engine::HttpResponse{.Status = 200, .Headers = {{"Date", ToHttpDate(clock_.UtcNow())}}};
             }}};
  }

 private:
  const foundation::IClock& clock_;
};

}  // namespace backend
