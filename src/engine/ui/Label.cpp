#include "engine/ui/Label.h"

#include "engine/ui/Interface.h"

namespace engine {

Label::Label(Interface& interface, const ElementTemplate& node) : Element(interface, node), text_(node.Text) {
  if (!node.IsTerm) return;
  const auto translate = [this] {
    if (interface_.translate_) Show(interface_.translate_(node_.Text));
  };
  interface.languageChanged_.Subscribe(BeginText(*this), translate);
  translate();
}

void Label::Dispose() {
  EndText();
  Element::Dispose();
}

void Label::SetText(std::string_view text) {
  EndText();
  Show(text);
}

void Label::SetText(foundation::IDisposer& owner, const foundation::IObservable<std::string>& text) {
  text.Subscribe(BeginText(owner), [this](const std::string& now) { Show(now); });
}

foundation::IDisposer& Label::BeginText(foundation::IDisposer& owner) {
  EndText();
  auto& following = foundation::MakeOwned<foundation::Disposer>(owner);
  following_ = following;
  return following;
}

void Label::EndText() {
  if (foundation::Disposer* following = std::exchange(following_, {}).Get()) following->Dispose();
}

void Label::Show(std::string_view text) {
  if (text_ == text) return;
  const bool wasEmpty = text_.empty();
  text_ = text;
  rich_.reset();
  MarkLayout();
  if (text_.empty()) lines_ = {};  // the layout skips it, as it takes no room
  if (wasEmpty != text_.empty()) MarkAround();
}

TextStyle Label::StyleNow() const {
  TextStyle style = Look().Text;
  style.Color = Look().Ink;
  return style;
}

const RichText& Label::Rich() {
  if (!rich_) {
    style_ = StyleNow();
    rich_ = std::make_unique<RichText>(text_, style_, interface_.Icons());
    if (rich_->Missing()) interface_.ReportMissing(rich_->Missing(), text_);
  }
  return *rich_;
}

void Label::Restyle() {
  if (!rich_ || style_ == StyleNow()) return;
  rich_.reset();
  MarkLayout();
}

glm::vec2 Label::MeasureInside(float room) {
  if (text_.empty()) return {0, 0};
  const glm::vec2 natural = Rich().Measure(room);
  return {std::min(std::ceil(natural.x), room), natural.y};
}

void Label::PlaceInside(const Rect& inside) {
  inside_ = inside;
  lines_ =
      text_.empty() ? TextLines{} : Rich().Fit({inside.Width, inside.Height}, {std::max(0.f, Look().Across), std::max(0.f, Look().Down)});
}

const TextLines& Label::Lines() const {
  interface_.Layout();
  return lines_;
}

void Label::DrawInside(Painter& painter) const {
  const glm::vec2 origin(inside_.X, inside_.Y);
  const auto at = [&](const Rect& box) { return Rect{box.X + origin.x, box.Y + origin.y, box.Width, box.Height}; };
  const Rect area = at(lines_.Area).Inset(-4);
  if (Look().Shade.A) painter.Text(lines_.Glyphs, origin + glm::vec2(0, 2), area, &Look().Shade);
  painter.Text(lines_.Glyphs, origin, area);
  for (const TextLines::Picture& picture : lines_.Pictures) painter.Icon(picture.Icon, at(picture.Box), picture.Tint, Look().IconColors);
  for (const TextLines::Line& line : lines_.Underlines) painter.Box(at(line.Box), 0, line.Color);
}

bool Label::TakesTouch() const { return !lines_.Links.empty() || Element::TakesTouch(); }

std::string Label::LinkAt(glm::vec2 point) const {
  for (const TextLines::Link& link : lines_.Links)
    if (Rect{link.Box.X + inside_.X, link.Box.Y + inside_.Y, link.Box.Width, link.Box.Height}.Inset(-6).Contains(point)) return link.Id;
  return "";
}

void Label::Click(glm::vec2 point) {
  if (const std::string id = LinkAt(point); !id.empty()) linkClicked_.Publish(id);
}

}  // namespace engine
