// Icons made of a few shapes, crisp at every size. assets/icons/README.md explains the files.
//
//   Icons icons(assets / "icons", logger);
//   const Bitmap gem = icons.Draw(icons.Find("Gem"), 48);
#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/paint/Fonts.h"
#include "foundation/Logger.h"

namespace engine {

class Icons {
 public:
  // Reads every .txt file of the folder. Invalid lines are logged and left out.
  Icons(const std::filesystem::path& folder, foundation::ILogger& logger);

  static constexpr int Missing = 0;  // a white question mark on pink
  int Find(std::string_view name) const;
  const std::string& Name(int icon) const { return icons_[static_cast<std::size_t>(icon)].name; }
  int Count() const { return static_cast<int>(icons_.size()); }

  // Adds an icon without shapes: the function paints it, once for each size that is in use.
  void Add(const std::string& name, std::function<Bitmap(int pixels)> paint);

  Bitmap Draw(int icon, int pixels) const;

 private:
  struct Point {
    float x, y;
    char tag;  // FreeType's: on the line, or a control point of second or third order
  };
  struct Layer {
    Color top, bottom;
    float line = 0;  // width of the stroke, 0 for none
    bool filled = true;
    bool glows = false;  // the colours run from the middle outwards
    std::vector<Point> points;
    std::vector<short> ends;
    std::vector<bool> closed;
  };
  struct Icon {
    std::string name;
    std::vector<Layer> layers;
    std::function<Bitmap(int)> paint = nullptr;  // used instead of the layers
  };
  void Read(const std::string& file, std::string_view text, foundation::ILogger& logger);
  static std::string ReadLayer(std::string_view line, Layer& layer);  // returns the invalid word, or an empty text

  std::vector<Icon> icons_;
  std::unordered_map<std::string, int> numbers_;
};

}  // namespace engine
