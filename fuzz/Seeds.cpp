// Writes the fuzzers' first inputs, made from the tests' savegames: seeds FIXTURES CORPUS
#include <filesystem>

#include "engine/base/Files.h"
#include "foundation/json/Base64.h"
#include "foundation/json/GzipCompression.h"
#include "foundation/json/JsonText.h"

namespace fs = std::filesystem;

int main(int count, char** arguments) {
  if (count != 3) return 1;
  const fs::path corpus = arguments[2];
  for (const char* name : {"Json", "Payload", "Migrations"}) fs::create_directories(corpus / name);
  int number = 0;
  const auto write = [&](const foundation::Json& savegame) {
    const std::string text = foundation::ToText(savegame);
    const std::string name = std::to_string(number++);
    engine::WriteFile(corpus / "Json" / name, text);
    engine::WriteFile(corpus / "Migrations" / name, text);
    engine::WriteFile(corpus / "Payload" / name, foundation::FromBase64(foundation::Compress(text)));
  };
  for (const fs::directory_entry& file : fs::directory_iterator(arguments[1])) {
    const foundation::Json fixture = foundation::ParseJson(engine::ReadFile(file.path()).value());
    if (fixture.is_object()) {
      write(fixture);
      continue;
    }
    const int version = std::stoi(file.path().stem());
    for (const foundation::Json& example : fixture) write({{"Version", version - 1}, {"Data", example.at("Before")}});
  }
}
