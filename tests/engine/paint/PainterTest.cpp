#include "engine/paint/Painter.h"

#include <GLES3/gl3.h>
#include <gtest/gtest.h>

#include "ProjectFolder.h"
#include "engine/TestWindow.h"
#include "foundation/Fakes.h"

namespace engine {

constexpr Color White = Color::Hex(0xffffff), Black = Color::Hex(0x000000), Green = Color::Hex(0x00ff00), Red = Color::Hex(0xff0000);

class PainterTest : public testing::Test {
 protected:
  PainterTest() { painter_.Begin({600, 600}, 1); }
  void End() {
    const DriverAtWork driver;
    painter_.End();
  }
  // The colour of a pixel after End, as 0xrrggbb.
  static int At(int x, int y) {
    std::uint8_t pixel[4];
    glReadPixels(x, 599 - y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
    return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
  }

  foundation::FakeLogger logger_;
  InputRouter input_{logger_};
  const std::unique_ptr<Window> window_ = MakeTestWindow({600, 600}, input_, logger_);
  Icons icons_{ProjectFolder("/assets/icons"), logger_};
  Painter painter_{icons_};
};

TEST_F(PainterTest, LaterThingsCoverEarlierOnes) {
  painter_.Box({0, 0, 600, 600}, 0, Green);
  painter_.Box({0, 0, 600, 600}, 0, Black.WithAlpha(0.5f));  // the shade behind a panel, of which most is hidden
  painter_.Box({100, 100, 400, 400}, 30, White);
  painter_.Box({150, 150, 300, 300}, 0, Red);
  painter_.Box({200, 200, 200, 200}, 0, {Black, White});
  End();
  EXPECT_NEAR(At(50, 50), 0x007f00, 0x100);
  EXPECT_NEAR(At(101, 101), 0x007f00, 0x100) << "the box has round corners";
  EXPECT_EQ(At(120, 300), 0xffffff);
  EXPECT_EQ(At(160, 300), 0xff0000);
  EXPECT_NEAR(At(300, 250) & 0xff, 64, 2);
  EXPECT_NEAR(At(300, 350) & 0xff, 191, 2);
}

TEST_F(PainterTest, GradientsMayHaveManyColours) {
  const struct {
    Gradient Over;
    glm::ivec2 Place;
    int Wanted;
  } cases[] = {
      {{GradientShape::Across, GradientMix::Override, {{Black, 0}, {Red, 0.5f}, {Green, 1}}}, {300, 100}, 0xff0000},
      {{GradientShape::Across, GradientMix::Override, {{Black, 0}, {Red, 0.5f}, {Green, 1}}, 0.25f}, {450, 100}, 0xff0000},
      {{GradientShape::Down, GradientMix::Override, {{Black, 0}, {Red, 0.75f}, {Green, 1}}, 0, 2}, {100, 450}, 0xd40000},
      {{GradientShape::Rising, GradientMix::Override, {{Black, 0}, {Red, 0.5f}, {Green, 1}}}, {150, 150}, 0xff0000},
      {{GradientShape::Radial, GradientMix::Override, {{Green, 0}, {Red, 0.5f}, {Black, 1}}}, {300, 450}, 0xff0000},
      {{GradientShape::Diamond, GradientMix::Multiply, {{Green, 0}, {Black, 1}}}, {300, 300}, 0x00ff00},
      {{GradientShape::Radial, GradientMix::Add, {{Green, 0}, {Green, 1}}}, {300, 300}, 0xffff00},
  };
  for (const auto& [over, place, wanted] : cases) {
    painter_.Begin({600, 600}, 1);
    painter_.Box({0, 0, 600, 600}, 20, over.Mix == GradientMix::Add ? Red : White, over);
    End();
    const int found = At(place.x, place.y);
    for (const int channel : {16, 8, 0})
      EXPECT_NEAR(found >> channel & 0xff, wanted >> channel & 0xff, 4) << std::hex << found << " instead of " << wanted;
  }
}

TEST_F(PainterTest, AGroupIsFadedAsAWhole) {
  painter_.Box({0, 0, 600, 600}, 0, Green);
  painter_.BeginGroup({100, 100, 400, 400});
  painter_.Box({100, 100, 400, 400}, 0, Black);
  painter_.Box({200, 200, 200, 200}, 0, White);
  painter_.BeginGroup({300, 300, 50, 50});
  painter_.Box({300, 300, 50, 50}, 0, Red);
  painter_.EndGroup(0.5f);
  painter_.EndGroup(0.5f);
  End();
  EXPECT_NEAR(At(150, 150), 0x007f00, 0x100);
  EXPECT_NEAR(At(250, 250) >> 16, 0x7f, 1) << "half white over green, nothing of the black between";
  EXPECT_EQ(At(250, 250) >> 8 & 0xff, 0xff);
  EXPECT_NEAR(At(325, 325) & 0xff, 0x3f, 2);
  EXPECT_EQ(At(50, 50), 0x00ff00);
}

TEST_F(PainterTest, ASilhouetteHasOneColour) {
  painter_.Box({0, 0, 600, 600}, 0, Black);
  painter_.Icon(icons_.Find("Gem"), {0, 0, 600, 600}, Red, IconColors::Flat);
  End();
  for (int x = 0; x < 600; x += 20) EXPECT_EQ(At(x, 300) & 0xffff, 0) << "a red silhouette has neither green nor blue";
}

TEST_F(PainterTest, ThereIsAlwaysRoomForOneMoreIcon) {
  const int gem = icons_.Find("Gem");
  painter_.Icon(gem, {0, 0, 400, 400});
  End();
  const int before = At(200, 200);
  painter_.Begin({600, 600}, 1);
  for (int size = 400; size > 40; size -= 4) painter_.Icon(gem, {0, 0, static_cast<float>(size), static_cast<float>(size)});
  painter_.Box({0, 0, 600, 600}, 0, Black);
  painter_.Icon(gem, {0, 0, 400, 400});
  End();
  EXPECT_EQ(At(200, 200), before);
  EXPECT_EQ(At(599, 599), 0x000000);
}

}  // namespace engine
