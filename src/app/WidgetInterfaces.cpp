#include "app/WidgetInterfaces.h"

#include <fmt/format.h>

#include "app/Types.h"
#include "foundation/EnumNames.h"

namespace app {

std::string InLineSprite(InlineSpriteTag tag, bool tint) {
  return fmt::format("<sprite name=\"{}\" tint={}>", foundation::EnumName(tag), tint ? 1 : 0);
}

}  // namespace app
