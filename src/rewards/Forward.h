// The types of this folder that other headers only refer to.
#pragma once

namespace rewards {

class IGameItemFeedbackPanelModel;
class IGameItemVisualFeedbackProcessorFacade;
class IGameItemVisualResourcesProvider;

}  // namespace rewards
