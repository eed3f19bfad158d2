#include "debug/PerformancePage.h"

#include <imgui.h>

namespace debug {

void PerformancePage::Draw() {
  ImGui::Text("%d | AVG: %d | MIN: %d | MAX: %d", fps_.CurrentFps(), fps_.AverageFps(), fps_.MinFps(), fps_.MaxFps());
  const std::string times = loadingTimes_.ToCsvString();
  ImGui::TextUnformatted(times.c_str());
  if (clipboard_ && ImGui::Button("Copy LoadTimes to Clipboard")) clipboard_->SetClipboard(times);
}

}  // namespace debug
