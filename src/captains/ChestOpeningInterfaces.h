// For panels made from open_chest_panel that show a chest before it opens.
#pragma once

#include <functional>

#include "engine/Forward.h"
#include "foundation/Forward.h"

namespace captains {

void ShowClosedChest(engine::Canvas& panel, engine::Tweens& tweens, foundation::IDisposer& open);
// Opens the chest in its place. Calls onOpened when its cards have reached the place where the panel of the cards begins.
void OpenStandingChest(engine::Canvas& panel, engine::Tweens& tweens, foundation::IDisposer& open, std::function<void()> onOpened);

}  // namespace captains
