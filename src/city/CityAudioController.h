// The music of the city that the player sees.
#pragma once

#include <algorithm>

#include "app/Interfaces.h"
#include "city/Interfaces.h"

namespace city {

class CityAudioController final {
 public:
  CityAudioController(app::IMusicService& music, IActiveCityIdProvider& shown, const CityConfig& cities) {
    const auto city = std::ranges::find(cities.Cities, shown.ActiveCityId(), &CitySettings::CityId);
    music.PlayMusic(city == cities.Cities.end() ? app::MusicId::Default : city->MusicClip.value_or(app::MusicId::Default));
  }
};

}  // namespace city
