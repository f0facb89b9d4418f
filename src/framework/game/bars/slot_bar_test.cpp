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
  for (const float width : {1280.f, 1600.f}) {
    device().screen = {width, 720};
    const auto name = [&](std::string_view state) { return text::format("bars_{0}_{1}.png", {state, int(width)}); };
    Driver d("bars");
    PX_SlotBar& bar = *PX_SlotBar::Instance();
    PX_TopBar& top = *scene::one<PX_TopBar>();
    bar.SetSpinBtnClickedCB([](int32_t) {});
    bar.SetBetLevel({10, 20, 50, 100});
    bar.SetMoney(12345678);
    top.SetMoneyNow(12345678);
    bar.SetWinMoneyNow(1111111);
    bar.SetSpinState(PX_SlotBar::State_SpinFinish);
    bar.SetTakeBtnDisable(true);
    d.step(10);
    d.picture(name("ready"));
    d.tap("TopBar/SettingBtn");
    d.press("SpinBtn");
    d.step(10);
    d.picture(name("pressed"));
    d.run(1);
    d.release();
    d.tap("TurboPanel/TurboBtn");
    d.step(10);
    d.picture(name("auto"));
    d.tap("Spin4Btn");
    top.SetAllBtnsDisable(true);
    bar.SetAutoSpinBtnActive(true);
    bar.SetPositiveNegativeBtnsDisable(true);
    bar.SetSpinBtnDisable(true);
    d.run(1.5);
    d.picture(name("running"));
    bar.SetTakeBtnActive(true);
    bar.SetTakeBtnDisable(false);
    d.step(10);
    d.picture(name("take"));
  }
}

}  // namespace
