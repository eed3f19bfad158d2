#include "app/WidgetInterfaces.h"

#include <fmt/format.h>

#include "app/Types.h"
#include "foundation/EnumNames.h"

namespace app {

std::string InLineSprite(InlineSpriteTag tag, bool tint) {
  return fmt::format("<sprite name=\"{}\" tint={}>", foundation::EnumNames<InlineSpriteTag>.at(static_cast<std::size_t>(tag)),
                     tint ? 1 : 0);
}

}  // namespace app
