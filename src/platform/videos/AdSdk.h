// A network that has films to show. Whoever builds the game for a phone implements IAdSdk with it; this edition has none, so there is
// never a film.
#pragma once

#include <optional>
#include <string>

#include "foundation/Context.h"

namespace platform {

// One film, as the network says.
struct AdInfo {
  std::string AdUnitIdentifier, NetworkName, Placement, CreativeIdentifier;
  double Revenue = 0;  // of this one
  static void Fields(auto& record, auto&& field) {
    field("AdUnitIdentifier", record.AdUnitIdentifier);
    field("NetworkName", record.NetworkName);
    field("Placement", record.Placement);
    field("CreativeIdentifier", record.CreativeIdentifier);
    field("Revenue", record.Revenue);
  }
};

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
  virtual void Start(IAdSdkListener& listener) = 0;
  virtual void LoadRewardedAd(const std::string& adUnit) = 0;
  virtual bool IsRewardedAdReady(const std::string& adUnit) const = 0;
  virtual void ShowRewardedAd(const std::string& adUnit, const std::string& placement) = 0;
};

}  // namespace platform
