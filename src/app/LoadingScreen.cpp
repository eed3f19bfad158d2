#include "app/LoadingScreen.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/Widgets.h"

namespace app {

LoadingScreenController::LoadingScreenController(engine::Interface& interface, const IUserInfoService& user, ILoadingScreenService& service,
                                                 foundation::IDisposer& disposer) {
  service.LoadingProgress().Set(0);
  engine::Element& view = interface.Make("loading_screen", disposer);
  view.Get<engine::Label>("user").SetText(user.GetCompleteUserInfoFormatted());
  service.LoadingProgress().Subscribe(
      disposer, [&bar = view.Get<engine::Slider>("bar"), &percent = view.Get<engine::Label>("percent")](float progress) {
        bar.SetValue(std::max(progress, 0.01f));  // the truck waits on the bar, not before it
        percent.SetText(fmt::format("{:.0f}%", progress * 100));
      });
}

}  // namespace app
