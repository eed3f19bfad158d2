// The accounts service. It stores the player of each device and the player of each external account. A known device gets its player back.
#pragma once

#include "backend/home/HomeServices.h"
#include "backend/home/HomeStore.h"
#include "foundation/Dictionary.h"
#include "foundation/Fields.h"

namespace backend {

class HomeAccounts final : public foundation::Implements<IHomeService> {
 public:
  explicit HomeAccounts(HomeStore& store);
  std::vector<HomeRoute> Routes() override;

 private:
  struct Accounts {
    foundation::Dictionary<std::string, std::string> PlayersByDevice;
    foundation::Dictionary<std::string, std::string> PlayersByAccount;  // "google:1234"
    FIELDS(PlayersByDevice, PlayersByAccount)
  };
  engine::HttpResponse Install(const HomeRequest& request);
  engine::HttpResponse Link(const HomeRequest& request);
  void Save();

  HomeStore& store_;
  Accounts accounts_;
};

}  // namespace backend
