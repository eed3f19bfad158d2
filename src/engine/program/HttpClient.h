// Asks a server. The answer comes on the main thread, in a later frame, exactly once, whatever happens to the connection; never after
// the owner has ended.
//
//   http.Send(disposer, {.Url = base + "/time", .Method = "HEAD"}, [this](const HttpResponse& answer) {
//     if (answer.IsOk()) Set(answer.Header("Date"));
//   });
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "foundation/Disposer.h"
#include "foundation/Time.h"

namespace engine {

using HttpHeaders = std::vector<std::pair<std::string, std::string>>;

struct HttpRequest {
  std::string Url{};
  std::string Method = "GET";
  HttpHeaders Headers{};
  std::string Body{};
  foundation::Ticks Timeout = foundation::FromSeconds(60);
};

struct HttpResponse {
  int Status = 0;  // 0: no answer came
  HttpHeaders Headers{};
  std::string Body{};
  std::string Error{};  // of the connection, or of the status; empty when all is well
  bool HasTimedOut = false;

  bool IsOk() const { return Status >= 200 && Status < 300; }  // "go elsewhere" is a failure, as nobody goes there
  std::string_view Header(std::string_view name) const;        // in any spelling; empty when there is none
};

// What an answer's Error says of a status; empty for a good one.
std::string DescribeStatus(int status);
// For texts from outside that become a part of an address: "a/b?" is "a%2Fb%3F".
std::string PercentEncode(std::string_view text);

class IHttpClient {
 public:
  virtual ~IHttpClient() = default;
  virtual void Send(foundation::IDisposer& owner, HttpRequest request, std::function<void(const HttpResponse&)> onAnswer) = 0;
  // Whether an answer is awaited from outside this program, where time passes at its own speed.
  virtual bool IsWaiting() const { return false; }
};

}  // namespace engine
