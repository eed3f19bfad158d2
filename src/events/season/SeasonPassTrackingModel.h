// The seasons that the calendar has announced since the level began. A season that it removes stays until the next level.
#pragma once

#include "events/season/SeasonPassPersistence.h"
#include "foundation/Subject.h"

namespace events {

class SeasonPassTrackingModel final {
 public:
  SeasonPassTrackingModel(backend::IVorrelService<SeasonPassAppearance>& calendar, foundation::ILogger& logger,
                          foundation::IDisposer& disposer);

  const std::vector<SeasonEvent>& Seasons() const { return seasons_; }
  const SeasonEvent* Find(const std::string& serverId) const;  // null if it is unknown
  const foundation::IObservable<SeasonEvent>& OnSeasonAdded() const { return onAdded_; }
  const foundation::IObservable<SeasonEvent>& OnSeasonUpdated() const { return onUpdated_; }

  // For the developer options.
  void AddSeason(const SeasonEvent& season);
  void UpdateSeason(const SeasonEvent& season);  // replaces all seasons with its number
  void RemoveSeason(int seasonNumber);

 private:
  void Change(const SeasonEvent& season);

  foundation::ILogger& logger_;
  std::vector<SeasonEvent> seasons_;
  foundation::Subject<SeasonEvent> onAdded_, onUpdated_;
};

}  // namespace events
