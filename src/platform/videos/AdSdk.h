// A network that has films to show. Whoever builds the game for a phone implements IAdSdk with it; this edition has none, so there is
// never a film.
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
  virtual void OnAdReceivedReward(const std::optional<AdInfo>& ad) = 0;  // the player has seen enough of it
  virtual void OnAdHidden() = 0;                                         // it is over, whichever way
};

class IAdSdk {
 public:
  virtual ~IAdSdk() = default;
  // What it may do with what it learns about the player: said before it starts, and again whenever he changes his mind.
  virtual void SetDoNotSell(bool doNotSell) = 0;
  virtual void SetHasUserConsent(bool hasConsent) = 0;
  virtual void Start(IAdSdkListener& listener, const std::string& sdkKey, const std::string& userId) = 0;
  virtual void LoadRewardedAd(const std::string& adUnit) = 0;
  virtual bool IsRewardedAdReady(const std::string& adUnit) const = 0;
  virtual void ShowRewardedAd(const std::string& adUnit, const std::string& placement) = 0;
};

}  // namespace platform
