// A promise with the progress of its work, for progress bars.
//
//   const auto shown = ContinueWith(Download(address), [this](const std::string& text) { return Unpack(text); }, disposer_);
//   shown.Progress->Subscribe(disposer_, [this](float progress) { bar_.SetValue(progress); });  // from 0 to 1 over both
//   shown.Result.Then(disposer_, ...);
#pragma once

#include <memory>

#include "foundation/Promise.h"
#include "foundation/ReactiveProperty.h"

namespace backend {

template <class T>
struct OperationProgress {
  foundation::Promise<T> Result;
  std::shared_ptr<foundation::ReactiveProperty<float>> Progress = std::make_shared<foundation::ReactiveProperty<float>>();
};

// Converts the result and keeps the progress.
template <class T, class F>
auto Select(const OperationProgress<T>& operation, F mapper, foundation::IDisposer& owner) {
  return OperationProgress<foundation::CallResult<F, T>>{operation.Result.ThenSelect(owner, mapper), operation.Progress};
}

// Runs two operations in turn. Each is half of the progress.
template <class T, class F, class Next = foundation::CallResult<F, T>>
Next ContinueWith(const OperationProgress<T>& first, F continuation, foundation::IDisposer& owner) {
  const auto progress = std::make_shared<foundation::ReactiveProperty<float>>();
  first.Progress->Subscribe(owner, [progress](float part) { progress->Set(part / 2); });
  const auto goOn = [progress, continuation, &owner](const T& value) {
    const Next second = foundation::Call(continuation, value);
    second.Progress->Subscribe(owner, [progress](float part) { progress->Set((1 + part) / 2); });
    return second.Result;
  };
  return {first.Result.ThenContinueWith(owner, goOn), progress};
}

// Runs the fallback if the first operation fails. Its progress begins at half.
template <class T, class F>
OperationProgress<T> ToFallback(const OperationProgress<T>& first, F fallback, foundation::IDisposer& owner) {
  const auto progress = std::make_shared<foundation::ReactiveProperty<float>>();
  first.Progress->Subscribe(owner, [progress](float part) { progress->Set(part); });
  const auto tryAgain = [progress, fallback, &owner](const std::exception_ptr&) {
    const OperationProgress<T> second = fallback();
    second.Progress->Subscribe(owner, [progress](float part) { progress->Set((1 + part) / 2); });
    return second.Result;
  };
  return {first.Result.TryToCatch(owner, tryAgain), progress};
}

// For work without a known progress: it jumps to 1 at the end.
template <class T>
OperationProgress<T> ToProgress(const foundation::Promise<T>& promise, foundation::IDisposer& owner) {
  const OperationProgress<T> operation{promise};
  promise.Finally(owner, [progress = operation.Progress] { progress->Set(1); });
  return operation;
}

}  // namespace backend
