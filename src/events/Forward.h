// The types of this folder that other headers only refer to.
#pragma once

namespace events {

class IEventCityFeatureModel;
class IEventCityModel;
class IEventRewardData;

}  // namespace events
