#pragma once

#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"

// Shows one of the shared templates over a game with its bars.
struct Shows : testing::Test {
  Shows() { assets::root() = "src/framework/game/show/test_assets"; }

  static void picture(Driver& d, const std::string& name) {
    for (const int width : {1600, 1280}) {
      device().screen = {float(width), 720};
      d.step();
      d.picture(text::format("{0}_{1}.png", {name, width}));
    }
  }
};
