#include "foundation/Localization.h"

#include <gmock/gmock.h>

#include "ProjectFolder.h"
#include "foundation/Fakes.h"

namespace foundation {

using testing::ElementsAre;

TEST(Localization, KeepsASensibleTextWhenALanguageOrATermIsMissing) {
  FakeLogger logger;
  LocalizationService localization({ProjectFolder("/assets/terms")}, logger);
  localization.SetCurrentLanguageCode("fr");
  localization.SetCurrentLanguageCode("xx");
  EXPECT_EQ(localization.GetTranslation("Settings"), "Réglages");
  EXPECT_EQ(localization.GetTranslation("NoSuchTerm") + localization.GetTranslation("NoSuchTerm"), "NoSuchTermNoSuchTerm");
  EXPECT_THAT(logger.Messages, ElementsAre("There is no language xx", "There is no term NoSuchTerm"));
  EXPECT_EQ(localization.LanguageName("de"), "Deutsch");
}

TEST(Localization, FillsInValues) { EXPECT_EQ(ILocalizationService::Fill("{1} of {0}, {2}", {"ten", "one"}), "one of ten, {2}"); }

}  // namespace foundation
