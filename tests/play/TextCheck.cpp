#include "play/TextCheck.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollList.h"

namespace engine {
namespace {

constexpr float LeastShare = 0.7f;
constexpr float Slack = 1.5f;

std::string PathOf(const Element& element) {
  std::string path = element.Name().empty() ? "" : "#" + element.Name();
  for (const Element* around = element.Parent(); around; around = around->Parent())
    if (!around->Name().empty()) path.insert(0, "#" + around->Name() + " ");
  return path;
}

bool Holds(const Rect& box, const Rect& text) {
  return text.X >= box.X - Slack && text.Y >= box.Y - Slack && text.Right() <= box.Right() + Slack && text.Bottom() <= box.Bottom() + Slack;
}

bool HasPlaceholder(std::string_view text) {
  for (std::size_t at = text.find('{'); at != std::string_view::npos; at = text.find('{', at + 1))
    if (at + 2 < text.size() && text[at + 1] >= '0' && text[at + 1] <= '9' && text[at + 2] == '}') return true;
  return false;
}

std::string Problem(const Label& label) {
  if (HasPlaceholder(label.Text())) return "lacks a value";
  const TextLines& lines = label.Lines();
  if (lines.Cut) return "is cut";
  if (lines.Shrunk < LeastShare) return fmt::format("is shrunk to {:.0f} %", lines.Shrunk * 100);
  // The area of the letters, without the gaps that lines leave above and below.
  const Rect place = label.ScreenFrame(), &area = lines.Area;
  const float scale = place.Width / std::max(1.f, label.Frame().Width), gap = area.Height * 0.15f;
  const Rect text{place.X + area.X * scale, place.Y + (area.Y + gap) * scale, area.Width * scale, (area.Height - 2 * gap) * scale};
  for (const Element* around = &label; around; around = around->Parent()) {
    if (dynamic_cast<const ScrollList*>(around)) break;  // the player can scroll back to it
    const bool surface = around->Look().Fill.IsVisible() || !around->Parent();
    if (!surface) continue;
    if (!Holds(around->ScreenFrame(), text)) return around->Parent() ? "leaves its box" : "leaves the screen";
    break;
  }
  return "";
}

void Walk(const Element& element, std::vector<std::string>& found) {
  if (!element.Visible()) return;
  if (const auto* label = dynamic_cast<const Label*>(&element); label && !label->Text().empty())
    if (const std::string problem = Problem(*label); !problem.empty())
      found.push_back(fmt::format("{}: '{}' {}", PathOf(element), label->Text(), problem));
  for (const Element* child : element.Children()) Walk(*child, found);
}

}  // namespace

std::vector<std::string> FindUnreadableTexts(const Element& root) {
  std::vector<std::string> found;
  Walk(root, found);
  return found;
}

}  // namespace engine
