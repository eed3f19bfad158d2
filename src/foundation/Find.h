// Searches a list or a dictionary.
//
//   IUpgradeableItem* item = FindOrNull(items_, itemId, &IUpgradeableItem::ItemId);
//   const GameItemsRow& row = FindOrThrow(rows_, gameItemId, "There is no game item {}");
//
// If the items are pointers, the result is the pointer itself. Otherwise it refers to the item in the list.
#pragma once

#include <algorithm>
#include <concepts>
#include <initializer_list>
#include <iterator>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>

#include "foundation/EnumNames.h"

namespace foundation {
namespace detail {

template <class Item>
auto* PointerTo(Item& item) {
  if constexpr (std::is_pointer_v<Item>)
    return item;
  else if constexpr (requires { item.operator->(); })  // unique_ptr, Ref
    return std::to_address(item);
  else
    return std::addressof(item);
}

[[noreturn]] void ThrowNotFound(std::string_view message, std::initializer_list<std::string> values);

template <class Key>
std::string ValueText(const Key& key) {
  if constexpr (requires { ToString(key); })
    return std::string(ToString(key));
  else if constexpr (std::is_enum_v<Key>)
    return std::string(EnumName(key));
  else if constexpr (std::is_arithmetic_v<Key>)
    return std::to_string(key);
  else
    return std::string(key);
}

// Tells a member from a message.
template <class T>
concept NoText = !std::convertible_to<T, std::string_view>;

}  // namespace detail

// Null if there is no item whose member, or result of a function, equals the key.
template <class List, class Key, class Member>
auto* FindOrNull(List&& list, const Key& key, Member member) {
  const auto found = std::ranges::find(list, key, member);
  return found == std::ranges::end(list) ? nullptr : detail::PointerTo(*found);
}
template <class Dictionary, class Key>
auto* FindOrNull(Dictionary&& entries, const Key& key) {
  const auto found = entries.find(key);
  return found == entries.end() ? nullptr : detail::PointerTo(found->second);
}

// Throws std::out_of_range if there is none. The message's {} becomes the key, or {0} the key, {1} the next argument and so on.
template <class List, class Key, detail::NoText Member, class... More>
auto& FindOrThrow(List&& list, const Key& key, Member member, std::string_view message, const More&... more) {
  auto* const found = FindOrNull(list, key, member);
  if (!found) detail::ThrowNotFound(message, {detail::ValueText(key), detail::ValueText(more)...});
  return *found;
}
template <class Dictionary, class Key, class... More>
auto& FindOrThrow(Dictionary&& entries, const Key& key, std::string_view message, const More&... more) {
  auto* const found = FindOrNull(entries, key);
  if (!found) detail::ThrowNotFound(message, {detail::ValueText(key), detail::ValueText(more)...});
  return *found;
}

}  // namespace foundation
