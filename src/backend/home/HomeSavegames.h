// Keeps a copy of each player's savegame. Each upload raises the copy's version by one. An upload that expects another version is rejected,
// so a device never replaces a copy that it doesn't know.
#pragma once

#include <optional>

#include "backend/home/HomeServices.h"
#include "backend/home/HomeStore.h"
#include "foundation/Clock.h"
#include "foundation/Dictionary.h"
#include "foundation/Fields.h"
#include "foundation/SerializableTime.h"
#include "foundation/Worker.h"

namespace backend {

class HomeSavegames final : public foundation::Implements<IHomeService> {
 public:
  HomeSavegames(HomeStore& store, const foundation::IClock& clock, foundation::IDispatcher& dispatcher, foundation::ILogger& logger);
  std::vector<HomeRoute> Routes() override;

 private:
  struct Copy {
    int Version = 0;
    foundation::SerializableDateTime LastModified;
    std::string MetaData;
    std::string Savegame;
    FIELDS(Version, LastModified, MetaData, Savegame)
  };
  struct Copies {
    foundation::Dictionary<std::string, Copy> ByPlayer;
    FIELDS(ByPlayer)
  };
  // Called on the worker, one request after the other:
  engine::HttpResponse Get(const std::string& player) const;
  engine::HttpResponse Put(const std::string& player, const std::optional<std::string>& expectedVersion, Copy copy);
  static engine::HttpResponse Describe(int status, const Copy& copy);

  HomeStore& store_;
  const foundation::IClock& clock_;
  Copies copies_;  // used only on the worker
  foundation::Worker worker_;
};

}  // namespace backend
