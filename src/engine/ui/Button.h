// Buttons and switches.
//
//   IButton& buy = row.Get<Button>("buy");
//   buy.OnButtonClicked().Subscribe(disposer, [this] { Buy(); });
//   canBuy.Subscribe(disposer, [&buy](bool can) { buy.SetInteractable(can); });
#pragma once

#include "engine/ui/Element.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"

namespace engine {

// Every button of the game, on a panel or in the city.
class IButton {
 public:
  virtual ~IButton() = default;
  virtual const foundation::IObservable<foundation::Unit>& OnButtonClicked() const = 0;
  // Publishes taps while the button isn't interactable.
  virtual const foundation::IObservable<foundation::Unit>& OnButtonClickedNonInteractable() const = 0;
  virtual const foundation::ReactiveProperty<bool>& Interactable() const = 0;
  virtual void SetInteractable(bool interactable) = 0;
  virtual void SetVisible(bool visible) = 0;
};

// Has the state "pressed" under a finger, and "disabled" while it isn't interactable.
class Button : public Element, public IButton {
 public:
  static constexpr ElementTemplate::Kind Made = ElementTemplate::Kind::Button;
  using Element::Element;
  const foundation::IObservable<foundation::Unit>& OnButtonClicked() const override { return clicked_; }
  const foundation::IObservable<foundation::Unit>& OnButtonClickedNonInteractable() const override { return clickedDisabled_; }
  const foundation::ReactiveProperty<bool>& Interactable() const override { return interactable_; }
  void SetInteractable(bool interactable) override;
  void SetVisible(bool visible) override { Element::SetVisible(visible); }

  // True while a finger holds the button, interactable or not. Scrolling ends a press.
  const foundation::ReactiveProperty<bool>& Pressed() const { return pressed_; }
  // Published in every frame while a finger holds the interactable button.
  const foundation::IObservable<foundation::Unit>& WhileButtonPressed() const { return whilePressed_; }
  // The sound that the template names; empty if there is none.
  std::string_view Sound() const { return Look().Sound; }

 protected:
  friend class Interface;
  virtual void Click();
  void SetPressed(bool pressed);
  bool Advance(float seconds) override;
  float Sink() const override { return sink_; }
  bool TakesTouch() const override { return !Look().Through; }

 private:
  foundation::Subject<> clicked_, clickedDisabled_, whilePressed_;
  foundation::ReactiveProperty<bool> interactable_{true}, pressed_{false};
  float sink_ = 0, speed_ = 0;  // 1 is pressed down
};

// A switch with the state "on".
class Toggle final : public Button {
 public:
  static constexpr ElementTemplate::Kind Made = ElementTemplate::Kind::Toggle;
  using Button::Button;
  const foundation::ReactiveProperty<bool>& IsOn() const { return on_; }
  void SetIsOn(bool on);

 private:
  void Click() override;
  foundation::ReactiveProperty<bool> on_{false};
};

}  // namespace engine
