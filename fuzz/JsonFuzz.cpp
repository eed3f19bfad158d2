// Accepted JSON must mean the same to the library's own parser, and must survive writing.
#include <cstdint>
#include <cstdlib>

#include "foundation/json/JsonText.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const std::string_view text(reinterpret_cast<const char*>(data), size);
  try {
    const foundation::Json json = foundation::ParseJson(text);
    if (json != foundation::Json::parse(text)) std::abort();
    const std::string written = foundation::ToText(json);
    if (foundation::ToText(foundation::ParseJson(written)) != written ||
        foundation::ToText(foundation::ParseJson(foundation::ToIndentedText(json))) != written)
      std::abort();
  } catch (const foundation::JsonError&) {
  }
  return 0;
}
