// The options of all features in a context and its parents.
#pragma once

#include <algorithm>

#include "debug/Interfaces.h"
#include "foundation/ContextParts.h"

namespace debug {

class OptionsList final {
 public:
  struct Category {
    std::string Name;
    std::vector<Option> Options;
  };

  explicit OptionsList(foundation::All<IOptions> features) {
    for (IOptions* feature : features)
      for (Option& option : feature->Options()) {
        auto category = std::ranges::find(categories_, option.Category, &Category::Name);
        if (category == categories_.end()) category = categories_.insert(category, {option.Category, {}});
        category->Options.push_back(std::move(option));
      }
  }

  const std::vector<Category>& Categories() const { return categories_; }

 private:
  std::vector<Category> categories_;  // in the order in which they were first named
};

}  // namespace debug
