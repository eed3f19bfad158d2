// The window of the game: shows its pictures, fills its input.
//
//   window.EveryDraw().Subscribe(disposer, [this] { Draw(window_.Size()); });  // in the order of subscribing, back to front
//
// While the window is made and for as long as it lives, OpenGL ES 3.0 works on the main thread.
#pragma once

#include <glm/vec2.hpp>
#include <map>
#include <stdexcept>
#include <string>

#include "engine/base/InputRouter.h"
#include "foundation/ContextParts.h"
#include "foundation/Subject.h"

union SDL_Event;
struct SDL_Window;

namespace engine {

struct WindowSettings {
  std::string Title;
  glm::ivec2 Size{0};      // nothing: upright, as high as the screen allows
  bool Offscreen = false;  // draws into memory, without a display
};

// There is no display, or none that can show the game. The text tells the player what to do.
struct WindowError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

class IClipboard {
 public:
  virtual ~IClipboard() = default;
  virtual void SetClipboard(const std::string& text) = 0;
};

// Lies over everything, as debug options do.
class IWindowOverlay {
 public:
  virtual ~IWindowOverlay() = default;
  virtual void Draw() = 0;
  // True uses the event up.
  virtual bool Handle(const SDL_Event& event) = 0;
};

class Window final : public foundation::Implements<IClipboard> {
 public:
  Window(const WindowSettings& settings, InputRouter& input, foundation::ILogger& logger);
  ~Window() override;
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  glm::ivec2 Size() const;  // in pixels
  const foundation::IObservable<foundation::Unit>& EveryDraw() const { return draw_; }
  std::string Clipboard() const;
  void SetClipboard(const std::string& text) override;

  // For the frame loop.
  void HandleEvents();
  void WaitForEvents();
  void Show();
  bool IsHidden() const { return hidden_; }
  bool IsClosed() const { return closed_; }
  // What Show would show, as a PNG file.
  std::string TakePicture();

  void SetOverlay(IWindowOverlay* overlay) { overlay_ = overlay; }
  SDL_Window* Handle() const { return window_; }

 private:
  void Handle(const SDL_Event& event);
  void HandleFinger(const SDL_Event& event);
  void Draw();

  InputRouter& input_;
  foundation::ILogger& logger_;
  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
  foundation::Subject<> draw_;
  IWindowOverlay* overlay_ = nullptr;
  std::map<std::int64_t, int> fingers_;  // the window system's names and ours
  bool hidden_ = false;
  bool closed_ = false;
};

}  // namespace engine
