// Everything flat on the screen: panels, buttons, texts, bubbles.
//
//   Interface interface(assets, logger);
//   Element& panel = interface.Make("settings_panel", disposer);       // as written in assets/ui/*.ui
//   panel.Get<Label>("title").SetText("Settings");
//   panel.Get<Button>("close").OnButtonClicked().Subscribe(disposer, [&panel] { panel.SetVisible(false); });
//
// The frame loop calls Update and Draw, the window hands over the player's fingers. Only Draw needs a window.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Input.h"
#include "engine/base/SafeArea.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollList.h"
#include "foundation/Subject.h"

namespace engine {

class Interface final : public IInputReceiver {
 public:
  // Reads assets/ui and assets/icons.
  Interface(const std::filesystem::path& assets, foundation::ILogger& logger);
  ~Interface() override;

  // A copy of a template. A canvas is on the screen at once, everything else when it gets a parent.
  // If the template is of another kind, the log says so and a placeholder stands in.
  template <class Kind = Element>
  Kind& Make(std::string_view name, foundation::IDisposer& owner) {
    Element& made = MakeAny(name, owner);
    if (Kind* fitting = dynamic_cast<Kind*>(&made)) return *fitting;
    return static_cast<Kind&>(StandIn(made, name, Kind::Made));
  }
  // The same, as the last child of the parent.
  template <class Kind = Element>
  Kind& Make(std::string_view name, foundation::IDisposer& owner, Element& parent) {
    Kind& made = Make<Kind>(name, owner);
    made.SetParent(&parent);
    return made;
  }

  // The size of the window in pixels and what of it no notch covers, y upwards.
  void SetScreen(glm::vec2 pixels, const Rect& safeArea);
  SafeAreaHelper& SafeArea() { return safeArea_; }
  // In units: 720 wide on a phone, wider on a tablet, and never lower than 1280.
  glm::vec2 Size() const { return pixels_ / scale_; }
  float Scale() const { return scale_; }  // pixels for one unit
  glm::vec2 ToUnits(glm::vec2 pixels) const { return pixels / scale_; }

  // Makes texts of the terms in the templates, at once and whenever the language has changed.
  void SetTranslator(std::function<std::string(std::string_view term)> translate);
  void Translate() { languageChanged_.Publish(); }

  // Happens by itself before anything is drawn, touched or asked for its place.
  void Layout();
  void Update(float seconds);  // of the player's time, paused or not
  void Draw();
  void Draw(Painter& painter);  // only collects

  bool HandlePointer(const PointerEvent& event) override;
  bool HandleScroll(const ScrollEvent& event) override;
  // Every tap that a button accepts, after the button has told its own listeners: the sound that its template names, or nothing.
  const foundation::IObservable<std::string_view>& OnButtonSound() const { return buttonSound_; }
  // What is on the screen, from back to front.
  std::vector<Canvas*> Canvases() const;
  // What a finger at this place of the screen would touch.
  Element* ElementAt(glm::vec2 units);

  const engine::Icons& Icons() const { return icons_; }
  void AddIcon(const std::string& name, std::function<Bitmap(int pixels)> paint) { icons_.Add(name, std::move(paint)); }
  engine::Templates& Templates() { return templates_; }
  foundation::ILogger& Logger() { return logger_; }

 private:
  friend class Element;
  friend class Canvas;
  friend class Label;
  struct Finger {
    int number = 0;
    foundation::Ref<Element> touched;
    foundation::Ref<Button> pressed;
    std::vector<foundation::Ref<ScrollList>> caught;  // every list below it stands still
    foundation::Ref<ScrollList> dragged;
    glm::vec2 start{0}, last{0};
    bool clicks = true;  // until it has moved too far
  };

  Element& MakeAny(std::string_view name, foundation::IDisposer& owner);
  Element& StandIn(Element& made, std::string_view name, ElementTemplate::Kind kind);
  Element& Build(const ElementTemplate& node);
  void PlaceFollowers();    // and everything else, before anything is drawn or touched
  Edges SafeEdges() const;  // in units
  void ReportMissing(char32_t character, std::string_view text);
  bool EndsDoubleTap(glm::vec2 place, Canvas* canvas, Button* button);
  void Press(int number, glm::vec2 place);
  void Move(Finger& finger, glm::vec2 place);
  void Release(Finger& finger, bool lifted);
  bool StillMeans(const Finger& finger, const Element& button);

  foundation::ILogger& logger_;
  engine::Icons icons_;
  engine::Templates templates_;
  SafeAreaHelper safeArea_;
  glm::vec2 pixels_{720, 1280};
  float scale_ = 1;
  bool layingOut_ = false, placingFollowers_ = false;
  std::function<std::string(std::string_view)> translate_;
  foundation::Subject<> languageChanged_;
  foundation::Subject<std::string_view> buttonSound_;
  foundation::Subject<> followers_;
  std::vector<Canvas*> canvases_;   // in order of making
  std::vector<Element*> animated_;  // null where one has ended
  std::vector<char32_t> missing_;   // characters that were reported
  std::vector<Finger> fingers_;     // those that hold something
  struct {
    glm::vec2 place{0};
    float age = 1;  // seconds
    foundation::Ref<engine::Canvas> canvas;
    foundation::Ref<Button> button;
  } lastPress_;
  std::unique_ptr<Painter> painter_;
};

}  // namespace engine
