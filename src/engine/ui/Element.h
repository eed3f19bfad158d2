// A part of the interface: a box with others inside. Templates say where it stands and how it looks, code what it shows.
//
//   Element& row = interface.Make("captain_row", disposer);  // ends with its owner, and its parts with it
//   row.SetParent(&list);
//   row.Get<Label>("name").SetText("Ada");
//   row.SetState("locked", true);                            // the template knows what that looks like
//
// An ended element isn't drawn or touched any more; what others put into it lives on without a parent.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/ui/Templates.h"
#include "foundation/Ref.h"

namespace engine {

class Canvas;
class Interface;

class Element : public foundation::Disposer {
 public:
  static constexpr ElementTemplate::Kind Made = ElementTemplate::Kind::Box;  // by templates of this kind
  Element(Interface& interface, const ElementTemplate& node);
  void Dispose() override;

  const std::string& Name() const;
  // The nearest one of that name inside. If there is none or it is of another kind, the log says so and a placeholder stands in.
  template <class Kind = Element>
  Kind& Get(std::string_view name) {
    Element* found = Find(name);
    if (Kind* fitting = dynamic_cast<Kind*>(found)) return *fitting;
    return static_cast<Kind&>(StandIn(name, Kind::Made));
  }
  Element* Find(std::string_view name);

  Element* Parent() const { return parent_; }
  const std::vector<Element*>& Children() const { return children_; }
  // Becomes the last child; null takes it off the screen, and so does a parent that has ended. Its owner stays who it was.
  void SetParent(Element* parent);
  int Index() const;
  void SetIndex(int index);  // among its siblings; one that is too large means the end

  // An invisible element takes no room.
  bool Visible() const { return visible_.value_or(!look_->Hidden); }
  void SetVisible(bool visible);
  // It and everything around it is visible, up to the screen.
  bool IsShown() const;
  // States reach everything inside. Templates react with words such as locked:grey.
  void SetState(std::string_view state, bool on);
  bool HasState(std::string_view state) const;

  // These move what is seen and touched, and nothing around it. Tweens may set them in every frame.
  float Alpha() const { return alpha_; }  // of the whole, as one picture
  void SetAlpha(float alpha) { alpha_ = alpha; }
  float Scale() const { return scale_; }
  void SetScale(float scale) { scale_ = scale; }
  float Rotation() const { return rotation_; }  // in degrees, clockwise
  void SetRotation(float degrees) { rotation_ = degrees; }
  glm::vec2 Offset() const { return offset_; }
  void SetOffset(glm::vec2 offset) { offset_ = offset; }

  // From now on it stands where the function says, in units of the screen. It hides while there is no such place, and when the
  // owner has ended. The place in its box that lands there is the template's at=, else the middle.
  // The function is asked when everything has moved, right before the picture, so nothing trembles behind what it follows.
  void Follow(foundation::IDisposer& owner, std::function<std::optional<glm::vec2>()> place);

  // Where the layout put it in its parent, and where it is on the screen with everything that moved it.
  Rect Frame() const;
  Rect ScreenFrame() const;

  // For what only the game knows; all else belongs into the template.
  void SetFill(const Fill& fill) { Change<Fill>(&Style::Fill, fill); }
  void SetWidth(float width) { Change<float>(&Style::Width, width); }
  void SetHeight(float height) { Change<float>(&Style::Height, height); }

  const Style& Look() const { return *look_; }
  // The canvas that it is drawn on, itself included; null while it isn't on the screen.
  Canvas* FindCanvas();

 protected:
  friend class Interface;
  friend class Canvas;
  friend class ScrollList;
  friend class Slider;

  // What stands inside, at most `room` wide if it can. Without limit, the room is infinite.
  virtual glm::vec2 MeasureInside(float room);
  // Places what is inside; the box has its size. Whatever others may hear of has to wait until the layout is over.
  virtual void PlaceInside(const Rect& inside);
  // Everything between the background and the children.
  virtual void DrawInside(Painter&) const {}
  virtual void DrawChildren(Painter& painter) const;
  // Called when the look has changed.
  virtual void Restyle() {}
  // One step of an animation; false when it has come to rest.
  virtual bool Advance(float seconds);
  virtual glm::vec2 InsideOffset() const { return {0, 0}; }
  virtual bool ClipsInside() const { return false; }
  virtual bool TakesTouch() const { return !look_->Through && (look_->Solid || look_->Fill.IsVisible()); }
  // An image without a picture and a label without a text leave no gap.
  virtual bool IsEmpty() const { return false; }
  virtual float Sink() const { return 0; }  // 1 for a button that is pressed down

  glm::vec2 Measure(float offered);
  void Place(const Rect& frame);
  void Draw(Painter& painter) const;
  void Enter(ScreenTransform& space) const;  // from the parent's space to its own
  // The topmost one at a point of the parent's space.
  Element* Hit(glm::vec2 point);
  ScreenTransform SpaceInside() const;   // of the children, on the screen
  ScreenTransform SpaceOutside() const;  // its own, on the screen

  void StandAt(std::optional<glm::vec2> place);
  void CatchUp() const;  // with what it follows
  void MarkLayout();
  void MarkAround();  // when it begins or ends to take room
  void Animate();
  // What code changes about the look holds in every state.
  template <class T>
  void Change(T Style::*field, const T& value);
  Rect Inside(glm::vec2 size) const;
  glm::vec2 FrameSize() const { return {frame_.Width, frame_.Height}; }

  Interface& interface_;
  const ElementTemplate& node_;

 private:
  template <class T>
  struct Value {
    T Style::*field;
    T value;
  };
  struct Own {
    Style style;
    std::vector<std::variant<Value<float>, Value<Color>, Value<Fill>, Value<int>>> values;
  };
  struct Measured {
    float offered = -1;
    glm::vec2 size{0};
  };

  Element& StandIn(std::string_view name, ElementTemplate::Kind kind);
  void Inherit(States around);
  void RefreshLook();
  void ShareWidth(float room);
  void PlaceRow(const Rect& inside);
  void PlaceColumn(const Rect& inside);
  void PlaceGrid(const Rect& inside);
  void PlaceStack(const Rect& inside);
  bool TakesRoom() const { return Visible() && !IsEmpty(); }
  bool GivesWay() const;
  void DrawBackground(Painter& painter) const;

  Element* parent_ = nullptr;
  std::vector<Element*> children_;
  const Style* look_;
  std::unique_ptr<Own> own_;
  States states_ = 0, around_ = 0;
  std::optional<bool> visible_;
  bool dirty_ = true, animated_ = false, rigid_ = false, lost_ = false;
  Rect frame_;
  float share_ = 0;  // of a row's width, while it is laid out
  Measured measured_[2];
  float alpha_ = 1, scale_ = 1, rotation_ = 0;
  glm::vec2 offset_{0}, glide_{0};
  foundation::Ref<foundation::Disposer> followsPlace_;
};

}  // namespace engine
