/*
 * Checks what is drawn by building a small world, drawing it and comparing single pixels with
 * colours worked out beforehand. Tests make objects below the fixture's screen, change them, call
 * see() and ask for the colour at given places; order::at is asked about touches at the same
 * places. The window tests choose SDL's dummy driver before openWindow, advance by Loop::frame and
 * leave no window open at their end. Device, renderer and world are shared, so later steps of a
 * test build on the earlier ones.
 */
#include "engine/draw/ahead.h"
#include "engine/draw/drawing_test.h"
#include "engine/draw/order.h"

namespace eng {
namespace {

const Color kRed{1, 0, 0, 1}, kGreen{0, 1, 0, 1}, kBlue{0, 0, 1, 1}, kWhite{1, 1, 1, 1};

// Depths count from the outside in: outer panel, inner panel, widget, and at a tie the later one
// in the tree is on top. In InnerPanelBeforeWidget the red inner panel's 1 beats the green one's
// 0, so the green widget's 9 no longer matters.
struct DepthCase {
  const char* name;
  int outer1, inner1, widget1, outer2, inner2, widget2;  // the red box's panels and own depth, then the green one's
  const char* top;
};
struct DrawingOrder : Drawing, testing::WithParamInterface<DepthCase> {};

TEST_P(DrawingOrder, AlsoOfTouches) {
  const DepthCase& c = GetParam();
  std::vector<Object*> boxes;
  for (const bool second : {false, true}) {
    Object& outer = world::make("Outer", *screen);
    outer.add<Panel>().depth = second ? c.outer2 : c.outer1;
    Object& inner = world::make("Inner", outer);
    inner.add<Panel>().depth = second ? c.inner2 : c.inner1;
    Image& i = box(second ? kGreen : kRed, inner, {0, 0, 100, 100});
    i.depth = second ? c.widget2 : c.widget1;
    boxes.push_back(&i.object());
  }
  EXPECT_EQ(see().at(0, 0), c.top);
  // see() has made the screen 960 x 640, so this is its middle, where both boxes lie. The
  // uppermost hit comes first.
  const auto hit = order::at({480, 320}, boxes);
  ASSERT_EQ(hit.size(), 2u);
  // The comparison serves as the index: true picks the green box, made second, and false the red
  // one.
  EXPECT_EQ(hit[0].object.get(), boxes[c.top == std::string_view("00ff00")]);
}

INSTANTIATE_TEST_SUITE_P(, DrawingOrder,
                         testing::Values(DepthCase{"TreeLast", 0, 0, 0, 0, 0, 0, "00ff00"},
                                         DepthCase{"WidgetBeforeTree", 0, 0, 1, 0, 0, 0, "ff0000"},
                                         DepthCase{"InnerPanelBeforeWidget", 0, 1, 0, 0, 0, 9, "ff0000"},
                                         DepthCase{"OuterPanelBeforeInner", 0, 9, 9, 1, -9, -9, "00ff00"}),
                         [](const auto& info) { return info.param.name; });

TEST_F(Drawing, FollowsWhatChanges) {
  Image& red = box(kRed, *screen, {0, 0, 100, 100});
  Image& green = box(kGreen, *screen, {0, 0, 100, 100});
  EXPECT_EQ(see().at(0, 0), "00ff00");
  red.depth = 1;
  EXPECT_EQ(see().at(0, 0), "ff0000");
  // Red now reaches from 150 to 250, so green shows in the middle again although its depth is
  // lower.
  red.object().setPos({200, 0});
  EXPECT_EQ(see().at(0, 0), "00ff00");
  green.destroy();
  see();
  EXPECT_EQ(see().at(0, 0), "000000");
  red.setEnabled(false);
  EXPECT_EQ(see().at(200, 0), "000000");
}

TEST_F(Drawing, ColoursMultiplyAndLightAdds) {
  Object& faded = world::make("Faded", *screen);
  faded.add<Panel>().alpha = 0.5f;
  Image& half = box({1, 0.5f, 1, 1}, faded, {-100, 0, 50, 50});
  // Colour, tint and the panel's alpha multiply to 1, 0.5, 0 with an alpha of 0.5 * 0.5 = 0.25.
  // Over black that leaves 64 of red, hex 40, and 32 of green, hex 20.
  half.tint = {1, 1, 0, 0.5f};
  box({0.2f, 0.2f, 0.2f, 1}, *screen, {100, 0, 50, 50});
  Image& glow = box({0.2f, 0, 0, 1}, *screen, {100, 0, 50, 50});
  Material light;
  // Light is added to what lies below: 0.2 is 51, hex 33, and the glow's red brings another 51,
  // which makes 102, hex 66.
  light.adds = true;
  glow.material = light;
  // A colour above 1 brightens the picture: hex 66 is 102, and twice that is 204, hex cc.
  Image& grey = box({2, 1, 1, 1}, *screen, {200, 0, 50, 50});
  grey.picture = Picture::make("grey", 8, 8);
  std::string pixels;
  for (int i = 0; i < 64; ++i) pixels += "\x66\x66\x66\xff";
  grey.picture->fill(pixels);
  const Seen seen = see();
  EXPECT_EQ(seen.at(-100, 0), "402000");
  EXPECT_EQ(seen.at(100, 0), "663333");
  EXPECT_EQ(seen.at(200, 0), "cc6666");
}

TEST_F(Drawing, ALargeTurnedPictureIsWhole) {
  Image& large = box(kWhite, *screen, {0, 0, 1300, 1300});
  large.picture = Picture::make("quarters", 640, 640);
  std::string pixels;
  // Braces list the characters one by one, so the zero bytes stay in the string.
  for (int i = 0; i < 640 * 640; ++i)  // blue to the right, green below
    pixels += std::string{'\x80', i / 640 < 320 ? '\0' : '\xff', i % 640 < 320 ? '\0' : '\xff', '\xff'};
  large.picture->fill(pixels);
  large.object().setAngles({0, 0, 30});
  const Seen seen = see();
  // Takes a place in the picture's own turned axes, so that each look stays in its quarter. 300,
  // -300 lands near 410, -110, still on the screen, which ends at 480 and -320.
  const auto at = [&](float x, float y) {
    const Vec3 w = large.object().toWorld({x, y});
    return seen.at(w.x, w.y);
  };
  EXPECT_EQ(at(-200, 200), "800000");
  EXPECT_EQ(at(300, 60), "8000ff");
  EXPECT_EQ(at(-250, -100), "80ff00");
  EXPECT_EQ(at(300, -300), "80ffff");
}

TEST_F(Drawing, PanelsClipToTurnedRectangles) {
  Object& clip = object("Clip", *screen, {0, 0, 200, 100});
  Panel& panel = clip.add<Panel>();
  panel.clips = true;
  clip.setAngles({0, 0, 45});
  Object& inner = object("Inner", clip, {50, 0, 100, 300});
  // Clips add up. Clip leaves -100 to 100 along its axis and -50 to 50 across, and Inner, centred
  // at 50, leaves 0 to 100 along it. So 90, 10 and the 45 across show, while 110, -10 and 55 do
  // not.
  inner.add<Panel>().clips = true;
  Image& all = box(kWhite, inner, {0, 0, 600, 600});
  const auto look = [&] {  // along the panel's own axis, and across it
    const Seen s = see();
    std::string seen;
    for (const Vec2 p : {Vec2{90, 0}, Vec2{110, 0}, Vec2{10, 0}, Vec2{-10, 0}, Vec2{50, 45}, Vec2{50, 55}}) {
      const Vec3 w = clip.toWorld(vec3(p));
      seen += s.at(w.x, w.y) == "ffffff" ? 'x' : '.';
    }
    return seen;
  };
  EXPECT_EQ(look(), "x.x.x.");
  // Shifts the clipping rectangle and not the children: it now spans -30 to 70 across, so 55 comes
  // into view.
  panel.clipOffset = {0, 20};
  EXPECT_EQ(look(), "x.x.xx");

  panel.clipOffset = {};
  const Vec3 in = clip.toWorld({90, 0}), out = clip.toWorld({110, 0});
  // Touches are in pixels from a corner, hence half the screen is added. The white box reaches
  // past both points, so only the clipping can keep the second one from being touched.
  EXPECT_EQ(order::at({480 + in.x, 320 + in.y}, {&all.object()}).size(), 1u);
  EXPECT_EQ(order::at({480 + out.x, 320 + out.y}, {&all.object()}).size(), 0u);
  // The panel's setting holds for the widgets below it in the tree, too.
  panel.touchable = false;
  EXPECT_EQ(order::at({480 + in.x, 320 + in.y}, {&all.object()}).size(), 0u);
}

TEST_F(Drawing, CamerasDrawTheirLayersInTheirOrder) {
  Camera& main = world::make("Main").add<Camera>();
  // Layers are bits: 1 means layer 0, and 1 << 3 means layer 3, where the green box goes.
  main.layers = 1;
  main.clear = {0, 0, 1, 1};
  box(kRed, *screen, {0, 0, 100, 100});
  Image& far = box(kGreen, *screen, {1000, 0, 100, 100});
  far.object().layer = 3;
  Camera& second = world::make("Second").add<Camera>();
  second.layers = 1 << 3;
  second.depth = 1;
  second.object().setPos({1020, 0});
  // Green spans 950 to 1050, which is -70 to 30 from the camera at 1020. The half turn makes that
  // -30 to 70, so 65 is green, while -45 and 75 still show what the main camera drew before.
  second.object().setAngles({0, 0, 180});
  Seen seen = see();
  EXPECT_EQ(seen.at(-45, 0), "ff0000");
  EXPECT_EQ(seen.at(0, 0), "00ff00");
  EXPECT_EQ(seen.at(65, 0), "00ff00");  // it stands on its head
  EXPECT_EQ(seen.at(75, 0), "0000ff");
  second.depth = -1;
  EXPECT_EQ(see().at(0, 0), "ff0000");

  second.target = Picture::make("target", 100, 100);
  Image& copy = object("Copy", *screen, {200, 200, 64, 64}).add<Image>();
  copy.picture = second.target;
  // The view is now 100 units high on 100 pixels and centred on the green box, which therefore
  // fills the target.
  second.height = 100;
  second.object().setPos({1000, 0});
  seen = see();
  EXPECT_EQ(seen.at(0, 0), "ff0000");
  EXPECT_EQ(seen.at(200, 200), "00ff00");

  copy.picture = main.shot(480, 320);
  EXPECT_EQ(copy.picture->size, (Vec2{480, 320}));
  // The view of 960 x 640 is shown at a tenth of its size. The red box is 10 wide there, so 160,
  // which is 40 left of the copy's middle, shows the blue ground.
  copy.object().setSize({96, 64});
  seen = see();
  EXPECT_EQ(seen.at(200, 200), "ff0000");
  EXPECT_EQ(seen.at(160, 200), "0000ff");
}

TEST_F(Drawing, CamerasTurnPixelsIntoPlaces) {
  device().screen = {1000, 500};
  Camera& c = world::make("Main").add<Camera>();
  // 100 units on 500 pixels make 5 pixels a unit. The place 110, 70 is 100 to the right of the
  // camera and 50 above it, so it lies 500 and 250 pixels from the middle, in the upper right
  // corner.
  c.height = 100;
  c.object().setPos({10, 20});
  EXPECT_EQ(c.toPixels({10, 20}), (Vec2{500, 250}));
  EXPECT_EQ(c.toPixels({110, 70}), (Vec2{1000, 500}));
  EXPECT_EQ(c.toView({-90, -30}), (Vec2{0, 0}));
  c.object().setAngles({0, 0, 90});
  // 100 pixels right of the middle are 20 units, and after the quarter turn the camera's right is
  // the world's up: 10, 20 becomes 10, 40.
  const Vec3 world = c.toWorld({600, 250});
  EXPECT_NEAR(world.x, 10, 0.001);
  EXPECT_NEAR(world.y, 40, 0.001);
  // The view is now as wide as it is high, 100 units on 1000 pixels, so 500 pixels to the right
  // are 50 units instead of 100.
  c.aspect = 1;  // stretched to the screen's width
  EXPECT_NEAR(distance(c.toWorld({1000, 250}), {10, 70}), 0, 0.001);
}

TEST_F(Drawing, WebpPicturesOfEveryKindAreDrawnAndCutOnesRefused) {
  const char* files[] = {
      // white, 5 by 3: plain, with alpha, without loss
      "52494646240000005745425056503820180000003001009d012a0500030001402625a400037000fefcf40000",
      ("524946464800000057454250565038580a00000010000000040000020000414c50480a000000010750fd88084444ff03"
       "56503820180000003001009d012a0500030001402625a400037000fefcf40000"),
      "524946461e000000574542505650384c110000002f0480001007d0fffef7bffa8188e87f0000"};
  Image& shown = object("Shown", *screen, {0, 0, 50, 30}).add<Image>();
  for (const std::string hex : files) {
    std::string file;
    for (size_t i = 0; i < hex.size(); i += 2) file += char(std::stoi(hex.substr(i, 2), nullptr, 16));
    shown.picture = Picture::decode(file, "white");
    ASSERT_TRUE(shown.picture) << hex;
    EXPECT_EQ(shown.picture->size, (Vec2{5, 3}));
    // Lower-case hex digits sort as text in the order of their values, so this asks for a red of
    // at least f0. Exact white is not demanded.
    EXPECT_GT(see().at(0, 0), "f00000");
    EXPECT_FALSE(Picture::decode(file.substr(0, file.size() - 2), "cut"));
  }
}

// Assets of a folder of its own.
TEST_F(Drawing, PicturesTakeTheirNotesFromTheFolder) {
  const std::string old = assets::root();
  const auto top = std::filesystem::path(testing::TempDir()) / ("pictures_" + std::to_string(::getpid()));
  std::filesystem::create_directories(top / "harbour");
  const auto write = [&](const char* name, std::string_view bytes) { std::ofstream(top / "harbour" / name) << bytes; };
  std::string rgba;
  // The lengths are given because the strings would otherwise end at the first zero byte.
  for (int i = 0; i < 40 * 20; ++i)
    rgba += i % 40 < 10 ? std::string("\xff\0\0\xff", 4) : std::string("\0\xff\0\xff", 4);
  Pixels::savePng((top / "harbour" / "plate.png").string(), rgba, 40, 20);
  std::ifstream in(top / "harbour" / "plate.png", std::ios::binary);
  const std::string png(std::istreambuf_iterator<char>(in), {});
  write("cut.png", png.substr(0, png.size() / 2));
  write("text.png", "no picture at all");
  write("coarse.png", png);
  // At two pixels a unit the plate's 40 x 20 pixels become 20 x 10 units, and its border of 10
  // pixels, just the red strip, becomes 5. The coarse one has its own density of 0.5 and becomes
  // 80 x 40.
  write("pictures.xml", R"(<pictures density="2"><Picture name="plate" border="10 0 0 0" pivot="0.5 0"/>
                           <Picture name="coarse" density="0.5"/></pictures>)");
  write("all.atlas", R"(<Atlas pixelSize="3" pictures="plate"/>)");
  assets::root() = top.string();
  const auto get = [](std::string_view name) { return Bundle::folder("harbour")->get<Picture>(name); };

  const Ref<Picture> plate = get("plate");
  EXPECT_EQ(plate->size, (Vec2{20, 10}));
  EXPECT_EQ(plate->pivot, (Vec2{0.5f, 0}));
  EXPECT_EQ(get("coarse")->size, (Vec2{80, 40}));
  Image& wide = object("Wide", *screen, {0, 0, 200, 10}).add<Image>();
  wide.picture = plate;
  Image& cut = object("Cut", *screen, {0, 200, 50, 50}).add<Image>();
  cut.picture = get("cut");
  const Seen seen = see();
  EXPECT_EQ(seen.at(-97, 0), "ff0000");  // the border keeps its 5 units
  EXPECT_EQ(seen.at(-91, 0), "00ff00");  // past the half pixel that blends with it, stretched
  EXPECT_EQ(get("text")->name, "text");  // a stand-in
  // Taking the messages out also empties the list, which TearDown wants to find empty. Nothing
  // after this may log a failure.
  EXPECT_EQ(std::exchange(failures, {}).size(), 2u);
  EXPECT_FALSE(Picture::decode("no picture at all", "icon"));
  // A PNG keeps its width in bytes 16 to 19, highest first, so the last two now say 0x1001.
  EXPECT_FALSE(Picture::decode(std::string(png).replace(18, 2, "\x10\x01"), "icon")) << "4097 pixels wide";
  EXPECT_EQ(Picture::decode(png, "icon")->size, (Vec2{40, 20}));

  wide.atlas = Bundle::folder("harbour")->get<Atlas>("all");
  wide.show("plate");
  EXPECT_EQ(wide.picture, plate);
  // The atlas scales by its pixelSize of 3, so 20 x 10 units become 60 x 30.
  wide.nativeSize();
  EXPECT_EQ(wide.object().size(), (Vec2{60, 30}));
  wide.show("new");
  const Ref<Picture> standIn = wide.picture;
  wide.show("plate");
  wide.show("new");
  EXPECT_EQ(wide.picture, standIn);
  EXPECT_EQ(standIn->name, "new");
  // The root is shared by the whole process, so it is put back before the folder goes.
  assets::root() = old;
  std::filesystem::remove_all(top);
}

TEST_F(Drawing, TheWindowGivesItsSizeAndEvents) {
  // SDL looks for the driver when its video part starts, so this has to come before openWindow.
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  image("plate", *screen, {0, 0, 300, 200});
  const std::string before = see().at(0, 0);  // in memory; the pictures then move over to the window
  openWindow("Test", {640, 360});
  int events = 0;
  windowEvent = [&] { ++events; };
  Loop::frame(0.02);
  EXPECT_EQ(device().screen, (Vec2{640, 360}));
  SDL_SetWindowSize(SDL_GetWindowFromID(1), 800, 400);
  Loop::frame(0.02);
  EXPECT_EQ(device().screen, (Vec2{800, 400}));
  // Upright exchanges the sides of 800 x 400, so at a height of 640 the screen is 320 wide, and
  // otherwise 1280. The second true asks for the position already taken and must change nothing.
  for (const bool upright : {true, true, false}) {
    host::turn(upright);
    Loop::frame(0.02);
    EXPECT_EQ(screen->size(), (Vec2{upright ? 320.f : 1280.f, 640}));
    SDL_Rect display;
    int top = 0;
    SDL_GetDisplayUsableBounds(0, &display);
    SDL_GetWindowPosition(SDL_GetWindowFromID(1), nullptr, &top);
    EXPECT_LE(top + int(device().screen.y), display.h);  // a game's buttons are at its lower edge
  }
  EXPECT_EQ(device().screen, (Vec2{800, 400}));
  EXPECT_EQ(see().at(0, 0), before);
  std::string told;
  host::paused.add([&told](bool on) { told += on ? "aside " : "back "; });
  // The first event restores a window that was not put aside, so nothing may be told for it.
  for (const auto what : {SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED}) {
    SDL_Event change{};
    change.type = SDL_WINDOWEVENT;
    change.window.event = uint8_t(what);
    SDL_PushEvent(&change);
  }
  Loop::frame(0.02);
  EXPECT_EQ(told, "aside back ");
  SDL_SetWindowSize(SDL_GetWindowFromID(1), 800, 650);  // no phone is so narrow: 100 black rows above and below
  Loop::frame(0.02);
  EXPECT_EQ(device().screen, (Vec2{800, 450}));
  // The window's lower edge is 650 pixels down, 100 below the screen's own lower edge at 0, so the
  // result is negative.
  EXPECT_EQ(screenPixel({0.5f, 1}), (Vec2{400, -100}));
  SDL_Event quit{};
  quit.type = SDL_QUIT;
  SDL_PushEvent(&quit);
  Loop::frame(0.02);
  EXPECT_FALSE(windowOpen());
  EXPECT_GE(events, 2);
  // The handler holds a reference to the local counter and must not outlive it.
  windowEvent = nullptr;
  EXPECT_EQ(see().at(0, 0), before);
}

TEST_F(Drawing, AWindowWithoutACardShowsWhatIsDrawnBetweenItsBars) {
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  openWindow("Test", {640, 400});
  box({1, 0.2f, 0, 1}, *screen, {0, 0, 2000, 2000});
  // Blue spans -1000 to 0 and so covers the lower half. The window is 40 rows higher than 640 x
  // 360, which leaves 20 black rows at the top and 20 at the bottom; the looks are on both sides
  // of each border.
  box(kBlue, *screen, {0, -500, 2000, 1000});
  Loop::frame(0.02);
  const SDL_Surface* shown = SDL_GetWindowSurface(SDL_GetWindowFromID(1));
  const auto inLastColumn = [shown](int y) {
    // The pitch is in bytes and a pixel has four, hence the division. The mask drops the highest
    // byte, which holds no colour.
    const auto* row = static_cast<const uint32_t*>(shown->pixels) + y * shown->pitch / 4;
    return row[639] & 0xffffff;
  };
  EXPECT_EQ((std::vector{inLastColumn(19), inLastColumn(20), inLastColumn(379), inLastColumn(380)}),
            (std::vector{0u, 0xff3300u, 0xffu, 0u}));
  closeWindow();
}

TEST_F(Drawing, AWindowThatOnlyDrawsWhatChangesShowsTheSamePixels) {
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  openWindow("Test", {1280, 720});
  box({0.1f, 0.2f, 0.3f, 1}, *screen, {0, 0, 1400, 900});
  Image& turning = image("plate", *screen, {-300, 100, 300, 200});
  Image& glowing = image("glow", *screen, {300, 0, 333, 277});
  glowing.color = {1.4f, 1, 0.5f, 0.7f};
  Label& amount = label("0", *screen, {200, -200, 400, 60}, 40);
  image("button_wide_green", *screen, {-400, -250, 301, 93});
  Renderer& out = Renderer::get();
  for (int i = 0; i < 40; ++i) {
    // The steps differ so that changes meet in many ways. At i = 12, for one, nothing changes at
    // all.
    if (i % 3) turning.object().setAngles({0, 0, float(i * i)});
    if (i % 4 == 1) glowing.object().setPos({float(i * 7), float(-i)});
    if (i == 9) glowing.fill = 0.3f;
    if (i > 20) amount.text = std::to_string(i * 1237);
    if (i == 30) turning.object().setActive(false);
    Loop::frame(0.02);
    drawScreen(1280, 720);  // with the pictures that have come since
    const std::string shown = out.read(1280, 720);
    // A new target holds nothing from earlier frames, so it must be drawn whole, and the window's
    // pixels have to equal it byte for byte.
    Pixels all(1280, 720);
    out.begin(all.asTarget());
    drawScreen(1280, 720);
    // Comparing inside ASSERT_TRUE keeps two strings of 3,686,400 bytes out of the message.
    ASSERT_TRUE(shown == out.read(1280, 720)) << i;
    out.end();
  }
  closeWindow();
}

TEST_F(Drawing, APictureThatIsLongUnseenLeavesTheMemoryAndIsThereAgainAtOnce) {
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  openWindow("Test", {640, 360});
  Image& rays = image("rays", *screen, {0, 0, 630, 630});
  const auto isKeptFor = [&rays](int frames) {
    while (frames--) {
      Loop::frame(0.02);
      Pixels::dropUnseen(0);
    }
    return rays.picture->pixels->isAtHand();
  };
  const std::string before = see().at(0, 0);
  EXPECT_TRUE(isKeptFor(130)) << "while it is seen";
  rays.setEnabled(false);
  const std::string nothing = see().at(0, 0);
  // After some 30 unseen frames the pixels are still kept, and 100 frames later they are gone, so
  // the limit lies in between.
  EXPECT_TRUE(isKeptFor(30));
  EXPECT_FALSE(isKeptFor(100));
  rays.setEnabled(true);
  EXPECT_NE(see().at(0, 0), nothing);
  // The picture may first be drawn from something less than its full pixels, so the exact
  // comparison waits until nothing is coming any more. The count bounds the wait.
  for (int frames = 0; frames < 20'000 && arePicturesComing(); ++frames) Loop::frame(0.02), SDL_Delay(1);
  EXPECT_EQ(see().at(0, 0), before);
  closeWindow();
}

TEST_F(Drawing, AWindowLeavesOutOnlyWhatIsWhollyCovered) {
  struct Counted : Widget {
    int draws = 0;
    void draw(Canvas&) override { ++draws; }
  };
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  openWindow("Test", {640, 360});
  Counted& under = object("Under", *screen, {0, 0, 100, 100}).add<Counted>();
  // The window shows about 1138 x 640 units, so this box reaches its upper and lower edges exactly
  // and goes beyond the sides.
  Image& ground = box({0, 0, 1, 1}, *screen, {0, 0, 2000, 640});
  Counted& over = object("Over", *screen, {0, 0, 100, 100}).add<Counted>();
  const auto drawsUnder = [&] {
    under.draws = over.draws = 0;
    Loop::frame(0.02);
    EXPECT_EQ(over.draws, 1);
    return under.draws > 0;
  };
  EXPECT_FALSE(drawsUnder());
  ground.color.a = 0.9f;
  EXPECT_TRUE(drawsUnder());
  ground.color.a = 1;
  screen->get<Screen>()->alpha = 0.9f;
  EXPECT_TRUE(drawsUnder());
  screen->get<Screen>()->alpha = 1;
  // Ten units less leave 5 open at the top and at the bottom, nearly 3 pixels, so what lies under
  // it has to be drawn.
  ground.object().setSize({2000, 630});
  EXPECT_TRUE(drawsUnder());
  closeWindow();
}

TEST_F(Drawing, TheFirstCameraOfASceneTakesOverWithinOneFrame) {
  screen->get<Screen>()->height = 640;
  Loop::frame(0.02);
  // The test has made no camera yet, but there is one already; it must give way as soon as the
  // scene brings its own.
  ASSERT_EQ(Camera::main()->height, 640);
  Camera& brought = world::make("Brought").add<Camera>();
  brought.height = 720;
  brought.depth = 1;
  EXPECT_EQ(Camera::main().get(), &brought);
  EXPECT_EQ(Camera::all().size(), 1u);  // screens would be fitted to the other one, and be too small for a frame
}

TEST_F(Drawing, AWindowGetsPicturesAndTheirSmallerCopiesFromTheReadingThread) {
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  openWindow("Test", {640, 360});
  const auto runUntil = [](auto done) {
    for (int frames = 0; frames < 20'000 && !done(); ++frames) Loop::frame(0.02), SDL_Delay(1);
    return done();
  };
  const Ref<Picture> panel = picture("panel");
  EXPECT_TRUE(arePicturesComing());
  EXPECT_FALSE(isAtHand(*panel));
  EXPECT_TRUE(runUntil([&] { return isAtHand(*panel); }));

  Pixels& pixels = *panel->pixels;
  // The first request for a smaller copy gets the full picture and sets the copy going; once
  // nothing is coming any more, the same request gives another texture.
  EXPECT_EQ(&pixels.patch(0.4f), &pixels.patch());
  EXPECT_TRUE(runUntil([] { return !arePicturesComing(); }));
  EXPECT_NE(pixels.patch(0.4f).texture, pixels.patch().texture);
  closeWindow();
}

TEST_F(Drawing, ALargeOpaquePictureIsCutAtTheScreensEdgeAndStillFades) {
  std::string rgba;
  for (int i = 0; i < 400 * 200; ++i) rgba.append(i % 400 < 200 ? "\xff\0\0\xff" : "\0\xff\0\xff", 4);
  const std::string file = "build/pictures/opaque.png";
  ASSERT_TRUE(Pixels::savePng(file, rgba, 400, 200));
  std::ifstream in(file, std::ios::binary);
  box({0, 0, 1, 1}, *screen, {0, 0, 2000, 2000});
  Image& land = object("Land", *screen, {300, 0, 4000, 400}).add<Image>();
  land.picture = Picture::decode(std::string(std::istreambuf_iterator<char>(in), {}), "land");
  std::filesystem::remove(file);
  // The picture spans -1700 to 2300, so its colours meet at 300, and 15 units to each side are 1.5
  // of its pixels, clear of the blend. At 210 the view is above its upper edge at 200 and shows
  // blue.
  EXPECT_EQ(see().at(285, 0) + see().at(315, 0) + see().at(0, 210), "ff000000ff000000ff");
  land.color.a = 0.5f;
  const std::string faded = see().at(0, 0);
  EXPECT_NEAR(std::stoi(faded.substr(0, 2), nullptr, 16), 128, 2);
  EXPECT_NEAR(std::stoi(faded.substr(4, 2), nullptr, 16), 128, 2);
}

// To be looked at: every kind of widget, all scripts, clipping, light.
TEST_F(Drawing, EverythingOnOnePicture) {
  Object& s = *screen;
  // At a height of 640 a screen of 1280 x 720 is just under 1138 units wide, so this fills it.
  Image& ground = object("Ground", s, {0, 0, 1138, 640}).add<Image>();
  ground.color = {0.29f, 0.03f, 0.13f, 1};
  image("panel", s, {-380, 130, 340, 330});
  image("ribbon", s, {-380, 290, 320, 64});
  label("Harbour Lights", s, {-380, 294, 240, 44}, 30).font = font("title");
  image("plate", s, {-380, 60, 240, 60});
  label("1,234,560", s, {-380, 60, 200, 50}, 34).font = font("gold_digits");
  label("100 ล้าน", s, {-380, 180, 200, 50}, 34).font = font("title_gold");
  image("nothing_there", s, {-470, -20, 90, 60});
  image("nothing_else", s, {-370, -20, 90, 60});

  Label& scripts = label(
      "Số dư: Ế Ộ Ữ ẫ tiếng Việt\n繁體中文：餘額 1,234,560 點\nภาษาไทย ที่นี่ น้ำ กู้ ปั้น เป็ด\nភាសាខ្មែរ ក្រុមហ៊ុន ស្រ្តី\nမြန်မာဘာသာ "
      "င်္ဂလိပ် ကျွန်ုပ်",
      s, {40, 190, 420, 220}, 28);
  scripts.align = Label::Left;

  Label& marked = label(
      "<b>Bold</b> <i>italic</i> <color=red>red</color> <color=#40ff40>green</color> <size=34>large</size> <a "
      "href=x>link</a> <u>",
      s, {40, 50, 420, 40}, 22);
  marked.markup = Label::Angle;
  Label& square = label("[FFD040]gold[-] [b]bold[/b] white [nothing]", s, {40, 15, 420, 30}, 22);
  square.markup = Label::Square;
  Label& wrapped = label(
      "The wheel turns once for each lantern. 每盞燈籠轉動一次，最多六次。 Two lanterns of one colour pay double.", s,
      {40, -60, 420, 90}, 18);
  wrapped.overflow = Label::Wrap;
  label("This line is far too long for its room and shrinks", s, {40, -125, 300, 30}, 26);
  label("spaced", s, {300, -125, 200, 30}, 26).spacing = 30;

  image("button_wide_green", s, {-440, -130, 170, 68});
  label("SPIN", s, {-440, -128, 120, 40}, 30).font = font("label");
  Image& grey = image("button_wide_green", s, {-260, -130, 170, 68});
  grey.tint = {0.5f, 0.5f, 0.5f, 1};
  Image& lit = image("button_wide_green", s, {-440, -210, 170, 68});
  lit.color = {1.5f, 1.5f, 1.5f, 1};
  Image& half = image("icon_gem", s, {-300, -210, 60, 60});
  half.color.a = 0.4f;
  Image& turned = image("icon_gem", s, {-230, -210, 60, 60});
  turned.object().setAngles({0, 0, 30});
  Image& flipped = image("icon_speaker_on", s, {-160, -210, 60, 60});
  flipped.object().setAngles({0, 180, 0});

  int x = 0;
  // Five stars stand 60 apart from -500 to -260, cut to 62 percent from a different side each.
  for (const auto from : {Image::Left, Image::Right, Image::Bottom, Image::Top, Image::Around}) {
    Image& part = image("icon_star", s, {-500.f + 60 * float(x++), -275, 56, 56});
    part.fillFrom = from;
    part.fill = 0.62f;
  }
  image("icon_coin", s, {-120, -275, 130, 60}).tiled = true;
  image("icon_crown", s, {-60, -210, 30, 30});
  image("icon_crown", s, {-30, -210, 16, 16});
  image("panel", s, {10, -210, 36, 36});

  Object& clip = object("Clip", s, {110, -230, 200, 120});
  clip.setAngles({0, 0, 20});
  clip.add<Panel>().clips = true;
  image("panel_blue", clip, {0, 0, 300, 200});
  image("icon_crown", clip, {-90, 40, 80, 80});
  label("clipped by a turned panel", clip, {0, 0, 320, 30}, 22);
  Object& box = object("Box", s, {300, -230, 120, 120});
  Panel& faded = box.add<Panel>();
  faded.clips = true;
  faded.alpha = 0.6f;
  image("panel_blue", box, {40, 30, 160, 160});
  label("clipped, faded", box, {0, 0, 180, 30}, 22);

  Material glows;
  glows.adds = true;
  // The two glows overlap, so that the sum of their light can be seen.
  image("glow", s, {450, -230, 180, 180}).material = glows;
  image("glow", s, {490, -200, 180, 180}).material = glows;
  savePicture("build/pictures/widgets.png");
}

}  // namespace
}  // namespace eng
