// The first captain: he comes out of a free chest, and takes charge of the garage.
#pragma once

#include "captains/ChestInterfaces.h"
#include "captains/Interfaces.h"
#include "captains/PanelInterfaces.h"
#include "savegame/Interfaces.h"
#include "tutorials/TutorialModes.h"
#include "tutorials/TutorialSteps.h"

namespace tutorials {

struct CaptainTutorialServices {
  TutorialArrow& Arrow;
  TutorialInputBlocker& Blocker;
  captains::ICaptainModelPool& Captains;
  captains::ITutorialChestsModel& Chests;
  captains::IOpenChestFeedbackModel& ChestFeedback;
  const captains::ICaptainAssignmentOptionViewPool& Options;
  station::IAreaUpgradesCountModel& Upgrades;
  const TutorialUnlockConfig& Config;
  savegame::IOccursOncePersistence& OccursOnce;
};

class CaptainTutorialModel final : public TutorialModel, public foundation::Implements<foundation::IInitializable> {
 public:
  CaptainTutorialModel(const TutorialDependencies& tutorials, SerialTutorialMode& mode, const TutorialSteps& steps,
                       const CaptainTutorialServices& services, foundation::IDisposer& disposer);

 private:
  foundation::Promise<bool> StartEvent(foundation::IDisposer& waiting) override;
  std::vector<TutorialStep> GetTutorialSteps(foundation::IDisposer& tutorial) override;
  TutorialStep OpenChest();
  TutorialStep AssignCaptain();

  const TutorialSteps& steps_;
  const CaptainTutorialServices& services_;
  captains::ICaptainModel& captain_;
};

}  // namespace tutorials
