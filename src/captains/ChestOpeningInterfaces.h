// For panels on which a chest stands before it opens, made from open_chest_panel.
#pragma once

#include <functional>

#include "engine/Forward.h"
#include "foundation/Forward.h"

namespace captains {

void ShowClosedChest(engine::Canvas& panel, engine::Tweens& tweens, foundation::IDisposer& open);
// It bursts open where it stands. Calls back when its cards have gathered where their own panel begins.
void OpenStandingChest(engine::Canvas& panel, engine::Tweens& tweens, foundation::IDisposer& open, std::function<void()> onOpened);

}  // namespace captains
