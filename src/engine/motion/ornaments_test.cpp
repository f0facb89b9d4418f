/*
 * Checks how many pictures a second are drawn when SDL's dummy video driver is used: 30 while only
 * the tweens move things, 60 while the test itself changes something in every frame. The scene is
 * built once, with three ping-pong tweens that keep going through all the runs, so each
 * expectation also depends on the one before having settled.
 */
#include <algorithm>
#include <string>

#include "engine/draw/drawing_test.h"
#include "engine/motion/tween.h"

namespace eng {
namespace {

struct PictureCount : Painter::Witness {
  int all = 0;
  void begin() override { ++all; }
  void drawn(const Stage::Item&, const Painter&) override {}
};

TEST_F(Drawing, AWindowWithoutACardSparesPicturesWhileOnlyOrnamentsMove) {
  // SDL reads this when its video starts, so it has to be set before the window opens.
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  Object& cloud = box({1, 0, 0, 1}, *screen, {0, 0, 80, 80}).object();
  MoveTween& drift = cloud.add<MoveTween>();
  drift.to = {100, 0, 0};
  drift.duration = 2;
  drift.style = ComponentTween::PingPong;
  Object& reel = object("Reel", *screen, {300, 0, 80, 80});
  Object& symbol = box({0, 0, 1, 1}, reel, {0, 0, 80, 80}).object();
  ScaleTween& beat = symbol.add<ScaleTween>();
  beat.to = {1.1f, 1.1f, 1};
  beat.duration = 0.7f;
  beat.style = ComponentTween::PingPong;
  box({0, 1, 0, 1}, cloud, {0, 0, 20, 20});
  Label& number = label("0", *screen, {0, 100, 200, 50});
  ColorTween& glow = number.object().add<ColorTween>();
  glow.to = {1, 1, 0, 1};
  glow.duration = 0.5f;
  glow.style = ComponentTween::PingPong;
  Object& window = object("Window", *screen, {0, 0, 200, 200});
  box({1, 1, 1, 1}, window, {0, 0, 200, 200});
  openWindow("Test", {640, 360});
  PictureCount shown;
  Painter::witness = &shown;
  const auto inASecond = [&](Callback<void(int)> play) {  // once it has gone on for two
    for (int frame = 0; frame < 180; ++frame) {
      // The first 120 frames let the rate settle; only the last 60, one second, are counted.
      if (frame == 120) shown.all = 0;
      play(frame);
      Loop::frame(1 / 60.);
    }
    return shown.all;
  };
  EXPECT_EQ(inASecond([](int) {}), 30);
  EXPECT_EQ(inASecond([&](int i) { reel.setPos({300, float(i)}); }), 60);
  EXPECT_EQ(inASecond([&](int i) { symbol.setPos({0, float(i)}); }), 60);
  EXPECT_EQ(inASecond([&](int i) { cloud.setScale({1, 1 + float(i) / 200, 1}); }), 60);
  EXPECT_EQ(inASecond([&](int i) { number.text = std::to_string(i); }), 60);
  EXPECT_EQ(inASecond([&](int i) { symbol.get<Image>()->fill = float(i) / 200; }), 60);
  // The scale grows from 0.4 at frame 120 to 1 at frame 150 and then rests, yet nearly every frame
  // of that second must be drawn.
  EXPECT_GE(inASecond([&](int i) { window.setScale({float(std::clamp(i, 120, 150) - 100) / 50, 1, 1}); }), 59);
  // i / 60 changes only once within the counted second, at frame 120, so just a few pictures may
  // come on top of the 30.
  const int withACountdown = inASecond([&](int i) { number.text = std::to_string(i / 60); });
  EXPECT_GT(withACountdown, 30);
  EXPECT_LT(withACountdown, 38);
  EXPECT_EQ(inASecond([](int) {}), 30);
  // The witness is a local of this test and must not stay registered after it.
  Painter::witness = nullptr;
  closeWindow();
}

}  // namespace
}  // namespace eng
