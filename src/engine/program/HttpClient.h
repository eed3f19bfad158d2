// Sends requests to servers. The callback gets exactly one answer, also if the connection fails: on the main thread, in a later frame, and
// never after the owner has ended.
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
  std::string Error{};  // of the connection or the status; empty on success
  bool HasTimedOut = false;

  bool IsOk() const { return Status >= 200 && Status < 300; }  // a redirection is a failure, as it isn't followed
  std::string_view Header(std::string_view name) const;        // ignores case; empty if there is none
};

// The text of HttpResponse::Error for a status; empty on success.
std::string DescribeStatus(int status);
// Encodes any text as a part of an address: "a/b?" becomes "a%2Fb%3F".
std::string PercentEncode(std::string_view text);

class IHttpClient {
 public:
  virtual ~IHttpClient() = default;
  virtual void Send(foundation::IDisposer& owner, HttpRequest request, std::function<void(const HttpResponse&)> onAnswer) = 0;
  // True while an answer is awaited from outside this program, where time can't be sped up.
  virtual bool IsWaiting() const { return false; }
};

}  // namespace engine
