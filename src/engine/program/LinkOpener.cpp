#include "engine/program/LinkOpener.h"

#include <fmt/format.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstring>
#include <iterator>

#include "engine/program/HttpClient.h"

namespace engine {

using foundation::Promise;
using foundation::Resolver;

std::string MailLink(std::string_view address, std::string_view subject, std::string_view body) {
  return fmt::format("mailto:{}?subject={}&body={}", address, PercentEncode(subject), PercentEncode(body));
}

Promise<> LinkOpener::Open(const std::string& address) {
  Resolver<> result;
  const auto fail = [this, result](const std::string& why) {
    logger_.Error("Could not open a link: {}", why);
    result.Reject(std::runtime_error(why));
  };
  constexpr std::string_view kinds[] = {"http://", "https://", "mailto:"};
  if (std::none_of(std::begin(kinds), std::end(kinds), [&](std::string_view kind) { return address.starts_with(kind); })) {
    fail("neither a web page nor a mail");
    return result.Promise();
  }

  // Without a shell, the address is one argument of the new process, whatever it contains.
  std::string program = "xdg-open", link = address;
  char* arguments[] = {program.data(), link.data(), nullptr};
  pid_t process = 0;
  if (const int error = posix_spawnp(&process, program.c_str(), nullptr, nullptr, arguments, environ)) {
    fail(program + ": " + std::strerror(error));
    return result.Promise();
  }
  auto& waiting = foundation::MakeOwned<foundation::Disposer>(disposer_);
  constexpr auto moment = std::chrono::milliseconds(100);
  scheduler_.Repeat(waiting, moment, moment, [&waiting, process, program, fail, result] {
    int status = 0;
    if (::waitpid(process, &status, WNOHANG) == 0) return;
    waiting.Dispose();
    if (WIFEXITED(status) && WEXITSTATUS(status) == 0)
      result.Resolve();
    else
      fail(program + " found nothing that opens it");
  });
  return result.Promise();
}

}  // namespace engine
