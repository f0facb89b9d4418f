#pragma once

#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/kit/app/app.h"

// A game on the kit whose one stage does nothing.
class Fair : public kit::App, public kit::BaseStage {
 public:
  void StartStage() override {}

 private:
  BaseStage& begin() override { return *this; }
};

struct KitTest : testing::Test {
  KitTest() { d.step(3); }
  const std::string root = assets::root() = "src/framework/kit/test_assets";
  Driver d{"fair"};
  Fair& game = *scene::one<Fair>();
  std::string trace;
  Callback<void()> note(std::string word) {
    return [this, word] { trace += word; };
  }
};
