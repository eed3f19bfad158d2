#include "debug/PerformancePage.h"

#include <fmt/format.h>
#include <imgui.h>

namespace debug {

void PerformancePage::DrawOverGame() {
  const std::string rates =
      fmt::format("{} | AVG: {} | MIN: {} | MAX: {}", fps_.CurrentFps(), fps_.AverageFps(), fps_.MinFps(), fps_.MaxFps());
  const float height = ImGui::GetIO().DisplaySize.y, margin = height / 100;
  ImGui::GetForegroundDrawList()->AddText(nullptr, height / 75, {margin, margin}, IM_COL32(0, 255, 0, 178), rates.c_str());
}

void PerformancePage::Draw() {
  const std::string times = loadingTimes_.ToCsvString();
  ImGui::TextUnformatted(times.c_str());
  if (clipboard_ && ImGui::Button("Copy LoadTimes to Clipboard")) clipboard_->SetClipboard(times);
}

}  // namespace debug
