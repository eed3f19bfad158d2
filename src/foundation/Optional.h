// What std::optional lacks.
//
//   std::optional<std::string> name = Select(FindCaptain(id), [](const Captain& captain) { return captain.Name; });
//   Match(incident, [](const Incident& one) { Show(one); }, [] { Hide(); });
#pragma once

#include <optional>
#include <type_traits>

namespace foundation {

// Returns f(value), or empty if there is no value.
template <class T, class F>
auto Select(const std::optional<T>& value, F f) -> std::optional<std::decay_t<std::invoke_result_t<F&, const T&>>> {
  if (!value) return std::nullopt;
  return f(*value);
}
// For an f that itself returns an optional.
template <class T, class F>
auto SelectMany(const std::optional<T>& value, F f) -> std::decay_t<std::invoke_result_t<F&, const T&>> {
  if (!value) return std::nullopt;
  return f(*value);
}
template <class T, class Some, class None>
decltype(auto) Match(const std::optional<T>& value, Some some, None none) {
  return value ? some(*value) : none();
}
// Returns f(a, b), or empty if a value is missing.
template <class A, class B, class F>
auto CombineIfPresent(const std::optional<A>& a, const std::optional<B>& b, F f)
    -> std::optional<std::decay_t<std::invoke_result_t<F&, const A&, const B&>>> {
  if (!a || !b) return std::nullopt;
  return f(*a, *b);
}

}  // namespace foundation
