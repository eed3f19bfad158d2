// Interfaces of the savegame for the other folders. The records are in Types.h, which includes those of all features.
//
// From the savegame's context on, every context offers the root record and each of its sections by reference: a constructor that takes
// economy::CashSavegame& gets the one that is saved.
#pragma once

#include <memory>
#include <stdexcept>
#include <string>

#include "foundation/Forward.h"
#include "foundation/Promise.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Ref.h"
#include "foundation/Time.h"

namespace savegame {

struct Savegame;

// A copy of all records, which doesn't change any more.
using SavegameSnapshot = std::shared_ptr<const Savegame>;

// The savegame in use. Empty before one is loaded and between two.
class ISavegameProvider {
 public:
  virtual ~ISavegameProvider() = default;
  virtual const foundation::ReactiveProperty<foundation::Ref<const savegame::Savegame>>& Savegame() const = 0;
};

// Saves to one place, such as a file or the cloud. Bind it in the project context, and the scheduler calls it.
class ISavegameSaver {
 public:
  virtual ~ISavegameSaver() = default;
  virtual foundation::Ticks DueTime() const = 0;  // from loading to the first regular save
  virtual foundation::Ticks Interval() const = 0;
  virtual void Save(const SavegameSnapshot& savegame) = 0;
};

enum class SavegameFile { Primary, Backup };

// Works in the background, one task after the other.
class ISavegameFileWriter {
 public:
  virtual ~ISavegameFileWriter() = default;
  // Replaces a savegame that still waits for the same file. If writing fails, the file stays as it was.
  virtual void Write(SavegameFile file, const SavegameSnapshot& savegame) = 0;
  // The savegame's text as it is stored in the files.
  virtual foundation::Promise<std::string> GetStorableJson(const SavegameSnapshot& savegame) = 0;
  // Waits until everything is done. Returns false if the latest savegame didn't reach the primary file.
  virtual bool Flush() = 0;
  // Keeps a savegame that the player has given up, in a file of its own. The next one overwrites it.
  virtual foundation::Promise<> KeepReplaced(std::string savegameJson) = 0;
  // The next write renames the present file instead of replacing it.
  virtual void KeepPresentFile(SavegameFile file) = 0;
};

class ISavegameStorageModifer {
 public:
  virtual ~ISavegameStorageModifer() = default;
  // Replaces the current savegame with this text, of any version, and restarts the game with it. If the text can't be loaded or written,
  // rejects and keeps the current savegame. The player is told if it can't be loaded.
  virtual foundation::Promise<> ReplaceLocal(const std::string& savegameJson) = 0;
};

class ISavegameLifecycleProvider {
 public:
  virtual ~ISavegameLifecycleProvider() = default;
  // Published for a new player, before the savegame exists.
  virtual const foundation::IObservable<foundation::Unit>& OnLocalSavegameCreated() const = 0;
};

// Why a savegame couldn't be loaded or saved. Support mails contain the name.
enum class LoadErrorReason {
  Unknown = 0,
  SavegameVersionTooHigh = 1,
  NoFile = 2,
  JsonParsing = 3,
  JsonMigrationObjectCreation = 4,
  NoVersion = 5,
  SavegameCreationError = 6,
  MigrationError = 7,
  EmptyJsonString = 8,
  SceneCreationError = 9,  // the savegame is fine
  SavingError = 10,        // the game continues
};

class LoadError : public std::runtime_error {
 public:
  LoadError(LoadErrorReason reason, const std::string& description, std::string data = "")
      : std::runtime_error(description), reason_(reason), data_(std::move(data)) {}
  LoadErrorReason Reason() const { return reason_; }
  std::string ReasonName() const;
  // For support: the description, and the savegame as far as it could be read. Often long.
  std::string Text() const { return std::string(what()) + "\r\n" + data_; }

 private:
  LoadErrorReason reason_;
  std::string data_;
};

class ISavegameLoadingErrorPanelTrigger {
 public:
  virtual ~ISavegameLoadingErrorPanelTrigger() = default;
  // The player must be told why no savegame was loaded, or that saving fails. Without a loaded savegame nothing is saved.
  virtual const foundation::IObservable<LoadError>& OnError() const = 0;
};

class ISavegameFetcher {
 public:
  virtual ~ISavegameFetcher() = default;
  // The current savegame's file for a support mail, in UTF-16 and Base64.
  virtual foundation::Promise<std::string> Fetch() = 0;
};

// A mail link can't hold a long text. Such a text goes to the clipboard, and the mail asks the player to paste it.
struct MailText {
  std::string Text;
  std::string Clipboard;  // empty if the text fits
};
MailText FitIntoMail(const std::string& text, const foundation::ILocalizationService& localization);

}  // namespace savegame
