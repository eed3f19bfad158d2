#include "events/season/SeasonPassTrackingModel.h"

#include "foundation/Find.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveCollection.h"

namespace events {

SeasonPassTrackingModel::SeasonPassTrackingModel(backend::IVorrelService<SeasonPassAppearance>& calendar, foundation::ILogger& logger,
                                                 foundation::IDisposer& disposer)
    : logger_(logger) {
  for (const auto& [id, season] : calendar.RemoteEvents()) seasons_.push_back(season);
  calendar.RemoteEvents().ObserveAdd().Subscribe(disposer, [this](const auto&, const SeasonEvent& season) { Change(season); });
  calendar.RemoteEvents().ObserveReplace().Subscribe(disposer, [this](const auto&, const SeasonEvent& season) { Change(season); });
}

const SeasonEvent* SeasonPassTrackingModel::Find(const std::string& serverId) const {
  return foundation::FindOrNull(seasons_, serverId, &SeasonEvent::ServerId);
}

// A season that the calendar removes and announces again is still in the list.
void SeasonPassTrackingModel::Change(const SeasonEvent& season) {
  SeasonEvent* const known = foundation::FindOrNull(seasons_, season.ServerId, &SeasonEvent::ServerId);
  if (!known) return AddSeason(season);
  *known = season;
  onUpdated_.Publish(season);
}

void SeasonPassTrackingModel::AddSeason(const SeasonEvent& season) {
  if (Find(season.ServerId)) return logger_.Error("SeasonPass with id {} already exists", season.ServerId);
  seasons_.push_back(season);
  onAdded_.Publish(season);
}

void SeasonPassTrackingModel::UpdateSeason(const SeasonEvent& season) {
  RemoveSeason(season.Appearance.SeasonNumber);
  seasons_.push_back(season);
  onUpdated_.Publish(season);
}

void SeasonPassTrackingModel::RemoveSeason(int seasonNumber) {
  std::erase_if(seasons_, [seasonNumber](const SeasonEvent& season) { return season.Appearance.SeasonNumber == seasonNumber; });
}

}  // namespace events
