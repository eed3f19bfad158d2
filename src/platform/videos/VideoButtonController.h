#pragma once

#include "app/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Localization.h"
#include "panels/Interfaces.h"
#include "platform/Interfaces.h"

namespace platform {

class IAdSdk;

// Skippable: the player has paid to get rewards without videos.
enum class RewardedVideoButtonState { Ready = 0, Refreshing = 1, Failed = 2, NoInternet = 3, Skippable = 4 };

// Templates know the states of a video_button as ready, refreshing, failed, no_internet and skippable.
class VideoButtonController final : public foundation::Implements<IVideoButtonController> {
 public:
  VideoButtonController(const IAdSdk* network, IRewardedVideoCollectionModel& places, const IRewardedVideoService& videos,
                        const app::INetworkConnectionProvider& connection, const IAdWatchedContextProvider& game,
                        panels::ITextBannerService& banner, const foundation::ILocalizationService& texts)
      : network_(network), places_(places), videos_(videos), connection_(connection), game_(game), banner_(banner), texts_(texts) {}

  void Control(foundation::IDisposer& owner, engine::Button& button, RewardedVideoPlacement placement,
               std::function<void()> reward) override;

 private:
  void ShowUnavailableBanner();

  const IAdSdk* const network_;
  IRewardedVideoCollectionModel& places_;
  const IRewardedVideoService& videos_;
  const app::INetworkConnectionProvider& connection_;
  const IAdWatchedContextProvider& game_;
  panels::ITextBannerService& banner_;
  const foundation::ILocalizationService& texts_;
};

}  // namespace platform
