#include "engine/ui/ScrollList.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/ui/Interface.h"

namespace engine {
namespace {

constexpr float Friction = 2.2f;
constexpr float Slow = 12;  // units a second; a slower list stops

}  // namespace

float ScrollList::End() const { return std::max(0.f, length_ - seen_); }

void ScrollList::MoveTo(float scroll) {
  scroll_ = scroll;
  position_.Set(End() > 0 ? std::clamp(scroll_ / End(), 0.f, 1.f) : 0);
}

void ScrollList::ScrollTo(const Element& element, float seconds) {
  interface_.Layout();
  const glm::vec2 place = SpaceInside().Unmap(element.SpaceOutside().Map(glm::vec2(0)));
  from_ = scroll_;
  target_ = std::clamp(Along(place) - Along({Look().Pad.Left, Look().Pad.Top}), 0.f, End());
  speed_ = time_ = 0;
  duration_ = seconds;
  if (seconds <= 0) return MoveTo(target_);
  Animate();
}

void ScrollList::SetPosition(float position) {
  interface_.Layout();
  StopMovement();
  MoveTo(std::clamp(position, 0.f, 1.f) * End());
}

void ScrollList::StopMovement() { speed_ = duration_ = 0; }

glm::vec2 ScrollList::InsideOffset() const {
  // Rounds to whole pixels, so that texts stay crisp and rows keep their height while they move.
  const float scale = interface_.Scale(), scroll = std::round(scroll_ * scale) / scale;
  return IsAcross() ? glm::vec2(-scroll, 0) : glm::vec2(0, -scroll);
}

void ScrollList::PlaceInside(const Rect& inside) {
  const Edges& pad = Look().Pad;
  seen_ = Along(FrameSize());
  Rect room = inside;
  if (IsAcross())
    room.Width = MeasureInside(std::numeric_limits<float>::infinity()).x;
  else
    room.Height = MeasureInside(inside.Width).y;
  length_ = Along({room.Width + pad.Left + pad.Right, room.Height + pad.Top + pad.Bottom});
  Element::PlaceInside(room);
  if (!held_ && duration_ <= 0) scroll_ = std::min(scroll_, End());  // in case rows have gone
  Animate();                                                         // publishes the new position after the layout
}

void ScrollList::DrawChildren(Painter& painter) const {
  const Painter::State before = painter.Now;
  painter.Clip({0, 0, FrameSize().x, FrameSize().y});
  painter.Now.ScreenTransform.Move(InsideOffset());
  Element::DrawChildren(painter);
  painter.Now = before;
}

bool ScrollList::Catch() {
  const bool moving = std::abs(speed_) > 8 * Slow || duration_ > 0;
  StopMovement();
  dragged_ = 0;
  held_ = true;
  Animate();
  return moving;
}

void ScrollList::Drag(float by) {
  // Beyond its ends, the list only follows half the way.
  const bool beyond = (scroll_ < 0 && by < 0) || (scroll_ > End() && by > 0);
  MoveTo(scroll_ + (beyond ? by * 0.5f : by));
  dragged_ += by;
}

void ScrollList::Release() {
  held_ = false;
  Animate();
}

void ScrollList::Push(float by) {
  from_ = scroll_;
  target_ = std::clamp((duration_ > 0 ? target_ : scroll_) + by, 0.f, End());
  time_ = speed_ = 0;
  duration_ = 0.2f;
  Animate();
}

bool ScrollList::Advance(float seconds) {
  const bool more = Element::Advance(seconds);
  if (seconds <= 0) return true;
  if (held_) {
    speed_ += (std::exchange(dragged_, 0.f) / seconds - speed_) * std::min(1.f, seconds * 30);
    return true;
  }
  if (duration_ > 0) {
    time_ = std::min(time_ + seconds, duration_);
    const float left = 1 - time_ / duration_;
    MoveTo(target_ + (from_ - target_) * left * left * left);
    if (time_ >= duration_) duration_ = 0;
    return true;
  }
  const float over = scroll_ < 0 ? scroll_ : std::max(0.f, scroll_ - End());
  MoveTo(scroll_ + speed_ * seconds - over * std::min(1.f, seconds * 12));
  speed_ *= std::exp(-seconds * (over != 0 ? 14 : Friction));
  if (std::abs(speed_) > Slow || std::abs(over) > 0.5f) return true;
  speed_ = 0;
  if (over != 0) MoveTo(std::clamp(scroll_, 0.f, End()));
  return more;
}

}  // namespace engine
