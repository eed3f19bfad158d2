// Interfaces of the phone's services for the other folders. A service that this device lacks fails at once.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/Forward.h"
#include "foundation/Forward.h"
#include "foundation/Promise.h"
#include "platform/Types.h"
#include "reports/Types.h"

namespace platform {

using reports::AdInfo;

// Stores the player's consent on this device, and data for ads and notifications. Texts are empty if unknown.
class IPrivacyPreferenceStore {
 public:
  virtual ~IPrivacyPreferenceStore() = default;
  virtual const foundation::ReactiveProperty<bool>& GdprConsentProvided() const = 0;  // the player has agreed
  virtual void SetGdprConsentProvided(bool provided) = 0;
  virtual std::string AdvertisingId() const = 0;
  virtual void SetAdvertisingId(const std::string& id) = 0;
  virtual std::string Organic() const = 0;  // "Organic" if no advertisement brought the player
  virtual void SetOrganic(const std::string& status) = 0;
  virtual std::string PushNotificationCache() const = 0;
  virtual void SetPushNotificationCache(const std::string& json) = 0;
  virtual std::string InterruptedAdDetails() const = 0;
  virtual void SetInterruptedAdDetails(const std::string& json) = 0;
};

// The kind of phone. On Android both are false.
class IRuntimePlatformService {
 public:
  virtual ~IRuntimePlatformService() = default;
  virtual bool IsEditor() const = 0;  // the developers' tools
  virtual bool IsIphone() const = 0;
};

// Identifies this device.
class IDeviceIdProvider {
 public:
  virtual ~IDeviceIdProvider() = default;
  virtual std::string GetDeviceId() = 0;
};

// A rewarded video, at one of the places that offer it.
class IRewardedVideoModel {
 public:
  virtual ~IRewardedVideoModel() = default;
  virtual RewardedVideoPlacement AdLocation() const = 0;
  virtual const foundation::ReactiveProperty<bool>& CanSkip() const = 0;  // the player gets the reward without the video
  virtual const foundation::ReactiveProperty<bool>& IsAvailable() const = 0;
  virtual foundation::Promise<RewardedVideoResult> Show(const AdContext& context) = 0;
  // Since the game started: how often the video was offered, and how often the player watched it to the end.
  virtual void CountDisplay() = 0;
  virtual int DisplaysCount() const = 0;
  virtual int WatchesCount() const = 0;
};
class IRewardedVideoCollectionModel {
 public:
  virtual ~IRewardedVideoCollectionModel() = default;
  virtual IRewardedVideoModel& GetModel(RewardedVideoPlacement placement) = 0;
};

struct RewardedVideoWatchedEvent {
  bool Success = false;  // watched to the end
  RewardedVideoPlacement AdLocation;
  std::optional<AdInfo> Ad{};
  AdContext Context{};
};

class IRewardedVideoService {
 public:
  virtual ~IRewardedVideoService() = default;
  virtual const foundation::ReactiveProperty<RewardedVideoState>& State() const = 0;  // while Started, a paused game is showing a video
  // Published at most once for each video, before the promise of Show is resolved. A video that was stopped early isn't published.
  virtual const foundation::IObservable<RewardedVideoWatchedEvent>& OnVideoWatched() const = 0;
};

// Describes the state of the game when a rewarded video is requested.
class IAdWatchedContextProvider {
 public:
  virtual ~IAdWatchedContextProvider() = default;
  virtual AdContext GetAdWatchedContext(RewardedVideoPlacement placement) const = 0;
};

// Makes a button show a rewarded video and give the reward at its end. Without an ad network the button stays hidden. While no video is
// available, a tap on the button shows the reason.
class IVideoButtonController {
 public:
  virtual ~IVideoButtonController() = default;
  virtual void Control(foundation::IDisposer& owner, engine::Button& button, RewardedVideoPlacement placement,
                       std::function<void()> reward) = 0;
};

class INoAdsService {
 public:
  virtual ~INoAdsService() = default;
  virtual const foundation::ReactiveProperty<bool>& CanSkipAds() const = 0;
  virtual void SetCanSkipAds(bool canSkip) = 0;
};

class INativeInAppReviewService {
 public:
  virtual ~INativeInAppReviewService() = default;
  virtual foundation::Promise<> RequestReview() = 0;
};

class IMobileAdIdService {
 public:
  virtual ~IMobileAdIdService() = default;
  virtual foundation::Promise<std::string> GetAdId() = 0;
};

class IRequestTrackingService {
 public:
  virtual ~IRequestTrackingService() = default;
  virtual AppTrackingAuthorizationStatus CurrentStatus() const = 0;
  virtual foundation::Promise<AppTrackingAuthorizationStatus> RequestTracking() = 0;
};

}  // namespace platform
