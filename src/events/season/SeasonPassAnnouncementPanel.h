// Announces a new season, once, at the first calm moment.
#pragma once

#include "app/Forward.h"
#include "events/Interfaces.h"
#include "panels/Panel.h"

namespace events {

class SeasonGifts;
class SeasonPassFeaturePersistence;

class SeasonPassAnnouncementPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "season_announcement_panel";
  using panels::PanelView::PanelView;
};

class SeasonPassAnnouncementPanelController final : public panels::PanelController<SeasonPassAnnouncementPanelView> {
 public:
  SeasonPassAnnouncementPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                        const ICurrentSeasonPassProvider& seasons, SeasonPassFeaturePersistence& persistence,
                                        const SeasonGifts& gifts, const app::ICalmMomentProvider& moment);

 private:
  void InitializeView() override;
  void Open() override;
  void ShowContent(foundation::IDisposer& open) override;

  const ICurrentSeasonPassProvider& seasons_;
  SeasonPassFeaturePersistence& persistence_;
  const SeasonGifts& gifts_;
};

}  // namespace events
