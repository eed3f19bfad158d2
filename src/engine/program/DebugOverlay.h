// The developer options, shown over the game in debug builds. F1 shows and hides them.
//
//   class TimePage final : public Implements<IDebugPage> {
//     std::string Name() const override { return "Time"; }
//     void Draw() override { ImGui::SliderFloat("Time scale", &scale_, 0, 10); }
//   };
//   context.Bind<TimePage>();
#pragma once

#include <string>

#include "engine/program/Window.h"
#include "foundation/ContextParts.h"

namespace engine {

class IDebugPage {
 public:
  virtual ~IDebugPage() = default;
  virtual std::string Name() const = 0;
  // Called in every frame in which the page is open. Draws with Dear ImGui.
  virtual void Draw() = 0;
  // Called in every frame, for what is visible even if the page is closed.
  virtual void DrawOverGame() {}
};

class DebugOverlay final : public IWindowOverlay {
 public:
  DebugOverlay(Window& window, foundation::All<IDebugPage> pages, foundation::ILogger& logger);
  ~DebugOverlay() override;

  void Draw() override;
  bool Handle(const SDL_Event& event) override;

 private:
  void DrawPages();

  Window& window_;
  const foundation::All<IDebugPage> pages_;
  foundation::ILogger& logger_;
  bool visible_ = false;
};

}  // namespace engine
