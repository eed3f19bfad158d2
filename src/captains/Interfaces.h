// What the other folders ask of the captains.
#pragma once

#include <optional>
#include <vector>

#include "captains/Types.h"

namespace foundation {
template <class T>
class ReactiveProperty;
}

namespace captains {

// What a captain does for his room.
class ICaptainEffectModel {
 public:
  virtual ~ICaptainEffectModel() = default;
  virtual CaptainEffectType EffectType() const = 0;
  virtual const foundation::ReactiveProperty<double>& BonusFactor() const = 0;  // 0.25 is 25 % more
  virtual std::optional<station::AreaType> EffectArea() const = 0;              // the only kind of room that it helps
  virtual const foundation::ReactiveProperty<bool>& IsActive() const = 0;       // in a room of the city on show
};

struct CaptainAssignment {
  city::CityId CityId;
  station::AreaId AreaId;
  bool operator==(const CaptainAssignment&) const = default;
};

class ICaptainModel {
 public:
  virtual ~ICaptainModel() = default;
  virtual int CaptainId() const = 0;
  virtual CaptainRarity Rarity() const = 0;
  virtual const foundation::ReactiveProperty<int>& Level() const = 0;  // 0: not owned
  virtual ICaptainEffectModel& Effect() = 0;
  virtual const foundation::ReactiveProperty<std::optional<CaptainAssignment>>& Assignment() const = 0;
};

class ICaptainModelPool {
 public:
  virtual ~ICaptainModelPool() = default;
  virtual const std::vector<ICaptainModel*>& Captains() = 0;  // all there are, owned or not
  virtual ICaptainModel& GetCaptain(int captainId) = 0;       // throws std::out_of_range
  virtual const foundation::ReactiveProperty<bool>& AnyCaptainsOwned() const = 0;
};

}  // namespace captains
