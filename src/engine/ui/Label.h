// A text that shrinks to fit into its box. engine/paint/RichText.h lists the marks that it understands.
//
//   price.SetText("1 265 <sprite name=\"Gem\">");
//   level.SetText(disposer, localization.ObserveText("LevelX", captain.Level()));  // always the latest text, until the owner ends
//   terms.OnLinkClicked().Subscribe(disposer, [](const std::string& link) { ... });
#pragma once

#include <memory>
#include <string>

#include "engine/ui/Element.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"

namespace engine {

class Label final : public Element {
 public:
  static constexpr ElementTemplate::Kind Made = ElementTemplate::Kind::Label;
  Label(Interface& interface, const ElementTemplate& node);
  void Dispose() override;

  const std::string& Text() const { return text_; }
  // Also ends the subscription to an earlier text.
  void SetText(std::string_view text);
  void SetText(foundation::IDisposer& owner, const foundation::IObservable<std::string>& text);
  void SetColor(Color color) { Change<Color>(&Style::Ink, color); }
  // The id of the <link> that was tapped, and of the one that a finger holds now, else empty.
  const foundation::IObservable<std::string>& OnLinkClicked() const { return linkClicked_; }
  const foundation::ReactiveProperty<std::string>& PressedLink() const { return pressedLink_; }

  // The lines of the text, as they are placed in the box.
  const TextLines& Lines() const;

 private:
  friend class Interface;
  bool IsEmpty() const override { return text_.empty() && Look().Width < 0 && Look().Grow == 0; }
  glm::vec2 MeasureInside(float room) override;
  void PlaceInside(const Rect& inside) override;
  void DrawInside(Painter& painter) const override;
  void Restyle() override;
  bool TakesTouch() const override;
  TextStyle StyleNow() const;
  const RichText& Rich();
  std::string LinkAt(glm::vec2 point) const;
  void Press(glm::vec2 point) { pressedLink_.Set(LinkAt(point)); }
  void Release() { pressedLink_.Set(""); }
  void Click(glm::vec2 point);
  void Show(std::string_view text);
  // Ends the subscription to the earlier text. Returns an owner for the next one, which ends with the given owner or the label.
  foundation::IDisposer& BeginText(foundation::IDisposer& owner);
  void EndText();

  std::string text_;
  TextStyle style_;  // the style of rich_
  std::unique_ptr<RichText> rich_;
  TextLines lines_;
  Rect inside_;
  foundation::Ref<foundation::Disposer> following_;
  foundation::Subject<std::string> linkClicked_;
  foundation::ReactiveProperty<std::string> pressedLink_;
};

}  // namespace engine
