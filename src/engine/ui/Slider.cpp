#include "engine/ui/Slider.h"

#include <algorithm>

namespace engine {

void Slider::SetValue(float value) {
  if (value == value_) return;
  value_ = value;
  if (Look().Arc <= 0) MarkLayout();  // a ring needs no layout; dozens of them may change in every frame
}

void Slider::SetMaximum(float maximum) {
  maximum_ = maximum;
  if (Look().Arc <= 0) MarkLayout();
}

float Slider::Share() const { return maximum_ > 0 ? std::clamp(value_ / maximum_, 0.f, 1.f) : 0; }

void Slider::PlaceInside(const Rect& inside) {
  Element::PlaceInside(inside);
  if (Children().empty() || Look().Arc > 0) return;
  // The shortest bar is as long as it is wide, so that its round ends keep their shape. Along a column it grows downwards.
  Element& bar = *Children().front();
  const float share = Share();
  const bool down = Look().Flow == Flow::Column;
  const float length = down ? inside.Height : inside.Width, least = std::min(length, down ? inside.Width : inside.Height);
  const float filled = share > 0 ? std::max(least, share * length) : 0;
  bar.Place({inside.X, inside.Y, down ? inside.Width : filled, down ? filled : inside.Height});
}

void Slider::DrawInside(Painter& painter) const {
  if (Look().Arc <= 0) return;
  const Rect ring = Inside(FrameSize());
  painter.Arc(ring, Look().Arc, 1, Look().Fill.From);
  painter.Arc(ring, Look().Arc, Share(), Look().Tint);
}

}  // namespace engine
