#include "staff/figures/StaffIntentionIndicatorController.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "foundation/Find.h"

namespace staff {
namespace {

constexpr float AboveFeet = 1.75f;

}  // namespace

const std::string& StaffIntentionIndicatorConfig::GetIconSprite(station::AreaType area) const {
  return foundation::FindOrThrow(IntentionList, area, &IntentionSettingsMapping::AreaType, "There is no icon for the area {}").Icon;
}

StaffIntentionIndicatorController::StaffIntentionIndicatorController(EmergencyStaffModel& staff, engine::SceneNode& body,
                                                                     const StaffIntentionIndicatorConfig& config,
                                                                     engine::Interface& interface, panels::OverTheMap& map,
                                                                     foundation::IScheduler& scheduler,
                                                                     foundation::IFrameTimeProvider& time, foundation::IDisposer& disposer)
    : staff_(staff),
      body_(body),
      config_(config),
      interface_(interface),
      map_(map),
      scheduler_(scheduler),
      time_(time),
      disposer_(disposer),
      timer_(disposer) {
  staff.CurrentInteraction().Subscribe(disposer, [this](const auto& interaction) { ShowInteraction(interaction); });
  staff.CurrentIntention().Skip(1).Subscribe(disposer, [this] { Show(); });
  staff.WaitingInQueue().Skip(1).Subscribe(disposer, [this](bool waiting) {
    if (!waiting) return Hide();
    if (!intention_ || !intention_->Visible()) ShowAgain(config_.QueueDelay);
  });
}

void StaffIntentionIndicatorController::Show() {
  if (!intention_) {
    intention_ = &interface_.Make("intention", disposer_);
    map_.Put(*intention_, body_, AboveFeet);
    intention_->SetIndex(0);  // below all elements over the map that can be tapped
  }
  intention_->Get<engine::Image>("icon").SetIcon(config_.GetIconSprite(staff_.CurrentIntention().Value()));
  intention_->Get("busy").SetVisible(staff_.WaitingInQueue().Value());
  intention_->SetVisible(true);
  timer_.Reset();
  scheduler_.Schedule(timer_, foundation::FromSeconds(config_.ShowDuration), [this] {
    Hide();
    ShowAgain(config_.RepeatInterval);
  });
}

void StaffIntentionIndicatorController::Hide() {
  timer_.Reset();
  if (intention_) intention_->SetVisible(false);
}

void StaffIntentionIndicatorController::ShowAgain(float seconds) {
  timer_.Reset();
  scheduler_.Schedule(timer_, foundation::FromSeconds(seconds), [this] { Show(); });
}

void StaffIntentionIndicatorController::ShowInteraction(const std::optional<Interaction>& interaction) {
  if (ring_) ring_->SetVisible(false);
  if (!interaction) return;
  Hide();
  if (!ring_) {
    ring_.emplace(interface_.Make("busy_ring", disposer_));
    // Called once a frame while the map is drawn, so it also updates the ring's progress.
    map_.Put(ring_->Element, disposer_, [this]() -> std::optional<glm::vec3> {
      const std::optional<Interaction>& now = staff_.CurrentInteraction().Value();
      if (!now || !body_.IsShown()) return {};
      const foundation::Ticks gone = time_.Now() - now->Begin;
      ring_->SetProgress(static_cast<float>(foundation::ToSeconds(gone) / std::max(foundation::ToSeconds(now->Duration), 0.01)));
      return body_.WorldPosition() + glm::vec3(0, AboveFeet, 0);
    });
    ring_->Element.SetIndex(0);
  }
  ring_->SetVisible(true);
}

}  // namespace staff
