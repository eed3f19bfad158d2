// An ad network. Builds for phones implement IAdSdk with a real one. This edition has none, so there is never a video.
#pragma once

#include "platform/Interfaces.h"

namespace platform {

// Called on the main thread.
class IAdSdkListener {
 public:
  virtual ~IAdSdkListener() = default;
  virtual void OnAdLoaded(const AdInfo& ad) = 0;
  virtual void OnAdFailedToLoad() = 0;
  virtual void OnAdFailedToDisplay(const std::optional<AdInfo>& ad) = 0;
  virtual void OnAdReceivedReward(const std::optional<AdInfo>& ad) = 0;  // the player has earned the reward
  virtual void OnAdHidden() = 0;                                         // the video has closed, finished or not
};

class IAdSdk {
 public:
  virtual ~IAdSdk() = default;
  // How the network may use the player's data. Called before the start, and again when the player's consent changes.
  virtual void SetDoNotSell(bool doNotSell) = 0;
  virtual void SetHasUserConsent(bool hasConsent) = 0;
  virtual void Start(IAdSdkListener& listener, const std::string& sdkKey, const std::string& userId) = 0;
  virtual void LoadRewardedAd(const std::string& adUnit) = 0;
  virtual bool IsRewardedAdReady(const std::string& adUnit) const = 0;
  virtual void ShowRewardedAd(const std::string& adUnit, const std::string& placement) = 0;
};

}  // namespace platform
