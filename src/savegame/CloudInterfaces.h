// What the other folders ask of the savegame's copy in the cloud. Without services that keep one, nobody binds it.
#pragma once

namespace foundation {
template <class T>
class ReactiveProperty;
}

namespace savegame {

// What this device remembers of the copy, by the keys of its preferences. It means nothing to other services.
struct CloudSaveKeys {
  static constexpr const char* Version = "VelmoraGames.Pellory.CloudSaveVersion";  // the last one stored or taken from there; 0: none
  static constexpr const char* IsRequestPending = "VelmoraGames.Pellory.IsRequestPending";  // 1 from an upload's start to its success
};

class IOpenCloudSavePanelModifier {
 public:
  virtual ~IOpenCloudSavePanelModifier() = default;
  // Two savegames claim to be the player's. Nothing goes up until he has chosen.
  virtual const foundation::ReactiveProperty<bool>& HasConflict() const = 0;
  virtual void Open() = 0;
};

}  // namespace savegame
