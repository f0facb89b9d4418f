/*
 * Plays touches, keys and window events to a screen of widgets and checks what they tell and show.
 * A test builds its widgets below the fixture's screen, pushes input and then runs frames, since
 * input is dealt with in a frame and not when it is pushed. Handlers write into `heard`, and
 * take() reads and empties it, so a check sees only what came since the one before. Time goes on
 * by 0.02 s a frame, which is what the checks of fades and glides count on.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/draw/camera.h"
#include "engine/draw/window.h"
#include "engine/service/device.h"
#include "engine/ui/input_source.h"
#include "engine/ui/media.h"

namespace eng {
namespace {

// A screen that is touched as a player touches it; `heard` is what its widgets told.
struct Touching : testing::Test {
  Object* screen = nullptr;
  std::string heard;
  std::vector<std::string> failures;

  void SetUp() override {
    // Errors inside a frame are logged and do not reach the test, so they are gathered here and
    // TearDown fails on them. A test that causes one on purpose has to clear the list itself.
    log::written.set([this](log::Level level, std::string_view line) {
      if (level == log::Failure) failures.emplace_back(line);
    });
    // The tests' sums rest on this size: the screen is 640 units high, which makes 720 / 640 =
    // 1.125 pixels to a unit.
    device().screen = {1280, 720};
    screen = &world::make("Screen");
    screen->add<Screen>();
    frame();
  }
  void TearDown() override {
    EXPECT_EQ(failures, std::vector<std::string>());
    // Some tests end with a finger still down; without this it would go on touching in the next
    // test.
    input::reset();
    world::clear();
  }

  static void frame(int count = 1) {
    for (int i = 0; i < count; ++i) Loop::frame(0.02);
  }
  static Object& object(std::string_view name, Object& parent, Rect at) {
    Object& o = world::make(name, parent);
    o.setSize({at.w, at.h});
    o.setPos({at.x, at.y, 0});
    return o;
  }
  // The handlers get a copy of the name, as the view need not live as long as they do. They also
  // hold `this`, so the widgets have to go before the fixture does, which TearDown's clear sees
  // to. A handler that a test adds later comes after these, so `heard` has the event even if that
  // one destroys the widget.
  template <class T = Button>
  T& control(std::string_view name, Object& parent, Rect at) {
    T& t = object(name, parent, at).add<T>();
    const std::string n(name);
    t.down.add([this, n] { heard += n + " down, "; });
    t.up.add([this, n] { heard += n + " up, "; });
    t.click.add([this, n] { heard += n + " click, "; });
    return t;
  }
  // `off` is in the object's own units, counted from its origin; the result is in pixels, as
  // input::push takes them.
  static Vec2 pixel(const Object& o, Vec2 off = {}) { return Camera::main()->toPixels(o.toWorld(vec3(off))); }

  // One finger: down, then through the places, one a frame, then up.
  void swipe(const std::vector<Vec2>& way, int finger = 0) {
    for (const Vec2 p : way) {
      input::push(finger, p, true);
      frame();
    }
    // The finger is lifted where it was last, so a way with one place is a tap of two frames.
    // `way` must not be empty, because its last place is read here.
    input::push(finger, way.back(), false);
    frame();
  }
  void tap(const Object& o, Vec2 off = {}) { swipe({pixel(o, off)}); }
  std::string take() { return std::exchange(heard, ""); }
};

TEST_F(Touching, ThePlayersTouchReachesWhatLiesOnTop) {
  Object& group = object("Group", *screen, {0, 0, 400, 400});
  Panel& panel = group.add<Panel>();
  Button& below = control("below", group, {0, 0, 200, 100});
  tap(below.object());
  EXPECT_EQ(take(), "below down, below up, below click, ");
  // The button ends 50 units above its middle, so at 90 the finger is off it when it is lifted:
  // `up` comes, `click` does not.
  swipe({pixel(below.object()), pixel(below.object(), {0, 90})});
  EXPECT_EQ(take(), "below down, below up, ");
  // Such a button still takes the touch and tells down and up; Button::onClick drops only the
  // click.
  below.interactable = false;
  tap(below.object());
  EXPECT_EQ(take(), "below down, below up, ");
  below.interactable = true;

  // Made later, it lies on top of the button where both cover the middle. Turning off either
  // `touchable` or the component lets the touch through to the button.
  Touch& above = control<Touch>("above", group, {0, 0, 50, 50});
  tap(below.object());
  EXPECT_EQ(take(), "above down, above up, above click, ");
  above.touchable = false;
  tap(below.object());
  EXPECT_EQ(take(), "below down, below up, below click, ");
  above.touchable = true;
  above.setEnabled(false);
  tap(below.object());
  EXPECT_EQ(take(), "below down, below up, below click, ");
  // The panel sits on the group above the button, and takesTouches asks every panel on the way up,
  // so one that is not touchable shuts off all below it.
  panel.touchable = false;
  tap(below.object());
  EXPECT_EQ(take(), "");
}

TEST_F(Touching, OneButtonIsPressedInTheWholeClient) {
  Button& a = control("a", *screen, {-200, 0, 100, 100});
  Button& b = control("b", *screen, {200, 0, 100, 100});
  Touch& field = control<Touch>("field", *screen, {0, 200, 100, 100});
  input::push(0, pixel(a.object()), true);
  frame();
  EXPECT_TRUE(a.held());
  // While finger 0 holds `a`, another finger on `b` is not heard at all, not even as down. The
  // field is a plain Touch and no button, so it is free to be touched at the same time.
  swipe({pixel(b.object())}, 1);
  swipe({pixel(field.object())}, 1);
  input::push(0, pixel(a.object()), false);
  frame();
  EXPECT_EQ(take(), "a down, field down, field up, field click, a up, a click, ");
  tap(b.object());
  EXPECT_EQ(take(), "b down, b up, b click, ");
}

TEST_F(Touching, HandlersMayDestroyHideAndFail) {
  Button& a = control("a", *screen, {0, 0, 100, 100});
  // The button is destroyed in the middle of its own `down`. The finger is lifted a frame later,
  // and by then there must be nobody left to tell.
  a.down.add({&a, [&a] { a.object().destroyNow(); }});
  tap(*screen);
  EXPECT_EQ(take(), "a down, ");
  Button& b = control("b", *screen, {0, 0, 100, 100});
  // Hidden by its `up`, the button is no longer open to touches, so the click that would follow is
  // left out.
  b.up.add({&b, [&b] { b.object().setActive(false); }});
  tap(*screen);
  EXPECT_EQ(take(), "b down, b up, ");
  b.object().setActive(true);
  // `set` puts this handler in place of the one from control, which is why "b up" is missing
  // below. The error is logged once and does not keep the click from coming.
  b.up.set([] { throw Error("on purpose"); });
  tap(*screen);
  EXPECT_EQ(take(), "b down, b click, ");
  ASSERT_EQ(failures.size(), 1u);
  EXPECT_NE(failures[0].find("on purpose"), std::string::npos);
  failures.clear();
}

TEST_F(Touching, AQuickTapIsSeenInTwoFrames) {
  // Both pushes come before the first frame. The lifting has to wait for the second one, or a tap
  // shorter than a frame would never be seen as down; the movement of 30 - 10 = 20 pixels comes
  // with it.
  input::push(0, {10, 20}, true);
  input::push(0, {30, 20}, false);
  frame();
  EXPECT_TRUE(input::pointer().down && input::pointer().held && !input::pointer().up);
  frame();
  EXPECT_TRUE(!input::pointer().down && !input::pointer().held && input::pointer().up);
  EXPECT_EQ(input::pointer().delta, (Vec2{20, 0}));
  frame();
  EXPECT_TRUE(input::pointers().empty());
  input::pushKey("back");
  frame();
  EXPECT_TRUE(input::key("back"));
  frame();
  EXPECT_FALSE(input::key("back"));
}

TEST_F(Touching, ListsScrollStopAndReturn) {
  Object& view = object("View", *screen, {0, 0, 300, 300});
  view.add<Panel>().clips = true;
  ScrollView& list = view.add<ScrollView>();
  Object& content = object("Content", view, {0, 0, 300, 1300});
  list.content = content;
  Button& row = control("row", content, {0, 600, 300, 100});
  int changes = 0;
  list.changed.add([&] { ++changes; });
  frame();
  // The content is 1300 high in a view of 300, so 1000 units are hidden. It stands at -500 when
  // its upper end shows and at 500 when its lower end does.
  EXPECT_FLOAT_EQ(content.pos().y, -500);  // the upper end
  EXPECT_EQ(changes, 0);

  const Vec2 from = pixel(row.object());
  // The list moves only up and down, so it does not care for a way to the side, and the touch
  // stays a click on the row.
  swipe({from, from + Vec2{30, 5}});
  EXPECT_EQ(take(), "row down, row up, row click, ");
  const float unit = 720 / 640.0f;
  // The finger goes up by 220 units in all. The list takes the drag over from the row, which gets
  // `up` at once and no `click`.
  swipe({from, from + Vec2{0, 20 * unit}, from + Vec2{0, 120 * unit}, from + Vec2{0, 220 * unit}});
  EXPECT_EQ(take(), "row down, row up, ");
  const float let = content.pos().y;
  EXPECT_GT(let, -500 + 200);
  frame(10);
  EXPECT_GT(content.pos().y, let + 50);  // it runs on
  // A touch on the running list stops it, and it must then stay where it was caught for a full
  // second.
  swipe({pixel(view)});
  frame();
  const float caught = content.pos().y;
  frame(50);
  EXPECT_FLOAT_EQ(content.pos().y, caught);
  // `place` runs against the position: 1 at -500, 0 at 500, and 0.5 with the content at 0, as the
  // last check has it.
  EXPECT_NEAR(list.place.y, 1 - (caught + 500) / 1000, 0.001f);

  list.place = {0, 0};
  frame();
  EXPECT_FLOAT_EQ(content.pos().y, 500);
  const int before = changes;
  input::push(0, pixel(view), true);
  frame();
  // The list is at its lower end already, so a pull of 200 units moves the content by only 40 to
  // 140 past it.
  input::push(0, pixel(view) + Vec2{0, 200 * unit}, true);
  frame();
  EXPECT_GT(content.pos().y, 540);  // past its end, but less than the finger went
  EXPECT_LT(content.pos().y, 640);
  // The finger rests before it is lifted. After that the content has 100 frames, or 2 s, to come
  // back to its end at 500.
  frame(20);
  input::push(0, {}, false);
  frame(100);
  EXPECT_NEAR(content.pos().y, 500, 0.01f);
  EXPECT_GT(changes, before);

  content.setPos({0, 0, 0});  // by code
  frame();
  EXPECT_NEAR(list.place.y, 0.5f, 0.001f);
}

TEST_F(Touching, ADragGoesToTheListThatMovesThatWay) {
  Object& pages = object("Pages", *screen, {0, 0, 300, 300});
  ScrollView& outer = pages.add<ScrollView>();
  outer.horizontal = true;
  outer.vertical = false;
  // This is 900 wide in a view of 300, so it stands at 300 when its left end shows. The page at
  // -300 is then in the middle of the view, and its text, 900 high, begins at -300.
  Object& all = object("All", pages, {0, 0, 900, 300});
  outer.content = all;
  Object& page = object("Page", all, {-300, 0, 300, 300});
  ScrollView& inner = page.add<ScrollView>();
  Object& text = object("Text", page, {0, 0, 300, 900});
  inner.content = text;
  frame();
  const Vec2 at = pixel(pages);
  // The longer part of the way decides: 100 pixels to the left against 5 down go to the outer list
  // although the inner one is nearer. These are pixels, so the outer one can move by about 89
  // units.
  swipe({at, at - Vec2{100, 5}});
  EXPECT_LT(all.pos().x, 300 - 50);
  EXPECT_FLOAT_EQ(text.pos().y, -300);
  outer.place = {0, 1};
  frame(2);
  swipe({at, at + Vec2{5, 100}});
  EXPECT_GT(text.pos().y, -300 + 50);
  EXPECT_FLOAT_EQ(all.pos().x, 300);
}

TEST_F(Touching, OnlyThePlayerChangesControls) {
  Toggle& toggle = control<Toggle>("toggle", *screen, {0, 200, 100, 50});
  toggle.mark = object("Mark", toggle.object(), {0, 0, 20, 20});
  toggle.changed.add([this](bool on) { heard += on ? "on, " : "off, "; });
  Slider& slider = object("Slider", *screen, {0, 0, 220, 40}).add<Slider>();
  slider.handle = object("Handle", slider.object(), {0, 0, 20, 40});
  slider.changed.add([this](float v) { heard += std::to_string(int(std::lround(v * 100))) + ", "; });
  toggle.on = true;
  slider.value = 0.25f;
  frame();
  // Setting `on` and `value` by code moves the mark and the handle but tells no handler.
  EXPECT_EQ(take(), "");
  EXPECT_TRUE(toggle.mark->active());
  // The handle's middle runs from -100 to 100, as its width of 20 is taken off the 220; a quarter
  // of the way is -50.
  EXPECT_FLOAT_EQ(slider.handle->pos().x, -50);

  tap(toggle.object());
  // "off" stands before "toggle click" because Toggle::onClick calls `changed` before it hands on
  // to Button.
  EXPECT_EQ(take(), "toggle down, toggle up, off, toggle click, ");
  EXPECT_FALSE(toggle.mark->active());
  toggle.interactable = false;
  tap(toggle.object());
  EXPECT_EQ(take(), "toggle down, toggle up, ");

  // Taken at its left edge, the handle keeps its distance to the finger.
  swipe({pixel(slider.object(), {-58, 0}), pixel(slider.object(), {-8, 0}), pixel(slider.object(), {500, 0})});
  // The handle stands at -50, so a finger at -58 holds it 8 left of its middle, within the 10 that
  // count as on the handle; the value stays and nothing is told. At -8 the value is (-8 + 8 + 100)
  // / 200 = 0.5, and at 500 it is cut off at 1.
  EXPECT_EQ(take(), "50, 100, ");
  // The handle is at the right end now and the finger 100 units away from it, so it jumps to the
  // finger with no distance kept.
  tap(slider.object());
  EXPECT_EQ(take(), "50, ");
}

TEST_F(Touching, ATextFieldTakesLettersAndKeys) {
  TextField& name = object("Name", *screen, {0, 0, 300, 40}).add<TextField>();
  Label& label = object("Text", name.object(), {0, 0, 280, 40}).add<Label>();
  label.text = "Your name";
  label.align = Label::Left;
  name.limit = 6;
  name.changed.add([this](const std::string& t) { heard += t + ", "; });
  name.submitted.add([this](const std::string& t) { heard += "[" + t + "], "; });
  frame();
  EXPECT_EQ(label.text, "Your name");

  // No field is being filled yet, so these letters go nowhere, although the tap's first frame
  // comes after them.
  input::pushText("lost");
  tap(name.object());
  EXPECT_TRUE(name.focused);
  // All of this is pushed before one frame, which has to keep the order. "left" puts the caret
  // before the last letter, "backspace" takes the "b", and "home" with "delete" takes the first
  // letter. One letter is left, so with a limit of 6 only five of the eight digits fit. Letters
  // are counted, not bytes.
  for (const char* letters : {"Ả", "b", "財\n"}) input::pushText(letters);
  for (const char* key : {"left", "backspace", "home", "delete"}) input::pushKey(key);
  input::pushText("12345678");
  input::pushKey("enter");
  input::pushKey("f1");
  frame();
  EXPECT_EQ(take(), "Ả, Ảb, Ảb財, Ả財, 財, 12345財, [12345財], ");
  // A key that the field used for writing is not told to the game, while "enter", which ends the
  // writing, and "f1" after it are.
  EXPECT_FALSE(name.focused || input::key("left"));
  EXPECT_TRUE(input::key("enter") && input::key("f1"));
  EXPECT_EQ(label.text, "12345財");

  name.text = "abcd";
  name.password = name.focused = true;
  frame();
  EXPECT_EQ(label.text, "••••");
  const float dot = label.preferred().x / 4;
  // The label's left side is at -140 and the dots are equally wide, so 2.1 dots along is nearest
  // to the gap after the second letter.
  tap(name.object(), {-140 + dot * 2.1f, 0});
  input::pushText("-");
  frame();
  EXPECT_EQ(name.text, "ab-cd");
  take();
  // A touch elsewhere ends the writing and submits the text.
  tap(*screen, {0, 200});
  EXPECT_EQ(take(), "[ab-cd], ");
  EXPECT_FALSE(name.focused);
}

TEST_F(Touching, ADropdownOffersItsOptions) {
  // Its lower edge is at -300 and the screen ends at -320, which leaves 20 units below: the list
  // has to open upwards.
  Dropdown& bank = object("Bank", *screen, {0, -280, 240, 40}).add<Dropdown>();
  Label& label = object("Text", bank.object(), {0, 0, 200, 40}).add<Label>();
  for (int i = 0; i < 9; ++i) bank.options.push_back("Bank " + std::to_string(i));
  bank.changed.add([this](int i) { heard += std::to_string(i) + ", "; });
  frame();
  EXPECT_EQ(label.text, "Bank 0");
  tap(bank.object());
  frame();
  const Ref<Object> list = screen->find("Options/List");
  ASSERT_TRUE(list);
  EXPECT_GT(list->worldPos().y, bank.object().worldPos().y);  // there is no room below
  tap(*list->find("Content/Bank 2"));
  EXPECT_EQ(take(), "2, ");
  frame();
  EXPECT_EQ(label.text, "Bank 2");
  EXPECT_FALSE(screen->find("Options"));
  // This time the list is closed by a tap on the middle of the screen, and no choice is told.
  tap(bank.object());
  tap(*screen);
  frame();
  EXPECT_FALSE(screen->find("Options"));
  EXPECT_EQ(take(), "");
}

TEST_F(Touching, LinksInTextsAreTouched) {
  Label& label = object("Text", *screen, {0, 0, 300, 40}).add<Label>();
  label.markup = Label::Angle;
  label.align = Label::Left;
  label.text = "<a href=rules>Rules</a> and prizes";
  label.link.add([this](const std::string& to) { heard += to + ", "; });
  frame();
  // The text begins at -150, so this tap is 20 units into it, on the link. The next one is 230
  // units along, past the link, and must tell nothing.
  tap(label.object(), {-130, 0});
  tap(label.object(), {80, 0});
  EXPECT_EQ(take(), "rules, ");
}

TEST_F(Touching, LooksFollowTheState) {
  const auto picture = [](const char* name) {
    return Ref<Picture>(dynamic_cast<Picture*>(assets::find("common", name, typeid(Picture)).get()));
  };
  Button& b = control("b", *screen, {0, 0, 200, 80});
  Image& image = b.object().add<Image>();
  image.picture = picture("button_wide_green");
  b.pressed.picture = picture("button_wide_gold");
  b.disabled.color = {0.5f, 0.5f, 0.5f, 1};
  // The button has to be seen for a while first, as one that has just appeared takes its look
  // without a fade.
  frame(2);
  input::push(0, pixel(b.object()), true);
  frame();
  EXPECT_EQ(image.picture, picture("button_wide_gold"));
  // The pressed look has a picture of its own and still the grey that every button begins with, so
  // Button::look leaves the grey out.
  EXPECT_EQ(image.tint, Color{});
  // The finger is still down but 100 units up, beyond the button's edge at 40. So held() is false
  // and the image gets its own picture back.
  input::push(0, pixel(b.object(), {0, 100}), true);
  frame();
  EXPECT_EQ(image.picture, picture("button_wide_green"));
  input::reset();
  b.interactable = false;
  // Two frames are 0.04 s of a fade of 0.1 s, so the tint is 0.4 of the way from 1 to 0.5, at
  // about 0.8.
  frame(2);
  EXPECT_GT(image.tint.r, 0.5f);
  EXPECT_LT(image.tint.r, 1);
  frame(10);
  EXPECT_EQ(image.tint, b.disabled.color);
  b.interactable = true;
  // `show` works at once: the tint is checked without a frame in between.
  b.show(b.normal);
  EXPECT_EQ(image.tint, Color{});
}

TEST_F(Touching, TheWindowsEventsAreTouches) {
  openWindow("test", {640, 360});
  Button& b = control("b", *screen, {-200, 200, 100, 100});
  frame();
  const uint32_t window = SDL_GetWindowID(SDL_GetKeyboardFocus() ? SDL_GetKeyboardFocus() : SDL_GetWindowFromID(1));
  const Vec2 at = pixel(b.object());  // from the lower left, the window's from the upper left
  const auto mouse = [&](uint32_t type, uint32_t which) {
    SDL_Event e{};
    e.type = type;
    e.button = {type, 0, window, which, SDL_BUTTON_LEFT, 0, 1, 0, int(at.x), int(360 - at.y)};
    SDL_PushEvent(&e);
    frame();
  };
  const auto finger = [&](uint32_t type, SDL_FingerID id, float x) {
    SDL_Event e{};
    e.type = type;
    e.tfinger.fingerId = id;
    e.tfinger.x = x;
    // SDL gives a finger's place as a share of the window, counted from the top: 0.25 of 360 is
    // 270 from below, and 0.75 of 640 is 480.
    e.tfinger.y = 0.25f;
    SDL_PushEvent(&e);
    frame();
  };
  mouse(SDL_MOUSEBUTTONDOWN, 0);
  mouse(SDL_MOUSEBUTTONUP, 0);
  EXPECT_EQ(take(), "b down, b up, b click, ");
  mouse(SDL_MOUSEBUTTONDOWN, SDL_TOUCH_MOUSEID);  // made up from a finger that is told as well
  EXPECT_EQ(take(), "");

  finger(SDL_FINGERDOWN, 77, 0.5f);
  finger(SDL_FINGERDOWN, 78, 0.75f);
  ASSERT_EQ(input::pointers().size(), 2u);
  // SDL's own ids may be any number; here fingers are numbered from 0. Once finger 77 is lifted
  // its 0 is free, and 79 gets it.
  EXPECT_EQ(input::pointers()[1].id, 1);
  EXPECT_EQ(input::pointers()[1].pos, (Vec2{480, 270}));
  finger(SDL_FINGERUP, 77, 0.5f);
  finger(SDL_FINGERDOWN, 79, 0.25f);
  EXPECT_EQ(input::pointer().pos, (Vec2{160, 270}));  // the first finger again

  SDL_Event key{};
  key.type = SDL_KEYDOWN;
  key.key.keysym.sym = SDLK_ESCAPE;
  SDL_PushEvent(&key);
  frame();
  EXPECT_TRUE(input::key("back"));
  closeWindow();
}

// Lays the controls out and saves two pictures to be looked at; beyond that it fails only on what
// is logged as a failure.
TEST_F(Touching, ControlsOnOnePicture) {
  std::filesystem::create_directories("build/pictures");
  Object& s = *screen;
  s.get<Screen>();
  const auto picture = [](const char* name) {
    return Ref<Picture>(dynamic_cast<Picture*>(assets::find("common", name, typeid(Picture)).get()));
  };
  const auto image = [&](Object& o, const char* name) -> Image& {
    Image& i = o.add<Image>();
    i.picture = picture(name);
    return i;
  };
  // As wide as the screen in units: 640 * 1280 / 720 is about 1138.
  Image& ground = object("Ground", s, {0, 0, 1138, 640}).add<Image>();
  ground.color = {0.2f, 0.04f, 0.2f, 1};
  int x = 0;
  for (const char* name : {"normal", "pressed", "disabled"}) {
    Button& b = control(name, s, {-420 + 230.f * float(x++), 240, 200, 76});
    image(b.object(), "button_wide_green");
    object("Text", b.object(), {0, 2, 150, 40}).add<Label>().text = name;
    // x was raised when the place was worked out, so it is 3 for the third button, "disabled".
    b.interactable = x != 3;
  }
  TextField& name = object("Name", s, {-350, 130, 320, 52}).add<TextField>();
  image(name.object(), "field");
  Label& text = object("Text", name.object(), {0, 0, 280, 40}).add<Label>();
  text.align = Label::Left;
  name.text = "a long name that goes on and on and on";
  name.focused = true;
  TextField& hint = object("Hint", s, {0, 130, 320, 52}).add<TextField>();
  image(hint.object(), "field");
  object("Text", hint.object(), {0, 0, 280, 40}).add<Label>().text = "Account";
  Slider& slider = object("Slider", s, {-350, 50, 320, 20}).add<Slider>();
  image(slider.object(), "slider_track");
  slider.handle = object("Knob", slider.object(), {0, 0, 44, 44});
  image(*slider.handle, "knob");
  slider.value = 0.7f;
  Dropdown& bank = object("Bank", s, {-350, -20, 320, 52}).add<Dropdown>();
  image(bank.object(), "field");
  object("Text", bank.object(), {0, 0, 280, 40}).add<Label>();
  for (int i = 0; i < 9; ++i) bank.options.push_back("Bank " + std::to_string(i));
  WebView& page = object("Page", s, {250, -120, 560, 330}).add<WebView>();
  page.open("https://help.example.org/rules/slots?token=secret");
  frame(4);
  input::push(0, pixel(*s.find("pressed")), true);
  // Ten frames are 0.2 s, enough for the button's fade of 0.1 s to be over in the picture.
  frame(10);
  // The touch on the button ended the writing, so the field gets it back in order to be seen with
  // its caret.
  name.focused = true;
  frame();
  savePicture("build/pictures/touch.png");
  input::push(0, pixel(*s.find("pressed")), false);
  frame();
  tap(bank.object());
  frame(10);
  savePicture("build/pictures/touch_list.png");
  input::reset();
}

}  // namespace
}  // namespace eng
