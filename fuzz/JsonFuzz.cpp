// What is accepted means the same to the library's own reader and survives writing.
#include <cstdint>
#include <cstdlib>

#include "foundation/json/JsonText.h"

using namespace savegame;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const std::string_view text(reinterpret_cast<const char*>(data), size);
  try {
    const Json json = ParseJson(text);
    if (json != Json::parse(text)) std::abort();
    const std::string written = ToText(json);
    if (ToText(ParseJson(written)) != written || ToText(ParseJson(ToIndentedText(json))) != written) std::abort();
  } catch (const JsonError&) {
  }
  return 0;
}
