// The types of this folder that other headers only refer to.
#pragma once

namespace platform {

class IIapService;
class INoAdsService;
class IRewardedVideoCollectionModel;
class IRewardedVideoService;
class IVideoButtonController;

}  // namespace platform
