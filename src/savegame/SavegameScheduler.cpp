#include "savegame/SavegameScheduler.h"

#include <stdexcept>
#include <utility>

#include "savegame/Types.h"

namespace savegame {

SavegameScheduler::SavegameScheduler(const std::shared_ptr<Savegame>& savegame, foundation::All<ISavegameSaver> savers,
                                     ISavegameFileWriter& writer, foundation::IUnscaledScheduler& scheduler,
                                     foundation::IDispatcher& dispatcher, foundation::ILogger& logger, foundation::IDisposer& disposer)
    : savegame_(savegame), savers_(std::move(savers)), writer_(writer), dispatcher_(dispatcher), logger_(logger), soon_(disposer) {
  dispatcher.OnApplicationPauseEnter().Subscribe(disposer, [this] { SaveBeforeLeaving(); });
  dispatcher.OnApplicationQuit().Subscribe(disposer, [this] { SaveBeforeLeaving(); });
  for (ISavegameSaver* saver : savers_) {
    scheduler.Repeat(disposer, saver->DueTime(), saver->Interval(), [this, saver] {
      if (isEnabled_) Save(*saver, TakeSnapshot());
    });
  }
}

void SavegameScheduler::SaveAll() {
  const SavegameSnapshot savegame = TakeSnapshot();
  for (ISavegameSaver* saver : savers_) Save(*saver, savegame);
}

void SavegameScheduler::SaveSoon() {
  soon_.Reset();  // several calls in one frame make one save
  dispatcher_.EveryUpdate().First().Subscribe(soon_, [this] {
    if (isEnabled_) writer_.Write(SavegameFile::Primary, TakeSnapshot());
  });
}

SavegameSnapshot SavegameScheduler::TakeSnapshot() {
  onBeforeSaving_.Publish();
  return replacement_ ? replacement_ : std::make_shared<const Savegame>(*savegame_);
}

void SavegameScheduler::Resume() {
  isEnabled_ = true;
  SaveAll();
}

void SavegameScheduler::ReplaceSavegame(const SavegameSnapshot& replacement) {
  const SavegameSnapshot before = std::exchange(replacement_, replacement);
  SaveAll();
  if (writer_.Flush()) return;
  replacement_ = before;
  SaveAll();
  throw std::runtime_error("The new savegame could not be written");
}

void SavegameScheduler::Save(ISavegameSaver& saver, const SavegameSnapshot& savegame) {
  logger_.Guard("[Savegame] Saving", [&] { saver.Save(savegame); });
}

// The system may end the game at any moment from now on.
void SavegameScheduler::SaveBeforeLeaving() {
  if (isEnabled_) SaveAll();
  writer_.Flush();
}

}  // namespace savegame
