/*
 * Draws small scenes and checks the pixels that come out: wrapped windows, blur, materials, veils,
 * things seen in perspective, and dice. Scenes are built from the fixture's pictures and cameras,
 * see() draws them, and colours are read as six hex digits at places counted from the middle, with
 * y upwards. Where touches matter, the camera's conversions and order::at() are checked against
 * the same scene. The last test saves a picture to be looked at instead.
 */
#include "engine/draw/drawing_test.h"
#include "engine/draw/order.h"
#include "engine/ui/die.h"
#include "engine/ui/veil.h"

namespace eng {
namespace {

struct Looks : Drawing {
  // Red, green above; blue, white below.
  static Ref<Picture> quarters() {
    std::string rgba;
    // Minus a condition is 0 or -1, which as a byte is 0 or 255. The upper left pixel gets 255, 0,
    // 0, 255. None of the four colours is black, so the tests can tell the picture from an empty
    // ground.
    for (int y = 0; y < 100; ++y)
      for (int x = 0; x < 100; ++x)
        rgba += {char(-(y < 50 ? x < 50 : x >= 50)), char(-(x >= 50)), char(-(y >= 50)), char(-1)};
    const Ref<Picture> p = Picture::make("quarters", 100, 100);
    p->fill(rgba);
    return p;
  }
  Image& shown(Rect at) {
    Image& i = box({}, *screen, at);
    i.picture = quarters();
    return i;
  }
  static Camera& cameraAt(Vec3 place, float degreesDown) {
    Camera& c = world::make("Camera").add<Camera>();
    // Half of 90 degrees has the tangent 1, so 320 ahead the view reaches 320 up and down, which
    // is the height of 640.
    c.fieldOfView = 90;  // so things have their own size 320 ahead
    c.object().setPos(place);
    c.object().setAngles({degreesDown, 0, 0});
    return c;
  }
};

TEST_F(Looks, AWindowWrapsRoundThePicture) {
  shown({0, 0, 200, 200}).window = {0.5f, -0.5f, 1, 1};
  const Seen seen = see();
  // Shifted by half in both directions, each quarter shows the one diagonally across from it:
  // green, red, white, blue.
  EXPECT_EQ(seen.at(-50, -50) + seen.at(50, -50) + seen.at(-50, 50) + seen.at(50, 50), "00ff00ff0000ffffff0000ff");
}

TEST_F(Looks, ABlurSmearsUpAndDownOnly) {
  shown({0, 0, 100, 100}).blur = 1;
  const Seen seen = see();
  EXPECT_EQ(seen.ink().w, 100);
  EXPECT_GT(seen.ink().h, 120);
  // Three pixels beside the upright border the colours are still pure, so nothing has been mixed
  // sideways.
  EXPECT_EQ(seen.at(-3, 25) + seen.at(3, 25), "ff000000ff00");
  // This is on the border between red and blue, where about half of the red is left.
  EXPECT_NEAR(std::stoi(seen.at(-25, 0).substr(0, 2), nullptr, 16), 128, 24);
}

TEST_F(Looks, AMaterialGreysAndDissolves) {
  Material material;
  material.grey = true;
  shown({0, 0, 200, 200}).material = material;
  // Red weighs 0.299 in grey: 0.299 * 255 is 76, or 4c.
  EXPECT_EQ(see().at(-50, 50), "4c4c4c");
  // Counts the places that aren't black on a net of 10 by 10, from -90 to 90 in steps of 20. The
  // material is changed after the image got it, so the image has to follow such changes.
  const auto left = [&](float dissolve) {
    material.dissolve = dissolve;
    const Seen seen = see();
    int count = 0;
    for (int i = 0; i < 100; ++i) count += seen.at(float(i % 10 * 20 - 90), float(i / 10 * 20 - 90)) != "000000";
    return count;
  };
  EXPECT_EQ(left(0.01f), 100);
  EXPECT_NEAR(left(0.6f), 50, 25);
  EXPECT_EQ(left(1), 0);
}

TEST_F(Looks, AVeilIsEvenButForItsHoles) {
  box({}, *screen, {0, 0, 960, 640});
  Veil& veil = object("Veil", *screen, {0, 0, 960, 640}).add<Veil>();
  veil.color.a = 0.5f;
  veil.holes = {{{100, 50}, 120}};
  const Seen seen = see();
  EXPECT_EQ(seen.at(100, 50), "ffffff");
  // The columns at -30 and 230 pass 130 to either side of the hole's middle, just outside it, and
  // the one at -300 is far away. Going through each row finds seams between the parts of the veil.
  // Half a black veil over white leaves 127.
  for (float y = -300; y < 300; ++y)
    for (const float x : {-300.f, -30.f, 230.f})
      ASSERT_NEAR(std::stoi(seen.at(x, y).substr(4), nullptr, 16), 127, 3) << y;
}

TEST_F(Looks, WhatIsFarIsSmallAndLiesBehindAndTouchesFollow) {
  Camera& camera = cameraAt({0, 0, -320}, 0);
  Object& room = world::make("Room");
  room.add<Panel>().byDistance = true;
  box({1, 0, 0, 1}, room, {0, 0, 50, 50});
  Object& wall = box({0, 0, 1, 1}, room, {0, 0, 400, 200}).object();
  wall.setPos({0, 0, 320});
  box({0, 1, 0, 1}, room, {0, 0, 900, 900}).object().setPos({0, 0, -400});  // behind the camera
  const Seen seen = see();
  // The wall is 640 from the camera, twice the distance at which things have their own size, so
  // its 400 look like 200. The red box is nearer and must cover it, though it was made first.
  EXPECT_EQ(seen.ink().w, 200);
  EXPECT_EQ(seen.at(0, 0) + seen.at(40, 0), "ff00000000ff");

  wall.setAngles({60, 0, 0});
  // The same point goes to the window and back: it must be drawn there, be hit by a touch there,
  // and give its height of 80 on the tilted wall again.
  const Vec2 pixel = camera.toPixels(wall.toWorld({150, 80}));
  EXPECT_EQ(see().at(pixel.x - 480, pixel.y - 320), "0000ff");
  EXPECT_EQ(order::at(pixel, {&wall}).size(), 1u);
  EXPECT_NEAR(camera.toObject(pixel, wall).y, 80, 0.1f);
  wall.get<Image>()->facesCamera = true;
  // Turned to the camera, the wall has lost its tilt and shows its full height of 200 at half
  // size.
  EXPECT_EQ(see().ink().h, 100);
}

TEST_F(Looks, ADieShowsTheFaceThatItSaysIsOnTop) {
  cameraAt({0, 320, 0}, 90);
  Die& die = world::make("Die").add<Die>();
  for (char face = 1; face <= 6; ++face) {
    die.faces.push_back(Picture::make("face", 1, 1));
    // A face's colour spells its number: red is 1, green 2 and blue 4, so 6 is green and blue.
    die.faces.back()->fill(std::string{char(-(face & 1)), char(-(face >> 1 & 1)), char(-(face >> 2)), char(-1)});
  }
  for (int side = 1; side <= 6; ++side)
    for (const int face : {side, side % 6 + 1, 7 - side}) {
      die.object().setAngles(Die::restingOn(side, 25));
      die.renumber(side, face);
      const std::string rgb = see().at(0, 0);
      // Reads the number back from the first digit of each channel. Anything above 8 counts as
      // lit, so the colours needn't be at their full brightness.
      EXPECT_EQ((rgb[0] > '8') + 2 * (rgb[2] > '8') + 4 * (rgb[4] > '8'), face);
      EXPECT_EQ(die.faceOnTop(), face);
      // Renumbering must leave opposite sides adding up to 7.
      for (size_t i = 0; i < 3; ++i) EXPECT_EQ(die.shows[i] + die.shows[5 - i], 7);
    }
}

// Blurs, materials, a veil, and dice on a floor among things that stand on it: looked at, not compared.
TEST_F(Looks, Picture) {
  // The cameras share the scene by layers: this one takes layer 0, the one below layer 1, to which
  // the children of the table are moved at the end.
  world::make("Flat").add<Camera>().layers = 1;
  box({0.1f, 0.2f, 0.3f, 1}, *screen, {0, 0, 1138, 640});
  Material materials[4];
  materials[0].grey = true;
  for (int i = 0; i < 7; ++i) {
    Image& coin = image("coin_00", *screen, {-470 + 120.f * float(i), 230, 110, 110});
    // Three coins with blur 0, 0.5 and 1, then four that dissolve by 0, 0.25, 0.5 and 0.75, the
    // first of these in grey.
    if (i < 3) {
      coin.blur = float(i) / 2;
      continue;
    }
    materials[i - 3].dissolve = float(i - 3) / 4;
    coin.material = materials[i - 3];
  }
  image("coin_00", *screen, {440, 200, 220, 220}).window = {0.25f, 0.25f, 3, 3};
  object("Veil", *screen, {440, 200, 240, 240}).add<Veil>().holes = {{{410, 220}, 70}, {{490, 150}, 50}};

  Camera& camera = cameraAt({0, 520, -700}, 30);
  camera.fieldOfView = 45;
  camera.layers = 2;
  Object& table = world::make("Table");
  table.add<Panel>().byDistance = true;
  Image& floor = image("coin_00", table, {0, 0, 760, 760});
  floor.depth = -1;
  floor.object().setAngles({90, 0, 0});
  for (int i = 0; i < 12; ++i) {
    Image& standing = image("coin_00", table, {0, 0, 90, 90});
    standing.facesCamera = true;
    // Twelve in a circle of 400, 30 degrees apart, raised by half their height so that they stand
    // on the floor.
    standing.object().setPos(turnBy({0, 30.f * float(i), 0}) * Vec3{400, 45, 0});
  }
  for (int i = 0; i < 3; ++i) {
    Die& die = world::make("Die", table).add<Die>();
    for (int face = 1; face <= 6; ++face) die.faces.push_back(picture("die_side_" + std::to_string(face)));
    die.object().setPos({-150 + 150.f * float(i), 50, i == 1 ? -90.f : 40.f});
    die.object().setAngles(Die::restingOn(i + 1, 20 + 25.f * float(i)));
  }
  for (const Ref<Object>& o : table.children()) o->layer = 1;
  Loop::frame(0.02);
  savePicture("build/pictures/looks.png");
}

}  // namespace
}  // namespace eng
