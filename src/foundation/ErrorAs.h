#pragma once

#include <exception>
#include <optional>

namespace foundation {

// Returns the exception of a rejected promise if it is of type E:
//
//   if (const auto refusal = ErrorAs<DunmereRequestException>(error)) Show(refusal->Answer.Status);
template <class E>
std::optional<E> ErrorAs(const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const E& known) {
    return known;
  } catch (...) {
    return std::nullopt;
  }
}

}  // namespace foundation
