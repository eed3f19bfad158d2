#include "foundation/EnumNames.h"
#include "foundation/Localization.h"
#include "savegame/Interfaces.h"

namespace savegame {

std::string LoadError::ReasonName() const { return std::string(foundation::EnumName(reason_)); }

MailText FitIntoMail(const std::string& text, const foundation::ILocalizationService& localization) {
  constexpr std::size_t longest = 2000;  // in bytes; some mail programs take no more
  if (text.size() <= longest) return {text, ""};
  std::size_t end = longest;
  while (end > 0 && (static_cast<unsigned char>(text[end]) & 0xC0) == 0x80) --end;  // don't cut a character in half
  return {text.substr(0, end) + "...\r\n\r\n" + localization.GetTranslation("ErrorTextSavegameInClipboard"), text};
}

}  // namespace savegame
