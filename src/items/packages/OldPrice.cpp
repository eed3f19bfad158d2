#include "items/packages/OldPrice.h"

#include <cmath>
#include <regex>

namespace items {

std::string FormatOldPrice(const shop::ProductMetadata& product, double valueFactor, const foundation::Culture& culture) {
  const std::string& price = product.LocalizedPriceString;
  if (price.empty()) return "";
  const double halves = std::nearbyint(static_cast<float>(product.LocalizedPrice) * valueFactor * 2);  // 2.5 becomes 2, 3.5 becomes 4
  const std::string old = culture.FormatGrouped(static_cast<float>(halves / 2) - 0.01f, 2);

  static const std::regex Number("\\d+[,.]\\d{1,2}");
  std::smatch number;
  if (!std::regex_search(price, number, Number)) return old;
  std::string currency = price;
  for (std::size_t at; (at = currency.find(number.str())) != std::string::npos;) currency.erase(at, number.length());
  return !price.starts_with(currency) && price.ends_with(currency) ? old + currency : currency + old;
}

}  // namespace items
