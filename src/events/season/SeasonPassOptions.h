// Developer options that schedule seasons and change the current one.
#pragma once

#include "debug/Interfaces.h"
#include "events/season/SeasonPassPersistence.h"

namespace events {

class SeasonPassTrackingModel;

class SeasonPassOptions final : public foundation::Implements<debug::IOptions> {
 public:
  SeasonPassOptions(const ICurrentSeasonPassProvider& seasons, const ISeasonPassStateProvider& state, const ISeasonPassData& data,
                    SeasonPassFeaturePersistence& persistence, SeasonPassTrackingModel& calendar, const foundation::IClock& clock,
                    foundation::ILogger& logger)
      : seasons_(seasons), state_(state), data_(data), persistence_(persistence), calendar_(calendar), clock_(clock), logger_(logger) {}
  std::vector<debug::Option> Options() override;

 private:
  void AddState(std::vector<debug::Option>& options);
  void AddScheduling(std::vector<debug::Option>& options);
  void AddRewards(std::vector<debug::Option>& options);
  SeasonEvent MakeSeason(const std::string& serverId) const;

  const ICurrentSeasonPassProvider& seasons_;
  const ISeasonPassStateProvider& state_;
  const ISeasonPassData& data_;
  SeasonPassFeaturePersistence& persistence_;
  SeasonPassTrackingModel& calendar_;
  const foundation::IClock& clock_;
  foundation::ILogger& logger_;
  int number_ = 1;
  double announceIn_ = 0, startIn_ = 1, endIn_ = 600;
  int level_ = 0;
  bool isPremium_ = false;
};

}  // namespace events
