// The types of this folder that other headers only refer to.
#pragma once

namespace captains {

class CaptainCollectionPanelView;
class ChestCardFeedbackPanelView;
struct ChestsConfig;
class ICaptainAssignmentPoolPersistence;
class ICaptainChestData;
class ICaptainDetailsPanelController;
class ICaptainEffectsVisualResourcesProvider;
class ICaptainModel;
class ICaptainModelPool;
class IChestGameItemProcessor;
class IChestVisualResourcesProvider;
class IGameUpgradeableCollectiblesProvider;
class IOpenChestFeedbackModel;
class ITutorialChestsModel;
class MoveCaptainPanelView;
class OpenChestFeedbackPanelView;

}  // namespace captains
