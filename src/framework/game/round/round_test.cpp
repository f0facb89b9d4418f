#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/service/store.h"
#include "engine/test/driver.h"
#include "framework/game/client/game_link.h"
#include "framework/game/round/banners.h"
#include "framework/game/round/bet_bar.h"
#include "framework/game/round/count_down.h"
#include "framework/game/round/saved_bets.h"
#include "framework/game/round/time_out_chk.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "net/transport/line.h"

namespace {

using namespace betting;

struct RoundHome : testing::Test {
  RoundHome() { assets::root() = "src/framework/game/round/test_assets"; }
};
struct Round : RoundHome {
  Driver d{"round"};
  RingCountDown& clock = *scene::one<RingCountDown>();
  BetBar& bar = *scene::one<BetBar>();
};

TEST_F(Round, TheCountDownEndsASecondAfterZeroAndIsOnlyEverShortened) {
  bool isOver = false;
  clock.startCD(20, [&] { isOver = true; });
  EXPECT_EQ(d.read("CountDown/Number"), "20");
  d.run(10.3);
  clock.stopCD();
  d.run(1);
  EXPECT_EQ(d.read("CountDown/Number"), "9");
  clock.updCDTime(7);
  d.step();
  clock.updCDTime(12);
  d.step();
  EXPECT_EQ(d.read("CountDown/Number"), "7");
  d.run(7.5);
  EXPECT_EQ(d.read("CountDown/Number"), "0");
  EXPECT_FALSE(isOver);
  d.run(0.8);
  EXPECT_TRUE(isOver);
}

TEST_F(Round, ACountDownThatWasClearedStartsAgainAndOneMayBeCut) {
  std::vector<int> seen;
  clock.shown.add([&](int32_t n) { seen.push_back(n); });
  clock.startCD(20);
  clock.clear();
  clock.stopCuts = true;
  clock.startCD(9);
  d.run(1.5);
  clock.stopCD();
  d.run(1.7);
  EXPECT_EQ(seen, (std::vector<int>{20, 9, 8, 0}));
  EXPECT_FALSE(clock.isCDing());
}

TEST_F(Round, ACountDownMayBeToldToLeaveNoNumberOut) {
  std::vector<int> seen;
  clock.shown.add([&](int32_t n) { seen.push_back(n); });
  clock.skipsNumbers = false;
  clock.startCD(20);
  Loop::frame(3.5);
  d.run(1.1);
  clock.updCDTime(4);
  d.run(1.1);
  EXPECT_EQ(seen, (std::vector<int>{20, 19, 18, 4, 3}));
}

TEST_F(Round, TheWatchdogKeepsItsFirstArming) {
  TimeOutChk& chk = *scene::one<TimeOutChk>();
  int count = 0;
  scene::create("Link").add<GameLink>();
  chk.expired.add([&](const std::string&) { ++count; });
  chk.StartCD(0.01f, 60, "WaitState");
  chk.StartCD(1, 1, "BetState");
  d.run(chk.kLongestWait - 1);
  EXPECT_EQ(count, 0);
  d.run(2);
  EXPECT_EQ(count, 1);
  chk.StartCD(2, -1, "ResultState");
  d.run(33);
  chk.StartCD(1, 1, "BetState");
  chk.Stop();
  d.run(3);
  EXPECT_EQ(count, 2);
}

TEST_F(Round, TheWatchdogKnowsWhenTheServersWordIsDue) {
  TimeOutChk& chk = *scene::one<TimeOutChk>();
  const auto missedAfter = [&](double secs) {
    Line::heard();
    d.run(secs);
    chk.Stop();
    return Line::isMissed();
  };
  constexpr float kBetting = 5;
  chk.StartCD(kBetting, 30, "BetState", kBetting);
  EXPECT_FALSE(missedAfter(kBetting + 7));
  chk.StartCD(kBetting, 30, "BetState", kBetting);
  EXPECT_TRUE(missedAfter(kBetting + 9));
  chk.StartCD(kBetting, 30, "SpinState");
  EXPECT_FALSE(missedAfter(24));
  chk.StartCD(kBetting, 30, "SpinState");
  EXPECT_TRUE(missedAfter(26));
}

TEST_F(Round, ChipsAreChosenAndStacked) {
  bar.setCoinUnitSent({100, 500, 1000, 2500});
  bar.setStatus(BarStatus::CLEAR);
  d.step(2);
  EXPECT_EQ(bar.chosenLevel(), 1000);
  EXPECT_EQ(d.read("Chips/Chip 4"), "2.5K");
  EXPECT_FALSE(d.sees("Chips/Chip 5"));
  d.tap("Chips/Chip 7");
  EXPECT_EQ(bar.chosenLevel(), BetBar::kMax);

  ChipStack& stack = *scene::one<ChipStack>();
  stack.kinds = bar.kinds();
  stack.show(6650);
  EXPECT_EQ(chipsFor(6650, stack.kinds), (std::vector<size_t>{3, 3, 2, 1, 0}));
  EXPECT_EQ(stack.count(), 5);
  GuestChips& guests = *scene::one<GuestChips>();
  for (const auto& [amount, count] : {std::pair{-5, 0}, {501, 2}, {60000, 100}}) {
    guests.show(amount);
    EXPECT_EQ(guests.count(), count);
  }

  bar.setCoinUnitSent({100, 500, 1000, 5000, 10000, 50000, 100000});
  clock.startCD(4, [] {});
  scene::one<RoundMessage>()->ShowBetMessage();
  scene::one<BetResultBanner>()->ShowBetResult(true);
  d.run(1.4);
  d.picture("round_blocks.png");
  bar.setAutoStatus(true);
  d.step();
  EXPECT_FALSE(d.canTap("BetBar/Double"));
  EXPECT_TRUE(d.canTap("Chips/Chip 1"));
}

TEST_F(Round, SavedBetsComeBackAndADamagedFileIsAnEmptySlot) {
  BetBook book(4);
  SaveBetBtn& slot = *scene::one<SaveBetBtn>();
  const auto connect = [&] {
    slot.connect(book, [&](const BetBook::Bets& bets, Ref<Object>) { return book.load(bets, 1000); });
    d.step();
  };
  connect();
  d.tap("Slot/Save");
  EXPECT_TRUE(d.sees("Massage_Hint"));
  book.set({500, 0, 100});
  d.tap("Slot/Save");
  book.nextRound();
  connect();
  d.tap("Slot/Load");
  EXPECT_EQ(book.bets(), (BetBook::Bets{500, 0, 100, 0}));

  files::write(SaveBet::fileOf(1), R"({"BetID":[9],"BetValue":[5]})");
  connect();
  EXPECT_TRUE(d.sees("Slot/Save"));
}

TEST_F(Round, AVoiceWaitsForTheLongerLine) {
  GameSoundMgr& sounds = *scene::one<GameSoundMgr>();
  sounds.setWaitPlayTime(1);
  d.run(0.2);
  sounds.setWaitPlayTime(0.5f);
  EXPECT_NEAR(sounds.WaitPlay(Ref<Sound>()), 0.8, 0.03);
  EXPECT_EQ(sounds.WaitPlay(Ref<Sound>()), 0);
}

TEST_F(Round, MusicFadesOutBeforeItFadesIn) {
  GameSoundMgr& audio = *scene::one<GameSoundMgr>();
  audio.SetMusicVolume(0);
  audio.PlayMusicFadeOut(1);
  EXPECT_TRUE(audio.GetFadeOutOver());
  audio.SetMusicVolume(0.8f);
  audio.PlayMusicFadeOut(2);
  audio.SetMusicFadeIn(1, 0.6f);
  d.run(1);
  EXPECT_NEAR(audio.GetMusicVolume(), 0.4, 0.01);
  d.run(1);
  EXPECT_NEAR(audio.GetMusicVolume(), 0, 0.01);
  EXPECT_FALSE(audio.GetFadeInOver());
  d.run(0.5);
  EXPECT_NEAR(audio.GetMusicVolume(), 0.3, 0.02);
  d.run(0.6);
  EXPECT_FLOAT_EQ(audio.GetMusicVolume(), 0.6f);
  EXPECT_FALSE(audio.enabled());
}

}  // namespace
