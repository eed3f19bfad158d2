#include "city/CityModel.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace city {
namespace {

using station::AreaUnlockState;

std::vector<station::IFireStationModel*> Build(ICityPersistence& city, const station::FireStationModelFactory& stations) {
  std::vector<station::IFireStationModel*> all;
  for (const auto& [id, station] : city.FireStations()) all.push_back(&stations.Create(*station));
  return all;
}

foundation::Observable<int> HighestUnlocked(const std::vector<station::IFireStationModel*>& stations) {
  std::vector<foundation::Observable<AreaUnlockState>> states;
  states.reserve(stations.size());
  for (station::IFireStationModel* station : stations) states.push_back(station->FireStationUnlockModel().UnlockState());
  return CombineLatest(std::move(states)).Select([&stations](const std::vector<AreaUnlockState>& all) {
    const auto last = std::find(all.rbegin(), all.rend(), AreaUnlockState::Unlocked);
    return last == all.rend() ? 0 : stations[static_cast<std::size_t>(all.rend() - last) - 1]->FireStationId();
  });
}

}  // namespace

CityModel::CityModel(ICityPersistence& city, const station::FireStationModelFactory& stations, foundation::IDisposer& disposer)
    : fireStations_(Build(city, stations)), highestUnlocked_(HighestUnlocked(fireStations_), disposer) {}

station::IFireStationModel& CityModel::GetFireStation(int fireStationId) {
  const auto found = std::ranges::find(fireStations_, fireStationId, &station::IFireStationModel::FireStationId);
  if (found == fireStations_.end()) throw std::out_of_range(fmt::format("The city has no fire station {}", fireStationId));
  return **found;
}

}  // namespace city
