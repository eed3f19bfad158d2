// Writes the fuzzers' first inputs, most of them made from the tests' savegames: seeds FIXTURES CORPUS
#include <filesystem>

#include "engine/base/Files.h"
#include "foundation/json/Base64.h"
#include "foundation/json/GzipCompression.h"
#include "foundation/json/JsonText.h"

namespace fs = std::filesystem;

constexpr const char* Answer =
    R"({"newLastSyncTime": "2026-01-02T10:00:00+02:00", "items": [{"id": "city-1", "version": 1, "clientVersionRange": ">=1.0 <2.0.0 || *",)"
    R"("deletedAt": null, "content": {"groupName": "EventCities", "announcedAt": "2026-01-01T08:00:00Z", "startAt": "2026-01-08T08:00:00Z",)"
    R"("endAt": "2026-01-15T08:00:00.5Z", "appearance": {"Theme": 1}}}, {"id": "b", "deletedAt": "2026-01-01T08:00:00Z"}]})";

int main(int count, char** arguments) {
  if (count != 3) return 1;
  const fs::path corpus = arguments[2];
  for (const char* name : {"Json", "Payload", "Migrations", "Answers"}) fs::create_directories(corpus / name);
  engine::WriteFile(corpus / "Answers" / "0", Answer);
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
