// The types of this folder that other headers only refer to.
#pragma once

namespace hud {

class AreaInfoPanelView;
class CitySelectionPanelView;

}  // namespace hud
