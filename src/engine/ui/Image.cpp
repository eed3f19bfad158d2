#include "engine/ui/Image.h"

#include <algorithm>

#include "engine/ui/Interface.h"

namespace engine {

void Image::SetIcon(std::string_view name) {
  const int icon = interface_.Icons().Find(name);
  if (icon == Icons::Missing && Look().Icon != icon) interface_.Logger().Error("There is no icon '{}'", name);
  const bool wasEmpty = IsEmpty();
  Change<int>(&Style::Icon, icon);
  if (wasEmpty) MarkAround();
}

std::string_view Image::Icon() const { return Look().Icon < 0 ? "" : std::string_view(interface_.Icons().Name(Look().Icon)); }

void Image::DrawInside(Painter& painter) const {
  if (Look().Icon < 0) return;
  const Rect room = Inside(FrameSize());
  const float size = std::min(room.Width, room.Height), width = size * stretch_;
  painter.Icon(Look().Icon, {room.Centre().x - width / 2, room.Centre().y - size / 2, width, size}, Look().Tint, Look().IconColors);
}

}  // namespace engine
