// A fixture that records what streams publish.
#pragma once

#include <gmock/gmock.h>

#include <memory>
#include <vector>

#include "foundation/Observable.h"

namespace foundation {

class Listening : public testing::Test {
 protected:
  ~Listening() override { FreeEnded(); }
  // Subscribes and returns the list of the received values.
  template <class T>
  std::vector<T>& Heard(const IObservable<T>& source) {
    auto heard = std::make_shared<std::vector<T>>();
    source.Subscribe(owner_, [heard](const T& value) { heard->push_back(value); });
    heard_.push_back(heard);
    return *heard;
  }
  Disposer owner_;

 private:
  std::vector<std::shared_ptr<void>> heard_;
};

}  // namespace foundation
