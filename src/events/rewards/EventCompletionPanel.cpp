#include "events/rewards/EventCompletionPanel.h"

#include "app/Interfaces.h"
#include "events/badges/BadgeTexts.h"
#include "events/badges/EventBadgeCollectionModel.h"
#include "events/cities/EventCompletionModel.h"
#include "foundation/ReactiveExtensions.h"

namespace events {

EventCompletionPanelController::EventCompletionPanelController(const panels::PanelControllerDependencies& panels,
                                                               foundation::IDisposer& disposer, const EventCompletionModel& completion,
                                                               const EventBadgeCollectionModel& badges, const BadgesConfig& looks,
                                                               EventRewardsModel& rewards, const app::ICalmMomentProvider& moment)
    : ClaimPanelController(panels, disposer, rewards), badges_(badges), looks_(looks) {
  completion.OnEventIsCompleted().WhileEach(disposer, [this, &moment](auto& waiting) {
    IfTrue(moment.IsCalm()).First().Subscribe(waiting, [this] {
      if (!Rewards().empty()) Open();
    });
  });
}

void EventCompletionPanelController::ShowContent(foundation::IDisposer& open) {
  const foundation::ILocalizationService& texts = LocalizationService();
  const EventBadgeModel badge = badges_.GetCurrentBadge();
  const std::string name = GetBadgeName(badge.BadgeType.value_or(BadgeType::Participation));
  View().Get<engine::Image>("badge").SetIcon(name);
  View()
      .Get<engine::Label>("description")
      .SetText(open, texts.CurrentLanguageCode().Select([this, &texts, name, time = badge.TimeToComplete] {
        return texts.Format("EventFinishedDescription", texts.GetTranslation(name),
                            FormatTimeToComplete(texts, looks_, time, foundation::TimeUnit::Seconds));
      }));
}

}  // namespace events
