// The developers' servers; the test gives the answers.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <deque>
#include <functional>
#include <string_view>

#include "engine/program/HttpClient.h"
#include "foundation/Context.h"

namespace analytics {

struct FakeServer final : foundation::Implements<engine::IHttpClient> {
  struct Question {
    engine::HttpRequest Request;
    std::function<void(const engine::HttpResponse&)> Answer;
  };
  void Send(foundation::IDisposer&, engine::HttpRequest request, std::function<void(const engine::HttpResponse&)> onAnswer) override {
    Questions.push_back({std::move(request), std::move(onAnswer)});
  }
  // Answers the first open request whose URL begins like this.
  void Answer(std::string_view url, const engine::HttpResponse& answer) {
    const auto asked = std::ranges::find_if(Questions, [&](const Question& one) { return one.Request.Url.starts_with(url); });
    ASSERT_NE(asked, Questions.end()) << "no request was sent to " << url;
    const Question question = std::move(*asked);
    Questions.erase(asked);
    question.Answer(answer);
  }
  std::deque<Question> Questions;
};

}  // namespace analytics
