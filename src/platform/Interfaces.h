// What the other folders ask of the phone. Where it can't do a thing, it says so at once.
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

// What this device remembers for those who learn about the player. An empty text is none.
class IPrivacyPreferenceStore {
 public:
  virtual ~IPrivacyPreferenceStore() = default;
  virtual const foundation::ReactiveProperty<bool>& GdprConsentProvided() const = 0;  // he lets them
  virtual void SetGdprConsentProvided(bool provided) = 0;
  virtual std::string AdvertisingId() const = 0;
  virtual void SetAdvertisingId(const std::string& id) = 0;
  virtual std::string Organic() const = 0;  // whether he came by himself
  virtual void SetOrganic(const std::string& status) = 0;
  virtual std::string PushNotificationCache() const = 0;
  virtual void SetPushNotificationCache(const std::string& json) = 0;
  virtual std::string InterruptedAdDetails() const = 0;
  virtual void SetInterruptedAdDetails(const std::string& json) = 0;
};

// Which phone it is. An Android phone is neither.
class IRuntimePlatformService {
 public:
  virtual ~IRuntimePlatformService() = default;
  virtual bool IsEditor() const = 0;  // the makers' own tools
  virtual bool IsIphone() const = 0;
};

// Tells this device from others.
class IDeviceIdProvider {
 public:
  virtual ~IDeviceIdProvider() = default;
  virtual std::string GetDeviceId() = 0;
};

// A short film for a reward, at one of the places that offer it.
class IRewardedVideoModel {
 public:
  virtual ~IRewardedVideoModel() = default;
  virtual RewardedVideoPlacement AdLocation() const = 0;
  virtual const foundation::ReactiveProperty<bool>& CanSkip() const = 0;  // the reward comes without the film
  virtual const foundation::ReactiveProperty<bool>& IsAvailable() const = 0;
  virtual foundation::Promise<RewardedVideoResult> Show(const AdContext& context) = 0;
  // Since the game started: how often the player was told of it, and how often he has seen it to its end.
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
  bool Success = false;  // to the end
  RewardedVideoPlacement AdLocation;
  std::optional<AdInfo> Ad{};
  AdContext Context{};
};

class IRewardedVideoService {
 public:
  virtual ~IRewardedVideoService() = default;
  virtual const foundation::ReactiveProperty<RewardedVideoState>& State() const = 0;  // while one is on, being away means watching it
  // At most once for each film, before whoever asked for it hears of its end. One that is left before its end says nothing.
  virtual const foundation::IObservable<RewardedVideoWatchedEvent>& OnVideoWatched() const = 0;
};

// What was going on in the game when a film was asked for.
class IAdWatchedContextProvider {
 public:
  virtual ~IAdWatchedContextProvider() = default;
  virtual AdContext GetAdWatchedContext(RewardedVideoPlacement placement) const = 0;
};

// Makes a button show the film of a place, and pay once it has been seen to its end. Without a network that has films the button stays
// hidden; while there is none to show, it says why.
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
