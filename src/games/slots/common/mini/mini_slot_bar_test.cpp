#include "games/slots/common/mini/mini_slot_bar.h"

#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"

namespace {

struct MiniBar : testing::Test {
  Driver d{"reel_bench/Empty"};
  Mini_U_SlotBar& bar = *scene::use("mini/slot_bar", Screen::first()->object()).get<Mini_U_SlotBar>();
  std::string heard;

  MiniBar() {
    bar.ForceStart();
    bar.SetSpinBtnClickedCB([this](int32_t bet) { heard += text::format("spin{0} ", {bet}); });
    bar.SetStopBtnClickedCB([this] { heard += "stop "; });
    bar.SetChangeBetCB([this] { heard += "bet "; });
    bar.SetChangeAutoSpinStateCB([this](bool isOn) { heard += isOn ? "auto " : "manual "; });
    bar.SetBetLevel({10, 20, 50, 100});
  }
  void rest(int32_t money) {
    bar.SetMoney(money);
    bar.SetSpinState(Mini_U_SlotBar::State_SpinFinish);
    bar.SetBtnState(Mini_U_SlotBar::WAIT_TO_SPIN, true);
    d.step(2);
  }
};

TEST_F(MiniBar, ShowsAsManyLevelsAsItHasChips) {
  bar.SetBetLevel({100, 1000, 2500, 1'000'000, 2'000'000, 3'000'000, 4'000'000});
  std::string labels;
  for (int chip = 1; chip <= 5; ++chip) labels += d.read(text::format("Chip {0}/value", {chip})) + " ";
  EXPECT_EQ(labels, "100 1K 2K 1M 2M ");
  for (const auto& [amount, index] : {std::pair{150, 0}, {50, 0}, {2500, 2}, {9'000'000, 4}}) {
    bar.SetBetForce(amount);
    EXPECT_EQ(bar.GetBetLevel(), index) << amount;
  }
}

TEST_F(MiniBar, StepsDownToWhatTheMoneyCovers) {
  for (const auto& [money, total] : {std::pair{449, 180}, {450, 450}}) {
    bar.SetBetForce(100);
    rest(money);
    EXPECT_TRUE(bar.UpdateCanUseBetLevel());
    d.step();
    EXPECT_EQ(bar.GetNowTotalBet(), total);
    EXPECT_EQ(d.canTap("Chip 3"), money == 450);
    EXPECT_EQ(std::exchange(heard, ""), "bet ");
  }
  d.tap("Chip 1");
  rest(450);
  EXPECT_TRUE(bar.UpdateCanUseBetLevel());
  EXPECT_EQ(bar.GetBetLevel(), 0) << "a level that can be paid stays";
  rest(89);
  EXPECT_FALSE(bar.UpdateCanUseBetLevel());
  d.step();
  EXPECT_FALSE(d.canTap("SpinBtn"));
}

TEST_F(MiniBar, SpinsOnlyWithMoneyAndStopsWithout) {
  rest(89);
  d.tap("SpinBtn");
  EXPECT_TRUE(TopViewModel::Instance().IsShowMessageUI());
  EXPECT_EQ(heard, "");
  TopViewModel::Instance().ButtonClickMessageUI("Btn_Confirm");
  rest(90);
  d.tap("SpinBtn");
  bar.SetMoney(0);
  bar.OnSpinBtnClicked();
  bar.SetBtnState(Mini_U_SlotBar::WAIT_TO_STOP, true);
  d.step();
  d.tap("StopBtn");
  EXPECT_EQ(heard, "spin90 spin90 stop ");
}

TEST_F(MiniBar, AutoSpinGoesOnUntilThePlayerOrTheMoneyEndsIt) {
  rest(200);
  d.tap("AutoSpinBtn");
  d.run(1);
  rest(110);
  rest(20);
  EXPECT_EQ(std::exchange(heard, ""), "auto spin90 spin90 manual ");
  rest(200);
  d.tap("AutoSpinBtn");
  d.step();
  d.tap("AutoSpinToggle");
  rest(200);
  EXPECT_EQ(heard, "auto spin90 manual ");
}

}  // namespace
