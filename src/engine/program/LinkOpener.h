// Opens web pages and new mails in the player's own programs.
//
//   links.Open(MailLink("help@example.com", "Hello", text)).Handle(disposer, [this] { ShowSorry(); });
#pragma once

#include <string>
#include <string_view>

#include "foundation/ContextParts.h"
#include "foundation/Logger.h"
#include "foundation/Promise.h"
#include "foundation/Scheduler.h"

namespace engine {

// A link to a new mail. Subject and body may contain any characters.
std::string MailLink(std::string_view address, std::string_view subject, std::string_view body);

class ILinkOpener {
 public:
  virtual ~ILinkOpener() = default;
  // Opens only http, https and mailto. Rejected and logged if no program can open the address.
  virtual foundation::Promise<> Open(const std::string& address) = 0;
};

class LinkOpener final : public foundation::Implements<ILinkOpener> {
 public:
  LinkOpener(foundation::IUnscaledScheduler& scheduler, foundation::ILogger& logger, foundation::IDisposer& disposer)
      : scheduler_(scheduler), logger_(logger), disposer_(disposer) {}
  foundation::Promise<> Open(const std::string& address) override;

 private:
  foundation::IUnscaledScheduler& scheduler_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
};

}  // namespace engine
