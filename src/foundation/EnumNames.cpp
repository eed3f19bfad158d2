#include "foundation/EnumNames.h"

namespace foundation {

std::vector<detail::NamedValue> detail::ReadEnumText(std::string_view text) {
  text = text.substr(0, text.find_last_of("}>"));
  text.remove_prefix(text.find("= ") + 3);  // also skips the bracket, { or <

  std::vector<NamedValue> values;
  for (int value = 0; value <= EnumRange; ++value) {
    std::string_view name = text.substr(0, text.find(", "));
    text.remove_prefix(std::min(text.size(), name.size() + 2));
    name.remove_prefix(name.rfind(':') + 1);
    if (name.find(')') != name.npos) continue;  // "(station::AreaType)9" has no name
    values.push_back({value < EnumRange ? value : ValueBeyond, name});
  }
  return values;
}

}  // namespace foundation
