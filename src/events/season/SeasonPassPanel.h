// The levels of the season, each with a free reward and one of the Gold Pass.
#pragma once

#include "captains/Forward.h"
#include "engine/Forward.h"
#include "events/Interfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/Forward.h"
#include "panels/Forward.h"
#include "panels/Panel.h"
#include "rewards/Forward.h"

namespace events {

class SeasonPassTicket;

class SeasonPassPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "season_pass_panel";
  using panels::PanelView::PanelView;
};

class SeasonPassPanelController final : public panels::PanelController<SeasonPassPanelView>,
                                        public foundation::Implements<ISeasonPassPanelModel> {
 public:
  struct Services {
    const ICurrentSeasonPassProvider& Seasons;
    const ISeasonPassData& Data;
    const SeasonPassTicket& Ticket;
    const rewards::IGameItemVisualResourcesProvider& Looks;
    captains::ICaptainModelPool& Captains;
    captains::ICaptainDetailsPanelController& CaptainDetails;
    panels::ITextBannerService& Banner;
    engine::Tweens& Tweens;
    foundation::IDispatcher& Dispatcher;
  };

  SeasonPassPanelController(const Services& services, const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer)
      : PanelController(panels, disposer), services_(services) {}

  void OpenOnTier(int level, bool instant) override;

 private:
  void InitializeView() override;
  void Open() override;
  void ShowContent(foundation::IDisposer& open) override;
  void ShowSeason(ISeasonPassModel& season, foundation::IDisposer& shown);
  void ShowProgress(ISeasonPassProgressModel& progress, const foundation::ReactiveProperty<int>& points, foundation::IDisposer& shown);
  void ShowTier(engine::Element& tier, int level, ISeasonPassModel& season);
  void ShowReward(engine::Button& place, ISeasonPassRewardModel& reward, foundation::IDisposer& tier);
  void Explain(const ISeasonPassRewardModel& reward);

  const Services& services_;
  struct Target {
    int Level;
    float Seconds;  // to scroll there
  };
  std::optional<Target> target_;  // where to open; if empty, at the player's level
};

}  // namespace events
