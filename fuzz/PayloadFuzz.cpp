// The input is the payload before Base64: there the fuzzer finds more than in the text.
#include <cstdint>
#include <cstdlib>
#include <stdexcept>

#include "foundation/json/Base64.h"
#include "foundation/json/GzipCompression.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const std::string bytes(reinterpret_cast<const char*>(data), size);
  if (foundation::Decompress(foundation::Compress(bytes)) != bytes) std::abort();
  for (const std::string& payload : {foundation::ToBase64(bytes), bytes}) {
    try {
      foundation::Decompress(payload);
    } catch (const std::invalid_argument&) {
    }
  }
  return 0;
}
