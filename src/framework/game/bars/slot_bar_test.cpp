#include "framework/game/bars/slot_bar.h"

#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"
#include "framework/game/bars/top_bar.h"

namespace {

struct Bars : testing::Test {
  Bars() { assets::root() = "src/framework/game/bars/test_assets"; }
};

TEST_F(Bars, Looks) {
  Driver d("bars");
  d.picture("bars_start.png");
  PX_SlotBar& bar = *PX_SlotBar::Instance();
  bar.SetBetLevel({1, 2, 5, 10});
  bar.SetMoney(250000);
  d.picture("bars_ready.png");
}

}  // namespace
