// The icons over a crew member's head: the destination, from time to time, and a ring while an item is used.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/Fields.h"
#include "foundation/FrameTime.h"
#include "foundation/Scheduler.h"
#include "panels/Interfaces.h"
#include "staff/crews/EmergencyStaffModel.h"

namespace staff {

struct IntentionSettingsMapping {
  station::AreaType AreaType;
  std::string Icon;
  FIELDS(AreaType, Icon)
};

struct StaffIntentionIndicatorConfig {
  static constexpr std::string_view File = "StaffIntentionIndicatorConfig";
  float ShowDuration, RepeatInterval, QueueDelay;  // seconds
  std::vector<IntentionSettingsMapping> IntentionList;

  const std::string& GetIconSprite(station::AreaType area) const;  // throws std::out_of_range

  FIELDS(ShowDuration, RepeatInterval, QueueDelay, IntentionList)
};

class StaffIntentionIndicatorController {
 public:
  StaffIntentionIndicatorController(EmergencyStaffModel& staff, engine::SceneNode& body, const StaffIntentionIndicatorConfig& config,
                                    engine::Interface& interface, panels::OverTheMap& map, foundation::IScheduler& scheduler,
                                    foundation::IFrameTimeProvider& time, foundation::IDisposer& disposer);

 private:
  void Show();
  void Hide();
  void ShowAgain(float seconds);
  void ShowInteraction(const std::optional<Interaction>& interaction);

  EmergencyStaffModel& staff_;
  engine::SceneNode& body_;
  const StaffIntentionIndicatorConfig& config_;
  engine::Interface& interface_;
  panels::OverTheMap& map_;
  foundation::IScheduler& scheduler_;
  foundation::IFrameTimeProvider& time_;
  foundation::IDisposer& disposer_;
  foundation::CustomLifecycle timer_;
  engine::Element* intention_ = nullptr;  // intention_ and ring_ are created on first use
  std::optional<panels::ProgressIndicatorView> ring_;
};

using StaffIntentionIndicatorFactory =
    foundation::Factory<StaffIntentionIndicatorController(EmergencyStaffModel&, engine::SceneNode& body, foundation::IDisposer&)>;

}  // namespace staff
