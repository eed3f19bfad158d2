// A button in the city: a node with a collider, such as a sign or a call over a roof.
//
//   class CallView {
//    public:
//     CallView(engine::SceneNode& sign, foundation::IDisposer& disposer) : Button(sign, disposer) {}
//     engine::ReactiveButton3D Button;
//   };
//   view.Button.OnButtonClicked().Subscribe(disposer, [this] { Answer(); });
#pragma once

#include "engine/ui/Button.h"
#include "engine/world/SceneNode.h"

namespace engine {

class ReactiveButton3D final : public IButton {
 public:
  ReactiveButton3D(SceneNode& node, foundation::IDisposer& disposer) : node_(node) {
    node.Input().Clicks().Subscribe(disposer, [this] { (interactable_.Value() ? clicked_ : clickedDisabled_).Publish(); });
  }

  const foundation::IObservable<foundation::Unit>& OnButtonClicked() const override { return clicked_; }
  const foundation::IObservable<foundation::Unit>& OnButtonClickedNonInteractable() const override { return clickedDisabled_; }
  const foundation::ReactiveProperty<bool>& Interactable() const override { return interactable_; }
  void SetInteractable(bool interactable) override { interactable_.Set(interactable); }
  void SetVisible(bool visible) override { node_.SetActive(visible); }

 private:
  SceneNode& node_;
  foundation::Subject<> clicked_, clickedDisabled_;
  foundation::ReactiveProperty<bool> interactable_{true};
};

}  // namespace engine
