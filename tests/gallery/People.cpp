// The people of a busy station as a player sees them on a phone, in pictures some seconds apart.
//
//   firehouse_people FOLDER SECONDS COUNT [X Z ZOOM WxH START]
//
// such as: firehouse_people /tmp/people 2 10 0 0 12 360x640 30
#include "city/CityView.h"
#include "city/FullCity.h"
#include "gallery/CityPictures.h"
#include "staff/LivingCity.h"

int main(int count, char** arguments) {
  const double apart = std::stod(arguments[2]);
  glm::ivec2 size{720, 1280};
  if (count > 7) std::sscanf(arguments[7], "%dx%d", &size.x, &size.y);

  staff::LivingCity city({16, {}}, 3);
  const city::CityView view(*city.Scene, city.Map);
  city::PutEverythingIn(*city.Scene, city.Models, city.Tables, city.Frames.Owner);
  const glm::vec3 target{count > 4 ? std::stof(arguments[4]) : 0, 0, count > 5 ? std::stof(arguments[5]) : 0};
  CityPictures pictures(city, size, target, count > 6 ? std::stof(arguments[6]) : 10);

  city.HasCalls = false;
  city.Live(count > 8 ? std::stod(arguments[8]) : 0);
  city.HasCalls = true;
  for (int i = 0; i < std::stoi(arguments[3]); ++i) {
    for (double passed = 0; passed < apart; passed += 0.1) {
      city.Live(std::min(0.1, apart - passed));
      city.Map.BeginPicture();
    }
    pictures.Write(arguments[1], i);
  }
  for (const std::string& message : city.Frames.Logger.Messages) fmt::print("{}\n", message);
}
