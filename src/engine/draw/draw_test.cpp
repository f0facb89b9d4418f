#include <gtest/gtest.h>

#include <filesystem>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/draw/canvas.h"
#include "engine/draw/order.h"
#include "engine/draw/window.h"
#include "engine/service/device.h"
#include "engine/ui/widget.h"

namespace eng {
namespace {

struct Drawing : testing::Test {
  Object* screen = nullptr;
  std::vector<std::string> failures;

  void SetUp() override {
    std::filesystem::create_directories("build/pictures");
    log::written.set([this](log::Level level, std::string_view line) {
      if (level == log::Failure) failures.emplace_back(line);
    });
    device().screen = {1280, 720};
    screen = &world::make("Screen");
    screen->add<Screen>();
  }
  void TearDown() override {
    EXPECT_EQ(failures, std::vector<std::string>());
    world::clear();
  }

  static Ref<Picture> picture(std::string_view name) {
    return dynamic_cast<Picture*>(assets::find("common", name, typeid(Picture)).get());
  }
  static Ref<Font> font(std::string_view name) {
    return dynamic_cast<Font*>(assets::find("common", name, typeid(Font)).get());
  }
  static Object& object(std::string_view name, Object& parent, Rect at) {
    Object& o = world::make(name, parent);
    o.setSize({at.w, at.h});
    o.setPos({at.x, at.y});
    return o;
  }
  static Image& image(std::string_view name, Object& parent, Rect at) {
    Image& i = object(name, parent, at).add<Image>();
    i.picture = picture(name);
    return i;
  }
  static Label& label(std::string_view text, Object& parent, Rect at, float size = 24) {
    Label& l = object("Label", parent, at).add<Label>();
    l.text = text;
    l.fontSize = size;
    return l;
  }
};

TEST_F(Drawing, Widgets) {
  Object& s = *screen;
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
  for (const auto from : {Image::Left, Image::Right, Image::Bottom, Image::Top, Image::Around}) {
    Image& part = image("icon_star", s, {-500.f + 60 * float(x++), -275, 56, 56});
    part.fillFrom = from;
    part.fill = 0.62f;
  }
  image("icon_coin", s, {-120, -275, 130, 60}).tiled = true;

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

  auto* glows = new Material;
  glows->adds = true;
  image("glow", s, {450, -230, 180, 180}).material = glows;
  image("glow", s, {490, -200, 180, 180}).material = glows;
  Loop::frame(0.02);
  savePicture("build/pictures/widgets.png");
}

}  // namespace
}  // namespace eng
