#include "engine/ui/Interface.h"

#include <algorithm>

#include "engine/ui/Widgets.h"

namespace engine {
namespace {

constexpr glm::vec2 Reference{720, 1280};

// Makes an element of the template's kind.
template <class... Kinds>
Element* New(Interface& interface, const ElementTemplate& node) {
  Element* made = nullptr;
  ((Kinds::Made == node.What && (made = new Kinds(interface, node))) || ...);
  return made;
}

}  // namespace

Interface::Interface(const std::filesystem::path& assets, foundation::ILogger& logger)
    : logger_(logger), icons_(assets / "icons", logger), templates_(assets / "ui", icons_, logger) {}

Interface::~Interface() = default;

Element& Interface::MakeAny(std::string_view name, foundation::IDisposer& owner) {
  Element& made = Build(templates_.Get(name));
  owner.Add(made);
  return made;
}

// The placeholder ends with the element that it replaces.
Element& Interface::StandIn(Element& made, std::string_view name, ElementTemplate::Kind kind) {
  Element& standIn = Build(templates_.StandIn(name, kind, made.node_));
  made.Add(standIn);
  return standIn;
}

Element& Interface::Build(const ElementTemplate& node) {
  Element* const made = New<Element, Label, Image, Button, Toggle, Slider, ScrollList, Canvas>(*this, node);
  made->children_.reserve(node.Children.size());
  for (const ElementTemplate& child : node.Children) {
    Element& part = Build(child);
    made->Add(part);
    part.parent_ = made;
    made->children_.push_back(&part);
  }
  return *made;
}

void Interface::SetScreen(glm::vec2 pixels, const Rect& safeArea) {
  if (pixels.x <= 0 || pixels.y <= 0) return;  // a minimised window
  pixels_ = pixels;
  safeArea_.SetScreen(pixels, safeArea);
  // Tall screens get more units in height, wide ones more at the sides.
  const float height = Reference.y * std::max(1.f, AspectRatioHelper::HeightIncreaseFactor(pixels));
  scale_ = std::min(pixels.x / Reference.x, pixels.y / height);
  zoom_ = pixels.x > pixels.y ? std::max(1.f, pixels.y / Reference.x / scale_) : 1;
  const auto mark = [](const auto& self, Element& element) -> void {
    element.MarkLayout();
    for (Element* child : element.children_) self(self, *child);
  };
  for (Canvas* canvas : canvases_) mark(mark, *canvas);
}

Edges Interface::SafeEdges() const {
  return {safeArea_.LeftSafeAreaWidth() / scale_, safeArea_.TopSafeAreaHeight() / scale_, safeArea_.RightSafeAreaWidth() / scale_,
          safeArea_.BottomSafeAreaHeight() / scale_};
}

void Interface::SetTranslator(std::function<std::string(std::string_view)> translate) {
  translate_ = std::move(translate);
  Translate();
}

void Interface::Update(float seconds) {
  Layout();
  seconds_ += seconds;
  lastPress_.age += seconds;
  for (std::size_t i = 0; i < animated_.size(); ++i) {  // by index, because animations may be added meanwhile
    Element* element = animated_[i];
    if (!element) continue;
    bool more = false;
    logger_.Guard("An animation", [&] { more = element->Advance(seconds); });
    if (more || !animated_[i]) continue;
    element->animated_ = false;
    animated_[i] = nullptr;
  }
  std::erase(animated_, nullptr);
}

void Interface::Layout() {
  if (layingOut_) return;
  layingOut_ = true;
  const glm::vec2 size = Size();
  for (Canvas* canvas : canvases_)
    if (!canvas->parent_ && canvas->Visible()) logger_.Guard("A layout", [&] { canvas->PlaceOnScreen(size, zoom_); });
  layingOut_ = false;
}

// Followers are placed in the order of their Follow() calls, so a tutorial's arrow can point at a bubble over the map.
void Interface::PlaceFollowers() {
  if (placingFollowers_) return;
  Layout();
  placingFollowers_ = true;
  followers_.Publish();
  placingFollowers_ = false;
}

std::vector<Canvas*> Interface::Canvases() const {
  std::vector<Canvas*> order;
  for (Canvas* canvas : canvases_)
    if (canvas->IsApart() && canvas->IsShown()) order.push_back(canvas);
  std::stable_sort(order.begin(), order.end(),
                   [](const Canvas* a, const Canvas* b) { return std::pair(a->Layer(), a->Order()) < std::pair(b->Layer(), b->Order()); });
  return order;
}

void Interface::Draw() {
  if (!painter_) painter_ = std::make_unique<Painter>(icons_);
  painter_->Begin(pixels_, scale_);
  Draw(*painter_);
  painter_->End();
}

void Interface::Draw(Painter& painter) {
  PlaceFollowers();
  for (const Canvas* canvas : Canvases()) {
    const Painter::State before = painter.Now;
    if (canvas->Parent()) {
      const ScreenTransform around = canvas->Parent()->SpaceInside();
      painter.Now.ScreenTransform = {around.Origin * scale_, around.Axis * scale_};
    }
    canvas->Element::Draw(painter);
    painter.Now = before;
  }
}

Element* Interface::ElementAt(glm::vec2 units) {
  PlaceFollowers();
  const std::vector<Canvas*> order = Canvases();
  for (std::size_t i = order.size(); i-- > 0;) {
    Canvas& canvas = *order[i];
    if (Element* hit = canvas.Hit(canvas.Parent() ? canvas.Parent()->SpaceInside().Unmap(units) : units)) return hit;
  }
  return nullptr;
}

void Interface::ReportMissing(char32_t character, std::string_view text) {
  if (std::find(missing_.begin(), missing_.end(), character) != missing_.end()) return;
  missing_.push_back(character);
  logger_.Error("No font has the character U+{:04X} in '{}'", static_cast<std::uint32_t>(character), text);
}

}  // namespace engine
