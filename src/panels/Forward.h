// The types of this folder that other headers only refer to.
#pragma once

namespace panels {

class IOpenPanelService;
class IPanelManagementService;
class IScreenTransitionService;
class ITextBannerService;

}  // namespace panels
