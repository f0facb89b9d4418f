/*
 * Gives each test a new world with a Screen in it, and helpers that put pictures, boxes and labels
 * there. see() runs a frame, draws into a target in memory and returns a copy of the pixels, which
 * stays valid whatever the test changes next. Failures in the log are gathered meanwhile, and
 * TearDown fails the test if some are left.
 */
#pragma once

#include <gtest/gtest.h>

#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/draw/painter.h"
#include "engine/draw/window.h"
#include "engine/service/device.h"

namespace eng {

// A screen of 1280 x 720 with the house's pictures on it, and a look at single pixels.
struct Drawing : testing::Test {
  Object* screen = nullptr;
  std::vector<std::string> failures;

  void SetUp() override {
    std::filesystem::create_directories("build/pictures");
    log::written.add({[this](log::Level level, std::string_view line) {
      if (level == log::Failure) failures.emplace_back(line);
    }});
    device().screen = {1280, 720};
    screen = &world::make("Screen");
    screen->add<Screen>();
  }
  void TearDown() override {
    EXPECT_EQ(failures, std::vector<std::string>());
    // The listener holds a pointer to this fixture, so it has to go before the fixture does.
    log::written.clear();
    world::clear();
  }

  // Null if the asset found is no Picture.
  static Ref<Picture> picture(std::string_view name) {
    return dynamic_cast<Picture*>(assets::find("common", name, typeid(Picture)).get());
  }
  static Ref<Font> font(std::string_view name) {
    return dynamic_cast<Font*>(assets::find("common", name, typeid(Font)).get());
  }
  static Object& object(std::string_view name, Object& parent, Rect at) {  // x, y: its middle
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
  static Image& box(Color color, Object& parent, Rect at) {
    Image& i = object("Box", parent, at).add<Image>();
    i.color = color;
    return i;
  }
  static Label& label(std::string_view text, Object& parent, Rect at, float size = 24) {
    Label& l = object("Label", parent, at).add<Label>();
    l.text = text;
    l.fontSize = size;
    return l;
  }

  // What the cameras draw, one pixel for each unit.
  struct Seen {
    std::string rgba;
    int width, height;
    std::string at(float x, float y) const {  // from the middle, y upwards: "ff0000"
      // Rows count downwards, so 0, 0 is row 320 and column 480. x must be from -480 to below 480,
      // and y above -320 and at most 320.
      const size_t i = (size_t(float(height) / 2 - y) * size_t(width) + size_t(float(width) / 2 + x)) * 4;
      char hex[7];
      std::snprintf(hex, sizeof hex, "%02x%02x%02x", uint8_t(rgba[i]), uint8_t(rgba[i + 1]), uint8_t(rgba[i + 2]));
      return hex;
    }
    Rect ink() const {  // around all that is not black
      // Right and bottom lie one past the last pixel. A single pixel at column 480, row 319 gives
      // 0, 0, 1, 1, where x, y is the lower left corner. If all is black, the width and height
      // come out negative.
      int left = width, right = 0, top = height, bottom = 0;
      for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
          const size_t i = (size_t(y) * size_t(width) + size_t(x)) * 4;
          if (!(rgba[i] || rgba[i + 1] || rgba[i + 2])) continue;
          left = std::min(left, x);
          right = std::max(right, x + 1);
          top = std::min(top, y);
          bottom = std::max(bottom, y + 1);
        }
      const float w = float(width), h = float(height);
      return {float(left) - w / 2, h / 2 - float(bottom), float(right - left), float(bottom - top)};
    }
  };
  static Seen see() {
    // The new size stays for the rest of the test, and the frame after it lets the scene follow
    // before it is drawn.
    device().screen = {960, 640};
    Loop::frame(0.02);
    Pixels target(960, 640);
    Renderer& out = Renderer::get();
    out.begin(target.asTarget());
    drawScreen(960, 640);
    Seen seen{out.read(960, 640), 960, 640};
    out.end();
    return seen;
  }
};

}  // namespace eng
