// Checks every template of assets/ui in every language, also new ones.
#include <gtest/gtest.h>

#include <set>

#include "ProjectFolder.h"
#include "foundation/Disposer.h"
#include "foundation/Fakes.h"
#include "panels/EveryLanguage.h"

namespace panels {
namespace {

class TemplatesTest : public testing::Test {
 protected:
  TemplatesTest() {
    // Sample values in place of those that code fills in.
    interface_.SetTranslator([this](std::string_view term) {
      return foundation::ILocalizationService::Fill(localization_.GetTranslation(term), {"1 234", "1 234", "1 234", "1 234"});
    });
    localization_.CurrentLanguageCode().Subscribe(owner_, [this] { interface_.Translate(); });
  }
  ~TemplatesTest() override {
    owner_.Dispose();
    foundation::FreeEnded();
  }

  // Also checks elements that are hidden at first, one after the other.
  void Check(engine::Element& canvas, engine::Element& element) {
    const bool hidden = !element.Visible();
    if (hidden) element.SetVisible(true);
    if (hidden || &element == &canvas)
      for (std::string& problem : FindProblemsInEveryLanguage(canvas, localization_, true)) problems_.insert(std::move(problem));
    for (engine::Element* child : element.Children()) Check(canvas, *child);
    if (hidden) element.SetVisible(false);
  }

  foundation::FakeLogger logger_;
  foundation::LocalizationService localization_{{ProjectFolder("/assets/terms")}, logger_};
  engine::Interface interface_{ProjectFolder("/assets"), logger_};
  foundation::Disposer owner_;
  std::set<std::string> problems_;
};

TEST_F(TemplatesTest, CanBeReadInEveryLanguage) {
  for (const std::string& name : interface_.Templates().Names()) {
    foundation::Disposer page;
    engine::Element* made = &interface_.Make(name, page);
    if (!dynamic_cast<engine::Canvas*>(made)) {  // a part of panels
      engine::Element& panel = interface_.Make("panel", page);
      made->SetParent(&panel.Get("content"));
      made = &panel;
    }
    for (const glm::vec2 screen : {glm::vec2(720, 1280), glm::vec2(1280, 720)}) {
      interface_.SetScreen(screen, {0, 0, screen.x, screen.y});
      Check(*made, *made);
    }
    problems_.insert(logger_.Messages.begin(), logger_.Messages.end());
    for (const std::string& problem : std::exchange(problems_, {})) ADD_FAILURE() << name << ": " << problem;
    logger_.Messages.clear();
  }
}

}  // namespace
}  // namespace panels
