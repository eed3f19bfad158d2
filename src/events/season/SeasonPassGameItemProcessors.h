// Processors that add season points and the Gold Pass to the current season.
#pragma once

#include "events/season/SeasonPassPersistence.h"
#include "foundation/Logger.h"
#include "items/Interfaces.h"

namespace events {

class SeasonPointGameItemProcessor final : public foundation::Implements<items::IConcreteGameItemProcessor> {
 public:
  explicit SeasonPointGameItemProcessor(SeasonPassFeaturePersistence& season) : season_(season) {}
  items::GameItemType GameItemType() const override { return items::GameItemType::SeasonPoint; }
  void Process(const items::RewardItem& item) override { season_.AddSeasonPoints(foundation::ToInt(item.Amount)); }

 private:
  SeasonPassFeaturePersistence& season_;
};

class SeasonPassTicketGameItemProcessor final : public foundation::Implements<items::IConcreteGameItemProcessor> {
 public:
  SeasonPassTicketGameItemProcessor(SeasonPassFeaturePersistence& season, foundation::ILogger& logger) : season_(season), logger_(logger) {}
  items::GameItemType GameItemType() const override { return items::GameItemType::SeasonPassTicket; }
  void Process(const items::RewardItem&) override {
    SeasonPassPersistence* const season = season_.CurrentPersistence().Value().Get();
    if (!season) return logger_.Error("Can't process Season Pass ticket purchase — no current season");
    season->IsPremium().Set(true);
  }

 private:
  SeasonPassFeaturePersistence& season_;
  foundation::ILogger& logger_;
};

}  // namespace events
