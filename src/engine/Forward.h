// Forward declarations of this folder's types for other headers.
#pragma once

namespace engine {

class Button;
class Camera;
class Canvas;
class Crowd;
enum class Ease;
class Element;
class Interface;
class Models;
class SceneNode;
class Tweens;
class Window;

}  // namespace engine
