#include "framework/game/chips/table_game_bar.h"

#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"

namespace {

struct ChipBarHome : testing::Test {
  ChipBarHome() { assets::root() = "src/framework/game/chips/test_assets"; }
};
struct ChipBar : ChipBarHome {
  Driver d{"chips"};
  pX_TableGameBarManager& bar = *scene::one<pX_TableGameBarManager>();
  std::string heard;

  ChipBar() {
    auto& hub = pX_TableGameBar::Instance();
    for (auto* e : {&hub.ChipEvent, &hub.UnitEvent})
      e->set([this](int32_t value) { heard += text::number(value) + " "; });
    for (auto* e : {&hub.ConfirmEvent, &hub.UndoEvent, &hub.TakeEvent})
      e->set([this](Ref<Object> button, bool) { heard += button->name + " "; });
  }
  void picture(const std::string& name) {
    for (const int width : {1600, 1280}) {
      device().screen = {float(width), 720};
      d.step(3);
      d.picture(text::format("chip_bar_{0}_{1}.png", {name, width}));
    }
  }
};

TEST_F(ChipBar, EachClickChoosesTheNextChip) {
  bar.SetChip(std::vector<Chip>{{"100", Chip::COLOR_BLUE}, {"500", Chip::COLOR_RED}, {"1K", Chip::COLOR_BLACK, 1000}});
  d.step();
  EXPECT_EQ(d.read("Color 0"), "100");
  d.tap("Chip");
  d.tap("Chip");
  EXPECT_EQ(d.read("Color 6"), "1K");
  EXPECT_FALSE(d.sees("Color 4"));
  d.tap("Chip");
  EXPECT_EQ(heard, "500 1000 100 ");
}

TEST_F(ChipBar, UnitsStandOnTheirButton) {
  bar.SetChip(std::vector<UnitType>{{"x1", 1}, {"x10", 10}});
  d.step();
  d.tap("Unit");
  EXPECT_EQ(heard + d.read("Unit/Label"), "10 x10");
  const Color& word = scene::find("Unit/Label")->get<Label>()->color;
  bar.SetAllBtnDisable(true);
  EXPECT_EQ(word.r, 0.5f);
  bar.SetUnitBtnDisable(true);
  EXPECT_EQ(word.r, 240 / 255.f);
  bar.SetUnitBtnDisable(false);
  EXPECT_EQ(word.r, 1);
}

TEST_F(ChipBar, ButtonsAreShownLockedAndHeard) {
  bar.m_actConfirmClickEvent = [this] { heard += "then"; };
  d.tap("Undo");
  d.tap("Take");
  d.tap("Confirm");
  EXPECT_EQ(heard, "Undo Take Confirm then");
  bar.SetAllBtnActive(false);
  EXPECT_FALSE(d.sees("Light") || d.sees("Rebet") || d.sees("Confirm"));
}

TEST_F(ChipBar, ASecondTapOnAKeyThatHasGoneIsNotForTheNextOne) {
  auto& hub = pX_TableGameBar::Instance();
  const auto show = [this](bool hasBets) {
    bar.SetClearBtnActive(hasBets);
    bar.SetRebetBtnActive(!hasBets);
  };
  hub.RebetEvent.set([&](Ref<Object>, bool) { heard += "rebet ", show(true); });
  hub.ClearEvent.set([&](Ref<Object>, bool) { heard += "clear ", show(false); });
  show(false);
  d.step();
  d.tap("Rebet");
  d.step();
  d.tap("Clear");
  EXPECT_EQ(heard, "rebet ");
  d.tap("Confirm");  // what stands elsewhere is meant
  d.run(0.5);
  d.tap("Clear");
  EXPECT_EQ(heard, "rebet Confirm clear ");
}

TEST_F(ChipBar, DrawsEveryState) {
  bar.SetChip(std::vector<Chip>{{"100", Chip::COLOR_RED}});
  for (const auto& hidden : {bar.m_btnTake, bar.m_btnOdds}) hidden->object().setActive(false);
  bar.SetTotalBet(12500);
  picture("bets");
  bar.SetAllBtnDisable(true);
  picture("locked");
  bar.SetAllBtnDisable(false);
  bar.SetAllBtnActive(true);
  bar.SetWinMoneyNow(1234567);
  picture("all");
}

}  // namespace
