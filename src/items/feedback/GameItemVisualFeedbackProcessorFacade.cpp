#include "items/feedback/GameItemVisualFeedbackProcessorFacade.h"

#include <fmt/format.h>

#include "captains/ChestInterfaces.h"
#include "foundation/EnumNames.h"
#include "foundation/Localization.h"
#include "foundation/Subject.h"

namespace items {

using enum GameItemType;

void GameItemVisualFeedbackProcessorFacade::Process(const std::vector<RewardItem>& items) {
  for (const RewardItem& item : items) waiting_.push(item);
  ShowNext();
}

void GameItemVisualFeedbackProcessorFacade::ShowNext() {
  if (isOpen_ || waiting_.empty()) return;
  const RewardItem item = waiting_.front();
  waiting_.pop();
  isOpen_ = true;  // before the call: there may be nothing to see
  auto shown = foundation::Promise<>::Resolve();
  logger_.Guard("Showing a reward", [&] { shown = Show(item); });
  shown.Then(disposer_, [this] {
    isOpen_ = false;
    ShowNext();
  });
}

foundation::Promise<> GameItemVisualFeedbackProcessorFacade::Show(const RewardItem& item) {
  std::string text = looks_.GetRewardName(item);
  switch (item.GameItemType) {
    case Chests: {
      const foundation::Resolver<> shown;
      ShowChest(item, 0, shown);
      return shown.Promise();
    }
    case CaptainChoiceCards:
      text = looks_.GetAmountText(item) + "x " + text;
      break;
    case SeasonPoint:
      text = looks_.GetAmountText(item) + " " + text;
      break;
    case Gems:
    case CaptainCards:
      break;
    default:
      throw std::out_of_range(fmt::format("No visual processor set up for type: {}", foundation::EnumName(item.GameItemType)));
  }
  return panel_.ShowFeedback({texts_.GetTranslation("Reward"), looks_.GetRewardSprite(item), text, looks_.GetLook(item)});
}

// One opening after the other, as they were put off when the chests were given.
void GameItemVisualFeedbackProcessorFacade::ShowChest(const RewardItem& item, int number, const foundation::Resolver<>& shown) {
  chest_.Reset();
  if (item.Amount <= number) return shown.Resolve();
  const auto showNext = [this, item, number, shown] { ShowChest(item, number + 1, shown); };
  chests_.OnFeedbackComplete().Subscribe(chest_, showNext);
  if (chests_.TryShowDeferredFeedback(item.SubType)) return;
  logger_.Error("Could not display next chest reward feedback for chest ID {}", item.SubType);
  showNext();
}

}  // namespace items
