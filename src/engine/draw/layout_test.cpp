/*
 * Checks the layout step through whole frames: objects are made, Loop::frame() runs, and then
 * sizes and positions are compared. Screens are tried with several shapes of window and camera
 * heights, grids with fixed cells and with the sizes their children wish for. The world is cleared
 * after each test, so that no camera or grid is left to take part in the next.
 */
#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/draw/camera.h"
#include "engine/draw/widget.h"
#include "engine/service/device.h"

namespace eng {
namespace {

// The first four values after the name go in; `size` and `scale` are what the screen's object must
// have after a frame.
struct ScreenCase {
  const char* name;
  Vec2 device;
  float camera, height, minWidth;
  Vec2 size;
  float scale;
};
struct ScreenLayout : testing::TestWithParam<ScreenCase> {
  void TearDown() override { world::clear(); }
};

TEST_P(ScreenLayout, FillsTheView) {
  const ScreenCase& c = GetParam();
  device().screen = c.device;
  Camera& camera = world::make("Camera").add<Camera>();
  camera.height = c.camera;
  Object& o = world::make("Screen");
  Screen& screen = o.add<Screen>();
  screen.height = c.height;
  screen.minWidth = c.minWidth;
  Loop::frame(0.02);
  EXPECT_NEAR(o.size().x, c.size.x, 0.01);
  EXPECT_NEAR(o.size().y, c.size.y, 0.01);
  EXPECT_NEAR(o.scale().x, c.scale, 0.0001);
  // Whatever its units, size times scale has to reach the right edge of the window.
  EXPECT_NEAR(camera.toPixels(o.corners()[2]).x, c.device.x, 0.01);
}

// OwnUnits has a view 7.2 high for 720 units, hence the scale 0.01. In Narrow the least width
// decides instead of the height.
INSTANTIATE_TEST_SUITE_P(, ScreenLayout,
                         testing::Values(ScreenCase{"EqualHeights", {1280, 640}, 640, 640, 0, {1280, 640}, 1},
                                         ScreenCase{"OwnUnits", {1280, 720}, 7.2f, 720, 0, {1280, 720}, 0.01f},
                                         ScreenCase{"Narrow", {800, 800}, 640, 640, 960, {960, 960}, 0.66667f}),
                         [](const auto& info) { return info.param.name; });

struct Grids : testing::Test {
  void TearDown() override { world::clear(); }
  Object& child(Object& parent, Vec2 size) {
    Object& o = world::make("Child", parent);
    o.setSize(size);
    return o;
  }
};

TEST_F(Grids, PlaceRowsFromTheUpperLeftCorner) {
  Object& o = world::make("Grid");
  o.setSize({100, 50});
  o.setPivot({0, 1});
  Grid& g = o.add<Grid>();
  g.cell = {40, 20};
  g.gap = {10, 5};
  g.columns = 2;
  std::vector<Object*> all;
  for (int i = 0; i < 5; ++i) all.push_back(&child(o, {10, 10}));
  all[1]->setActive(false);
  Loop::frame(0.02);
  // The pivot puts the origin in the upper left corner, and children lie with their middle in the
  // cell. The inactive one takes no cell, so all[2] is second in its row at 40 + 10 + 20 = 70.
  // all[3] starts the next row at -(20 + 5 + 10) = -35.
  EXPECT_EQ(all[0]->pos(), (Vec3{20, -10}));
  EXPECT_EQ(all[2]->pos(), (Vec3{70, -10}));
  EXPECT_EQ(all[3]->pos(), (Vec3{20, -35}));
  EXPECT_EQ(all[3]->size(), (Vec2{40, 20}));
  EXPECT_EQ(o.size(), (Vec2{100, 50}));

  all[3]->setPos({5, 5});  // nothing changes about the grid: it stays there
  Loop::frame(0.02);
  EXPECT_EQ(all[3]->pos(), (Vec3{5, 5}));
  all[1]->setActive(true);
  // Six children are active now, and all[3] moves on to the second column. Three rows need 3 * 20
  // + 2 * 5 = 70.
  child(o, {});
  Loop::frame(0.02);
  EXPECT_EQ(all[3]->pos(), (Vec3{70, -35}));
  EXPECT_EQ(o.size(), (Vec2{100, 70}));  // it has grown
  all[1]->setActive(false);
  all[2]->setActive(false);
  Loop::frame(0.02);
  // Four children need just 45, but the grid doesn't go below the 50 it was given.
  EXPECT_EQ(o.size(), (Vec2{100, 50}));
}

TEST_F(Grids, TakePreferredSizes) {
  Object& o = world::make("Grid");
  o.setSize({});
  o.add<Grid>().gap = {5, 0};
  Object& box = child(o, {30, 20});
  Object& text = world::make("Text", o);
  Label& label = text.add<Label>();
  label.text = "wide";
  Object& last = child(o, {30, 20});
  Loop::frame(0.02);
  const float wide = label.preferred().x;
  // Both boxes are equally wide, so their distance is that of their left edges: one box, the text
  // and two gaps.
  EXPECT_FLOAT_EQ(last.pos().x - box.pos().x, 30 + 5 + wide + 5);
  // Nothing but the label's wish changes here, so this fails if the stamp leaves wishes out.
  label.text = "much wider";
  Loop::frame(0.02);
  EXPECT_GT(last.pos().x - box.pos().x, 40 + wide);
}

}  // namespace
}  // namespace eng
