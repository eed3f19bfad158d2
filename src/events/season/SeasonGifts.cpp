#include "events/season/SeasonGifts.h"

#include "engine/ui/Widgets.h"
#include "events/RewardProcessor.h"
#include "foundation/Dispatcher.h"
#include "foundation/Localization.h"

namespace events {

void SeasonGifts::Show(foundation::IDisposer& open, engine::Element& gifts, const std::vector<items::RewardItem>& rewards) const {
  ShowRows(open, interface_, gifts.Get("rewards"), "season_gift", AddUp(rewards), [this](engine::Element& gift, const auto& reward) {
    gift.Get<engine::Image>("image").SetIcon(looks_.GetRewardSprite(reward));
    gift.Get<engine::Label>("count").SetText(gift, texts_.CurrentLanguageCode().Select([this, amount = reward.Amount] {
      return "x" + texts_.CurrentCulture().FormatGrouped(amount);
    }));
  });
  auto& scroll = gifts.Get<engine::ScrollList>("rewards_scroll");
  const auto connect = [&](const char* name, float step, auto isThereMore) {
    auto& arrow = gifts.Get<engine::Button>(name);
    dispatcher_.EveryUpdate().Subscribe(open, [&arrow, &scroll, step] {
      if (arrow.Pressed().Value()) scroll.SetPosition(scroll.Position().Value() + step);
    });
    scroll.Position().Subscribe(open, [&arrow, isThereMore](float position) { arrow.SetVisible(isThereMore(position)); });
  };
  connect("forward", 0.05f, [](float position) { return position < 0.99f; });
  connect("backward", -0.05f, [](float position) { return position > 0.01f; });
}

}  // namespace events
