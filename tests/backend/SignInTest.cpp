// DevicePlatformAuthService, PlayFabAuthenticationService and PlatformWebRequest.
#include <gmock/gmock.h>

#include "backend/accounts/DevicePlatformAuthService.h"
#include "backend/accounts/PlayFabAuthenticationService.h"
#include "backend/calls/PlatformWebRequest.h"
#include "foundation/Fakes.h"
#include "foundation/FrameScheduler.h"

namespace backend {
namespace {

using engine::HttpResponse;
using foundation::Promise;
using testing::ElementsAre;

class SignInTest : public testing::Test {
 protected:
  foundation::FakeFrames frames_;
  foundation::UnscaledScheduler scheduler_{frames_.Clock, frames_.Time, frames_.Logger, frames_.Owner};
  engine::PreferenceStore preferences_{"", frames_.Dispatcher, frames_.Logger, frames_.Owner};
};

struct Login final : IAuthenticationConnection, IConnectionProvider {
  Promise<std::string> Authenticate() override {
    ++Attempts;
    return Fails ? Promise<std::string>::Reject(std::runtime_error("busy")) : Promise<std::string>::Resolve("ada");
  }
  bool IsLoggedIn() const override { return LoggedIn; }
  const foundation::ReactiveProperty<bool>& IsConnected() const override { return Connected; }
  foundation::ReactiveProperty<bool> Connected{true};
  bool Fails = true, LoggedIn = true;
  int Attempts = 0;
};

TEST_F(SignInTest, ALoginIsRetriedUntilItSucceedsAndRenewedWhenItIsLost) {
  Login login;
  PlayFabIdStorage storage(preferences_);
  PlayFabAuthenticationService service(&login, login, storage, scheduler_, frames_.Logger, frames_.Owner);
  service.Initialize();
  frames_.Pass(70);
  EXPECT_EQ(login.Attempts, 3) << "one attempt every half minute";
  login.Connected.Set(false);
  frames_.Pass(300);
  EXPECT_EQ(login.Attempts, 3);
  login.Fails = false;
  login.Connected.Set(true);
  EXPECT_EQ(service.AuthenticationId().Value(), "ada");
  EXPECT_EQ(storage.Get(), "ada");
  frames_.Pass(300);
  EXPECT_EQ(login.Attempts, 4);
  login.LoggedIn = false;
  frames_.Pass(61);
  EXPECT_EQ(login.Attempts, 5);
}

struct Games final : IPlayGames {
  Promise<std::string> SignIn(bool asksAgain) override {
    Asked.push_back(asksAgain);
    return Account.empty() ? Promise<std::string>::Reject(std::runtime_error("no")) : Promise<std::string>::Resolve(Account);
  }
  void SignOut() override {}
  std::string Account;
  std::vector<bool> Asked;
};

TEST_F(SignInTest, ThePhonesAccountIsThePlayersChoice) {
  Games games;
  GooglePlayPlatformAuthConnection connection(games, preferences_, frames_.Owner);
  DevicePlatformAuthService service(connection, frames_.Owner);
  service.Initialize();
  EXPECT_FALSE(service.IsAuthenticated().Value());
  const auto hasOptedOut = [this] { return preferences_.Get(GooglePlayPlatformAuthConnection::HasOptedOutKey, 0) == 1; };
  EXPECT_TRUE(hasOptedOut());
  games.Account = "ada";
  service.Authenticate(false);
  EXPECT_THAT(games.Asked, ElementsAre(false, true));
  EXPECT_EQ(service.AuthenticationId().Value(), "ada");
  EXPECT_FALSE(hasOptedOut());
  service.Logout();
  EXPECT_FALSE(service.IsAuthenticated().Value());
}

// Fails the given number of times.
struct Server final : engine::IHttpClient {
  void Send(foundation::IDisposer&, engine::HttpRequest, std::function<void(const HttpResponse&)> onAnswer) override {
    onAnswer({.Status = Failures-- > 0 ? 500 : 200, .Body = "page"});
  }
  int Failures = 0;
};

TEST_F(SignInTest, ConsecutiveRequestsShareOneProgress) {
  Server server{};
  server.Failures = 2;
  PlatformWebRequestCallExecutor web(server, scheduler_);
  std::vector<float> told;
  std::string outcome;
  const auto watch = [&](const auto& operation) {
    told.clear();
    outcome.clear();
    operation.Progress->Subscribe(frames_.Owner, [&](float progress) { told.push_back(progress); });
    operation.Result.Then(
        frames_.Owner, [&](const std::string& text) { outcome = text; },
        [&](const std::exception_ptr& error) { outcome = foundation::ErrorMessage(error); });
  };
  const auto body = [](const HttpResponse& answer) { return answer.Body; };
  const auto ask = [&](int retries) { return Select(web.ExecuteServerCall(frames_.Owner, {.MaxRetries = retries}), body, frames_.Owner); };

  watch(ContinueWith(
      ask(2), [&](const std::string&) { return ask(0); }, frames_.Owner));
  EXPECT_THAT(told, ElementsAre(0));
  frames_.Pass(61);
  EXPECT_EQ(outcome, "page");
  EXPECT_THAT(told, ElementsAre(0, 0.5, 1));

  server.Failures = 1;
  watch(ask(0));
  EXPECT_THAT(outcome, testing::HasSubstr("Code: 500"));
  server.Failures = 1;
  watch(ToFallback(
      ask(0), [&] { return ask(0); }, frames_.Owner));
  EXPECT_EQ(outcome, "page");
}

}  // namespace
}  // namespace backend
