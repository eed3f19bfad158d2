#include "debug/OptionsPage.h"

#include <fmt/format.h>
#include <imgui.h>

#include <algorithm>
#include <cstring>

namespace debug {
namespace {

// Calls the option last: what it throws leaves nothing half drawn.
struct Painter {
  const char* label;

  void operator()(const Action& action) const {
    if (ImGui::Button(label)) action.Do();
  }
  void operator()(const Toggle& toggle) const {
    bool on = toggle.Read();
    ImGui::BeginDisabled(!toggle.Write);
    const bool isChanged = ImGui::Checkbox(label, &on);
    ImGui::EndDisabled();
    if (isChanged) toggle.Write(on);
  }
  void operator()(const Number& number) const {
    double value = number.Read();
    const auto flags = number.Write ? ImGuiInputTextFlags_EnterReturnsTrue : ImGuiInputTextFlags_ReadOnly;
    if (ImGui::InputDouble(label, &value, number.Write ? number.Step : 0, 0, "%.10g", flags) && number.Write)
      number.Write(std::clamp(value, number.Least, number.Most));
  }
  void operator()(const Choice& choice) const {
    const int now = choice.Read();
    int chosen = now;
    const bool isKnown = now >= 0 && now < static_cast<int>(choice.Names.size());
    if (!ImGui::BeginCombo(label, isKnown ? choice.Names[static_cast<std::size_t>(now)].c_str() : "")) return;
    for (int i = 0; i < static_cast<int>(choice.Names.size()); ++i)
      if (ImGui::Selectable(choice.Names[static_cast<std::size_t>(i)].c_str(), i == now)) chosen = i;
    ImGui::EndCombo();
    if (chosen != now && choice.Write) choice.Write(chosen);
  }
  void operator()(const Text& text) const {
    char buffer[256] = "";
    std::strncpy(buffer, text.Read().c_str(), sizeof(buffer) - 1);
    const auto flags = text.Write ? ImGuiInputTextFlags_EnterReturnsTrue : ImGuiInputTextFlags_ReadOnly;
    if (ImGui::InputText(label, buffer, sizeof(buffer), flags) && text.Write) text.Write(buffer);
  }
};

}  // namespace

const OptionsList& OptionsPage::FindOptions() {
  foundation::Context& innermost = findInnermost_();
  if (!list_ || around_.Get() != &innermost) {
    if (list_) list_->Dispose();
    foundation::Context& list = innermost.CreateChild([](foundation::Context& context) { context.Bind<OptionsList>(); });
    around_ = {innermost, innermost.Owner()};
    list_ = {list, list.Owner()};
  }
  return list_->Get<OptionsList>();
}

void OptionsPage::Draw() {
  constexpr float RoomForLabels = 165;
  ImGui::PushItemWidth(-RoomForLabels);
  for (const OptionsList::Category& category : FindOptions().Categories()) {
    if (!ImGui::TreeNode(category.Name.c_str())) continue;
    for (const Option& option : category.Options)
      logger_.Guard(category.Name + ": " + option.Label, [&] { std::visit(Painter{option.Label.c_str()}, option.Kind); });
    ImGui::TreePop();
  }
  ImGui::PopItemWidth();
}

void OptionsPage::DrawOverGame() {
  if (!performance_.ShowsFrameRate()) return;
  const std::string rates =
      fmt::format("{} | AVG: {} | MIN: {} | MAX: {}", fps_.CurrentFps(), fps_.AverageFps(), fps_.MinFps(), fps_.MaxFps());
  const ImVec2 size = ImGui::CalcTextSize(rates.c_str()), place{4, ImGui::GetIO().DisplaySize.y - size.y - 4};
  ImDrawList& paint = *ImGui::GetForegroundDrawList();
  paint.AddRectFilled(place, {place.x + size.x, place.y + size.y}, IM_COL32(0, 0, 0, 120));
  paint.AddText(place, IM_COL32_WHITE, rates.c_str());
}

}  // namespace debug
