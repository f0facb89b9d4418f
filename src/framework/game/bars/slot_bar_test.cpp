#include "app/text/localization_system.h"
#include "engine/service/device.h"
#include "framework/game/bars/bars_test.h"

namespace {

struct SlotBar : BarsTest {
  Driver d{"bars"};
  PX_SlotBar& bar = *PX_SlotBar::Instance();
  int spins = 0;

  SlotBar() {
    bar.SetSpinBtnClickedCB({[this](int32_t) { ++spins; }});
    bar.SetBetLevel({1, 2, 5, 10});
  }
  void ready(int32_t money) {
    bar.SetMoney(money);
    bar.SetSpinState(PX_SlotBar::State_SpinFinish);
    d.step();
  }
  std::string bet() { return d.read("Play/Label") + "*" + d.read("TotalPlay/Label"); }
};

TEST_F(SlotBar, BetsOnlyWhatTheMoneyCovers) {
  ready(100);
  EXPECT_EQ(bet(), "1*9");
  bar.SetBetForce(7);
  EXPECT_EQ(bet(), "7*63");  // as the game says, on the level of 5
  EXPECT_EQ(bar.GetNowTotalBet(), 45);
  bar.SetMoney(40);
  EXPECT_EQ(bet(), "2*18");
  d.tap("Positive");  // 5 can't be paid: back to the first
  EXPECT_EQ(bet(), "1*9");
  d.tap("Negative");  // round the end, and down to what can be
  EXPECT_EQ(bet(), "2*18");
  EXPECT_EQ(message(), "");

  const std::string short_ = "You do not have enough credits.";
  ready(10);
  d.tap("Positive");
  EXPECT_EQ(message(), short_);
  ready(0);
  d.tap("SpinBtn");
  EXPECT_EQ(message(), short_);
  EXPECT_EQ(spins, 0);
}

TEST_F(SlotBar, LocksWhenAskedAndTheMoneyIsShort) {
  ready(100);
  const auto open = [&] { return scene::find("SpinBtn")->get<Button>()->interactable; };
  EXPECT_FALSE(bar.SetMoney(0));
  d.step();
  EXPECT_TRUE(open());
  EXPECT_FALSE(bar.SetMoney(0, true));
  d.step();
  EXPECT_FALSE(open());
  EXPECT_TRUE(bar.SetMoney(9));
  d.step();
  EXPECT_TRUE(open());
}

TEST_F(SlotBar, AHeldButtonStepsOnAndStopsAtTheEnd) {
  bar.SetBetLevel({1, 2, 3, 4, 5, 6});
  ready(1000);
  int changes = 0;
  bar.SetPositiveBtnClickedCB([&] { ++changes; });
  d.press("Positive");
  d.run(0.6);
  EXPECT_EQ(bet(), "1*9");
  d.run(0.4);
  EXPECT_EQ(bet(), "3*27");
  d.release();
  d.step(3);
  EXPECT_EQ(bet(), "3*27");  // letting go is no click
  d.press("Positive");
  d.run(4);
  d.release();
  d.step(3);
  EXPECT_EQ(bet(), "6*54");
  EXPECT_EQ(changes, 5);
  d.press("Positive");
  d.run(1);
  d.release();
  d.step(3);
  EXPECT_EQ(bet(), "1*9");  // a hold that begins at the end is one click
}

TEST_F(SlotBar, SpinsAndStops) {
  ready(100);
  d.tap("SpinBtn");
  d.tap("SpinBtn");  // while the reels run
  EXPECT_EQ(spins, 2);
  bar.SetWinMoneyNow(30);
  bar.AddWinMoney(12);
  EXPECT_EQ(played, "1/9 ");
  d.run(1.1);
  EXPECT_EQ(d.read("Win/Label"), "42");
}

TEST_F(SlotBar, AutoSpinWorksAgainAfterOneThatCouldNotStart) {
  ready(100);
  bar.OnSpinNumberBtnClicked(10);
  bar.SetMoney(5);
  d.step(2);
  EXPECT_EQ(message(), "You do not have enough credits.");
  bar.SetMoney(100);
  bar.OnSpinNumberBtnClicked(10);
  d.step(2);
  EXPECT_EQ(spins, 1);
}

TEST_F(SlotBar, ALongPressOpensAutoSpinAndAWanderingOneNothing) {
  ready(100);
  d.drag("SpinBtn", {-300, 100});
  d.run(1.5);
  EXPECT_FALSE(d.sees("AutoSpinPanel"));
  d.press("SpinBtn");
  bar.SetSpinBtnActive(false);
  d.run(1.2);
  d.release();
  bar.SetSpinBtnActive(true);
  d.step(3);
  EXPECT_FALSE(d.sees("AutoSpinPanel"));
  d.press("SpinBtn");
  d.run(1.2);
  EXPECT_TRUE(d.sees("AutoSpinPanel"));
  d.release();
  d.step(3);
  EXPECT_TRUE(d.sees("TurboBtn"));
  d.tap("SpinBtn");
  EXPECT_FALSE(d.sees("AutoSpinPanel"));
  EXPECT_FALSE(d.sees("TurboBtn"));
  EXPECT_EQ(spins, 0);
}

TEST_F(SlotBar, AutoSpinGoesOnUntilItsNumberOrTheMoneyIsUsedUp) {
  std::string states;
  bar.SetChangeAutoSpinStateCB([&](bool on) { states += on ? "on " : "off "; });
  ready(100);
  bar.OnSpinNumberBtnClicked(3);
  for (int round = 1; round <= 3; ++round) {
    d.step(5);
    EXPECT_EQ(spins, round);
    EXPECT_EQ(states, round < 3 ? "on " : "on off ");
    EXPECT_EQ(scene::one<PX_SlotBar>()->object().find("AutoSpinBtn/Label")->get<Label>()->text,
              text::number(3 - round));
    ready(100);
  }
  d.step(5);
  EXPECT_EQ(spins, 3);

  states.clear();
  bar.OnSpinNumberBtnClicked(3);
  bar.SetMoney(5, true);
  d.step(2);
  EXPECT_EQ(states, "on off ");
  EXPECT_EQ(message(), "You do not have enough credits.");
  states.clear();

  ready(100);
  d.press("SpinBtn");
  d.run(1.2);
  d.release();
  d.step(2);
  d.tap("TurboBtn");
  d.tap("Spin1Btn");
  EXPECT_TRUE(bar.isTurboMode());
  EXPECT_TRUE(played.ends_with("1/9T "));
  ready(5);
  d.step(5);
  EXPECT_EQ(states, "on off ");
  EXPECT_EQ(spins, 4);
  d.tap("TurboBtn");
  d.run(1.2);
  EXPECT_FALSE(d.sees("TurboBtn"));
}

TEST_F(SlotBar, ASecondTapOnTheKeyBeforePaysForNoSpin) {
  ready(100);
  const auto tapTwice = [&](SpinBar::Status first, const char* key) {
    bar.SetBtnState(first);
    d.run(1);
    d.tap(key);
    const int before = spins;
    bar.SetBtnState(SpinBar::WAIT_TO_SPIN);
    ready(100);
    d.run(0.3);
    EXPECT_FALSE(d.canTap("SpinBtn")) << key;
    d.run(0.25);
    d.tap("SpinBtn");
    EXPECT_EQ(spins, before + 1) << key;
  };
  tapTwice(SpinBar::WAIT_TO_TAKE, "TakeBtn");
  tapTwice(SpinBar::SKIP, "SkipBtn");
  bar.SetBtnState(SpinBar::WAIT_TO_STOP);
  d.step();
  EXPECT_TRUE(d.canTap("SpinBtn")) << "the reels may be stopped at once";
  tapTwice(SpinBar::WAIT_TO_STOP, "SpinBtn");
}

TEST_F(SlotBar, ShowsWhenSpinMeansStopAndSpeaksThePlayersLanguage) {
  ready(100);
  EXPECT_FALSE(d.sees("SpinBtn/Stops"));
  d.tap("SpinBtn");
  EXPECT_FALSE(d.sees("SpinBtn/Stops"));  // before the game lets the reels be stopped
  bar.SetBtnState(SpinBar::WAIT_TO_STOP);
  d.step(2);
  EXPECT_TRUE(d.sees("SpinBtn/Stops"));
  bar.SetSpinBtnDisable(true);
  d.step(2);
  EXPECT_FALSE(d.sees("SpinBtn/Stops"));

  EXPECT_EQ(d.read("TotalPlay/Word"), "TOTAL BET");
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::VN);
  EXPECT_EQ(d.read("TotalPlay/Word"), "TỔNG CƯỢC");
}

TEST_F(BarsTest, LookGoodOnEveryPhone) {
  for (const float width : {1280.f, 1600.f}) {
    device().screen = {width, 720};
    const auto name = [&](std::string_view state) { return text::format("bars_{0}_{1}.png", {state, int(width)}); };
    Driver d("bars");
    PX_SlotBar& bar = *PX_SlotBar::Instance();
    bar.SetSpinBtnClickedCB([](int32_t) {});
    bar.SetBetLevel({10, 20, 50, 100});
    bar.SetMoney(12345678);
    Purse::local = [] { return 12345678; };
    bar.SetWinMoneyNow(1111111);
    bar.SetSpinState(PX_SlotBar::State_SpinFinish);
    d.step(10);
    d.picture(name("ready"));
    d.tap("TopBar/SettingBtn");
    d.press("SpinBtn");
    d.step(10);
    d.picture(name("pressed"));
    d.run(1);
    d.release();
    d.tap("TurboPanel/TurboBtn");
    d.tap("TopBar/Close");
    d.step(10);
    d.picture(name("auto"));
    d.tap("Spin4Btn");
    scene::one<PX_TopBar>()->SetAllBtnsDisable(true);
    bar.SetAutoSpinBtnActive(true);
    bar.SetPositiveNegativeBtnsDisable(true);
    bar.SetSpinBtnDisable(true);
    d.run(1.5);
    d.picture(name("running"));
    bar.SetTakeBtnActive(true);
    d.step(10);
    d.picture(name("take"));
  }
}

}  // namespace
