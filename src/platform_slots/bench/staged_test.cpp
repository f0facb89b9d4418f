/*
 * Takes the platform's side of the game in the Staged scene and checks in which order a round's
 * steps are told and what is seen and heard meanwhile. A test calls enter() first, then spin()
 * with reply text put together by the small builders, and waits for a word at the end of steps.
 * Driver time moves everything on, and after each frame the short sounds that have begun are
 * collected as well. The special games, features and pools are finished or opened by calling their
 * components directly.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "platform_slots/award/award_controller.h"
#include "platform_slots/award/frame_controller.h"
#include "platform_slots/host/main_game_host.h"
#include "platform_slots/host/special_game_base.h"
#include "platform_slots/jackpot/jackpot_by_bet.h"
#include "platform_slots/pages/extra_bet.h"
#include "platform_slots/pages/info_board.h"
#include "platform_slots/reels/feature_controller.h"
#include "platform_slots/reels/wheels_block_manager.h"

namespace QEB_GAME_EX {
namespace {

// The test is the platform's client: it writes the replies, and notes the steps that the facade tells.
class PlatformStage : public testing::Test {
 protected:
  // Each event adds one word to steps, so a whole round can be compared as a single string. An
  // error adds its code as the word, which is how 102 and 202 get in among the steps.
  PlatformStage() {
    for (const auto& [event, word] : {std::pair{&gdk().Event_ReadyToSpin, "ready"},
                                      {&gdk().Event_WheelStop, "stopped"},
                                      {&gdk().Event_IsRecoveryStatus, "recovery"},
                                      {&gdk().Event_ShowEnterSpecialGameBtn, "offer"},
                                      {&gdk().Event_SpecialGameStarted, "special"},
                                      {&gdk().Event_SpecialGameEnded, "back"}})
      heard.add(*event, [this, word] { note(word); });
    heard.add(gdk().Event_ShowAwardStart, [this](WinType) { note("award"); });
    heard.add(gdk().SendNextFeverCmd, [this](int32_t, Json) { note("fever"); });
    heard.add(gdk().Error, [this](std::string code) { note(code); });
    d.afterFrame = [this] { listen(); };
  }

  // The argument is the inside of the data object without its braces, so that callers can join
  // further members with a comma.
  static Json reply(const std::string& members) { return Json::parse(R"({"data": {)" + members + "}}"); }
  // Reels are keyed by their number as text: {{17, 18}, {5}} becomes {"0": [17, 18], "1": [5]}.
  // The count is read before the new member is added, so numbering starts at 0.
  static std::string grid(const ReelGrid& reels) {
    Json numbered = Json::object();
    for (const Strip& reel : reels) {
      Json cells = Json::list();
      for (const int16_t id : reel) cells.add(id);
      numbered.set(std::to_string(numbered.count()), cells);
    }
    return numbered.write();
  }
  // A block with these three symbols on its middle row.
  static std::string block(const Strip& middle = {10, 11, 12}, const std::string& more = "") {
    // Each id is the third of five cells, so {7} gives {"0": [13, 14, 7, 15, 16]}, and the tests
    // find it at visible index 1. What is passed as more is raw text for further members of the
    // block.
    ReelGrid reels;
    for (const int16_t id : middle) reels.push_back({13, 14, id, 15, 16});
    return R"({"result_wheels": )" + grid(reels) + (more.empty() ? "" : ", " + more) + "}";
  }
  static std::string blocks(const std::string& list = block()) { return R"("wheel_blocks": [)" + list + "]"; }
  static std::string winning(int id) {
    return blocks() + R"(, "game_state": {"sg_state": 1, "current_sg_id": )" + std::to_string(id) + "}";
  }
  template <class T>
  static T& the(std::string_view path) {
    return *scene::find(path)->get<T>();
  }
  // Counts direct children that are active. Objects that wait in a pool are switched off and so do
  // not count.
  static int shownBelow(std::string_view path) {
    return int(std::ranges::count_if(scene::find(path)->children(), [](const auto& child) { return child->active(); }));
  }

  // The bet and the start data have to be there before the start event and the tips, after which
  // the first ready can come. Both blocks get the same strips; more lets a test begin in the
  // middle of a special game.
  void enter(const std::string& more = "") {
    gdk().SetBetInfo(10, 10, 100, {});
    gdk().InitGame();
    const std::string strips = grid({{17, 18}, {17, 18}, {17, 18}});
    gdk().SetStartGameData(reply(R"("wheel_blocks": [{"fake_wheels": )" + strips + R"(}, {"id": 1, "fake_wheels": )" +
                                 strips + R"(}],
        "odds": {"0": [0, 0, 20, 50], "1": [0, 5], "2": [7]},
        "extra_info": {"min_bet": 100, "max_bet": 200, "base_rate": [3]})" +
                                 (more.empty() ? "" : ", " + more)));
    gdk().Event_SetStartGameData();
    gdk().SetProcessToWaiting(true, false);
    gdk().ShowGameStartTips();
  }
  void spin(const std::string& members = blocks()) {
    // Steps and sounds are cleared before the event, so a test sees this round alone and not the
    // ready that came before it.
    steps.clear(), sounds.clear();
    gdk().Event_Spin();
    // The reply comes a little later than the spin, so that the reels are already turning when it
    // arrives.
    d.run(0.2);
    gdk().SetSpinData(reply(members));
  }
  void waitFor(const char* step) {
    // This looks at the end of steps and returns at once if the word already stands there. After a
    // ready, steps must be cleared before waiting for the next one; several words can be asked for
    // together, as in "stopped award ready".
    d.until([&] { return steps.ends_with(step); });
  }
  void note(const std::string& word) { steps += (steps.empty() ? "" : " ") + word; }
  std::vector<Ref<SoundSource>> sources() const { return scene::find("Staged")->below<SoundSource>(); }
  void listen() {
    std::vector<Ref<SoundSource>> now = sources();
    // Loops are left out, so music and looping win sounds do not appear among the sounds.
    std::erase_if(now, [](const auto& source) { return !source->sound || source->loop; });
    for (const auto& source : now)
      if (!std::ranges::count(m_sounding, source)) sounds.push_back(source->sound->name);
    m_sounding = now;
  }

  Driver d{"platform_bench/Staged"};
  Subscriptions heard;
  // It is looked up in the scene, so it has to be declared after the driver.
  CVUI_WheelBlockControllerEx& machine = the<CVUI_WheelBlockControllerEx>("Machine");
  std::string steps;
  std::vector<std::string> sounds;

 private:
  std::vector<Ref<SoundSource>> m_sounding;
};

// --- the round

TEST_F(PlatformStage, AReplyThatCannotBeReadOrShownIsAnErrorAndAGoodOneStillEndsTheSpin) {
  enter();
  gdk().Event_Spin();
  // The five replies give two kinds of error. The empty object and the line without cells cannot
  // be read and give 102; no block, too few reels and the unknown symbol 99 can be read but not
  // shown and give 202. The spin stays open throughout, so the good reply after them still ends
  // it.
  gdk().SetSpinData(Json::object());
  for (const std::string& members : {blocks(block({10, 11, 12}, R"("bingo": [{"win": 5}])")), blocks(""),
                                     blocks(block({10, 11})), blocks(block({10, 11, 99}))})
    gdk().SetSpinData(reply(members));
  gdk().SetSpinData(reply(blocks()));
  d.run(4);
  EXPECT_EQ(steps, "ready 102 102 202 202 202 stopped ready");
}

TEST_F(PlatformStage, APauseLetsTheReelsStopHoldsTheAwardAndKeepsThePlayersMute) {
  enter();
  // A source without a sound counts as silent, so this holds when everything that has a sound is
  // muted.
  const auto isSilent = [this] {
    return std::ranges::all_of(sources(), [](const auto& s) { return !s->sound || s->mute; });
  };
  for (const bool isMuted : {false, true}) {
    gdk().SetMuted(isMuted);
    spin(blocks() + R"(, "this_win_amount": 150, "win_type": 2)");
    gdk().PleasePauseGame(true);
    d.run(6);
    EXPECT_EQ(steps, "stopped");
    EXPECT_TRUE(isSilent());
    gdk().PleasePauseGame(false);
    // Ending the pause must give back the mute that the player chose, not simply switch the sound
    // on.
    EXPECT_EQ(isSilent(), isMuted);
    waitFor("stopped award ready");
  }
  // The mute is taken back, so that it does not stay with what runs after this test.
  gdk().SetMuted(false);
}

TEST_F(PlatformStage, SeveralBlocksStopByGroupsAndAreHurriedOnlyOnceAllAreStopping) {
  // The second block is switched on before enter(), since that is when the game starts its blocks.
  scene::one<WheelsBlockManagerEx>()->WheelControllerList[1].ActiveOnStart = true;
  enter();
  const auto& side = the<CVUI_WheelBlockControllerEx>("Side");
  const auto secondsToStop = [&](bool hurries) {
    gdk().Event_Spin();
    d.run(1);
    EXPECT_TRUE(machine.IsNowRotateWheel && side.IsNowRotateWheel);
    // The side block comes first in the list and carries its id, while the main block has none.
    // The checks below thus also show that the blocks are matched by id and not by their place.
    gdk().SetSpinData(reply(blocks(block({7}, R"("id": 1)") + "," + block())));
    const double begun = Clock::now();
    d.run(0.2);
    // At 0.2 seconds the side block still rotates without stopping, so this click must have no
    // effect. The one at 0.4 seconds may hurry the reels.
    gdk().Event_ClickStop();
    EXPECT_EQ(side.GameStatus, WheelStatus::Rotate);
    EXPECT_FALSE(gdk().Event_CheckIsDoQuickStop());
    d.run(0.2);
    if (hurries) gdk().Event_ClickStop();
    EXPECT_EQ(gdk().Event_CheckIsDoQuickStop(), hurries);
    // The words of the start or of the earlier spin would end the wait at once, since this test
    // does not go through spin().
    steps.clear();
    waitFor("stopped ready");
    EXPECT_TRUE(side.CheckSymbolIDInResult(0, 7) && side.GetSymbolByVisibleSortedIndex(0, 1)->id() == 7);
    EXPECT_EQ(machine.GetSymbolByVisibleSortedIndex(2, 1)->id(), 12);
    return Clock::now() - begun;
  };
  constexpr double kToRest = 0.75;  // five cells, the break and the bound
  // The hurried spin ends 0.4 seconds after the reply plus the time to rest, about 1.15; the other
  // one takes 0.3 + 2 + 0.75, about 3.05.
  EXPECT_NEAR(secondsToStop(true), 0.4 + kToRest, 0.12);
  EXPECT_NEAR(secondsToStop(false), 0.3 + 2 + kToRest, 0.12);
}

TEST_F(PlatformStage, TheReelAfterASlowOneWaitsUntilThatRests) {
  enter();
  for (const bool hurries : {false, true}) {
    // The 1 marks the middle reel as the slow one. The click of the second round must not remove
    // the suspense, nor let the last reel go before the middle one rests.
    spin(blocks(block({10, 11, 12}, R"("pre_win_wheels": [0, 1, 0])")));
    if (hurries) gdk().Event_ClickStop();
    d.until([this] { return d.sees("Suspense 1"); });
    d.until([this] { return machine.wheel(1).WheelStatus() == CVUI_WheelEx::Status::BreakToBound; });
    EXPECT_LT(machine.wheel(1).NowRotateInfo->WheelRotateSpeed, 2000);
    EXPECT_TRUE(machine.wheel(2).awaitsResult());
    waitFor("stopped ready");
    EXPECT_FALSE(d.sees("Suspense 1"));
  }
}

TEST_F(PlatformStage, TheReelsWaitForEachFeatureThatPlaysAndForNoOther) {
  enter();
  auto& flash = the<FeatureRemoteEx>("Flash");
  // Four seconds would be enough for the reels to go on by themselves, so the unchanged status and
  // the empty steps show that the feature holds them. Finish() then lets the round continue to the
  // next feature or to its end.
  const auto finish = [&](int value, WheelStatus reels) {
    d.run(4);
    EXPECT_EQ(machine.GameStatus, reels);
    EXPECT_EQ(flash.m_Data.value().Value.whole(), value);
    EXPECT_EQ(steps, "");
    flash.Finish();
  };
  // The first list plays while the reels turn, the second after they have stopped. A key that no
  // feature answers to is passed over, and the two entries for flash play one after the other, not
  // together. The stop itself is told only when they are done.
  spin(blocks(block({10, 11, 12}, R"("feature_wheels": {"rot_feature_map": [{"key": "flash", "value": 1}],
      "end_feature_map": [{"key": "unknown", "value": 0}, {"key": "flash", "value": 2}, {"key": "flash", "value": 3}]})")));
  finish(1, WheelStatus::Rotate);
  finish(2, WheelStatus::AllStopped);
  finish(3, WheelStatus::AllStopped);
  waitFor("ready");

  spin();
  // A feature may also be put in by code after the reply, and it holds the end of the round in the
  // same way.
  scene::one<FeatureControllerEx>()->SetFeatureData({{"flash", 4, FeatureType::SingleEnd}});
  finish(4, WheelStatus::AllStopped);
  waitFor("ready");
}

// --- what is shown of it

TEST_F(PlatformStage, SpecialSymbolsLandWithARisingSoundWhileTheirGameCanBeReached) {
  using Sounds = std::vector<std::string>;
  enter();
  // Every reel brings a special symbol, so the sound rises from reel to reel.
  spin(blocks(block({2, 5, 2})));
  waitFor("ready");
  EXPECT_EQ(sounds, (Sounds{"room_classic", "room_high", "room_super"}));
  EXPECT_EQ(shownBelow("Shows/Animations"), 3);

  // The middle reel breaks the row. The first sound is still the special one, but the last reel
  // gives a plain tick although it has a 2, because the game can no longer be reached.
  spin(blocks(block({5, 10, 2})));
  d.until([] { return shownBelow("Shows/Animations") == 1; });
  d.step(2);
  EXPECT_LT(the<Animator>("Animations/Lands").state().time, 0.5) << "one from the pool plays from its beginning";
  waitFor("ready");
  EXPECT_EQ(sounds, (Sounds{"room_classic", "tick", "tick"}));
  EXPECT_EQ(shownBelow("Shows/Animations"), 0);
  EXPECT_TRUE(shownBelow("Shows/Copies") == 1 && !d.sees("Reel 0/Cell 2")) << "the gem lies above the mask";

  spin(blocks(block({2, 2, 2})));
  // With a quick stop the reels land together, and one sound stands for all three instead of one
  // for each.
  gdk().Event_ClickStop();
  d.until([] { return shownBelow("Shows/Shines") == 3; });
  waitFor("ready");
  d.run(0.3);
  EXPECT_EQ(sounds, (Sounds{"gift"}));
  EXPECT_EQ(shownBelow("Shows/Shines") + shownBelow("Shows/Animations") + shownBelow("Shows/Copies"), 0);
}

TEST_F(PlatformStage, LinesAreFramedTogetherAndThenInTurnUntilTheBetChanges) {
  enter();
  spin(blocks(block({5, 5, 5},
                    R"("bingo": [{"pos": [[0, 1, 0], [0, 1, 0], [0, 1, 0]]}, {"pos": [[1, 0, 0], [0, 1, 0]]}])")) +
       R"(, "this_win_amount": 150, "win_type": 2)");
  waitFor("award");
  d.run(1.2);
  d.picture("platform_bench_lines.png");
  // Comparing the two for inequality means that exactly one title is shown.
  EXPECT_NE(d.sees("Effects/Count/Title 1"), d.sees("Effects/Count/Title 2"));
  EXPECT_TRUE(d.sees("Effects/Count/Late"));
  std::vector<int> frames;
  for (int step = 0; step < 4; ++step, d.run(2.5)) frames.push_back(shownBelow("Frames"));
  // The first line has three cells and the second has two, and they share the middle cell of the
  // second reel. Together they need 3 + 2 - 1 = 4 frames, then each line is shown alone with 3 and
  // 2, and then it begins again.
  EXPECT_EQ(frames, (std::vector{4, 3, 2, 4}));
  gdk().Event_ClickChangeBet();
  EXPECT_EQ(shownBelow("Frames") + shownBelow("Shows/Animations"), 0);
  // A changed bet takes away the frames and animations, but the copies of the symbols stay, since
  // the reels still show them.
  EXPECT_EQ(shownBelow("Shows/Copies"), 3);
}

TEST_F(PlatformStage, ThePlatformMayWriteABigWinAndEndIt) {
  enter();
  spin(blocks() + R"(, "this_win_amount": 4000, "win_type": 4)");
  waitFor("award");
  d.run(0.1);
  // The platform's amount is written without its fraction, so 1234.4 reads 1,234.
  gdk().Event_AssignWinEffectText(1234.4);
  EXPECT_EQ(d.read("Effects/Count/Told"), "1,234") << "without lines the effect does not wait for frames";
  gdk().Event_AssignWinEffectTextFinish();
  d.run(0.5);
  gdk().Event_ForceStopBigWinEffect();
  d.run(0.1);
  EXPECT_EQ(steps, "stopped award ready");
  EXPECT_EQ(shownBelow("Effects"), 0);
}

// --- special games

TEST_F(PlatformStage, AGameThatBeginsInMidSpinIsResumedBeforeTheAward) {
  enter(R"("game_state": {"sg_state": 3, "current_sg_id": 2, "recovery_need_start": true})");
  gdk().Event_ClickSpGameStartBtn();
  auto& game = the<FreeGameEx>("Midspin");
  game.FinishedToShowAward();
  d.run(0.5);
  EXPECT_EQ(gdk().GetPlayMode(), GamePlayMode::SpecialGame);
  game.FinishSpecialGame();
  waitFor("ready");
  // There is neither a stopped nor an award here, because the round was taken up again from the
  // start data and not spun.
  EXPECT_EQ(steps, "recovery recovery special offer back ready");

  spin(winning(2));
  // This is checked straight after the reply, before another frame: a game with this id begins
  // while the reels still turn, without waiting for a stop.
  EXPECT_EQ(steps, "special");
  d.run(3);
  scene::one<SpecialGameAgent>()->SetNeedBackToMGToAfterShowAward();
  game.FinishSpecialGame();
  waitFor("ready");
  EXPECT_EQ(gdk().GetPlayMode(), GamePlayMode::Normal);
}

TEST_F(PlatformStage, AFreeGameIsResumedAndGoesOnAfterAGameThatItWins) {
  enter(R"("game_state": {"sg_state": 3, "current_sg_id": 0, "current_script": {"sg_map": {"0": 2, "1": 5}}})");
  std::string bar;
  heard.add(gdk().Event_SetFreeGameBarSpinTimes, [&bar](int32_t played, int32_t) { bar += std::to_string(played); });
  const auto freeSpin = [](int state, int left) {
    // Member 0 of the map is the number of spins left, 1 their total and 3 the block to show. The
    // format call covers just the first piece, because the rest has braces of its own.
    return reply(text::format(R"("sg_state": {0}, "sg_map": )", {state}) + R"({"0": )" + std::to_string(left) +
                 R"(, "1": 5, "3": )" + block() + "}");
  };
  waitFor("fever");
  // The first reply has a state that is not accepted, and the second speaks of another game and
  // has no map. Neither may use up the waiting request, since the good reply after them is still
  // taken.
  EXPECT_THROW(gdk().SetNextFeverData(freeSpin(7, 1)), Error);
  EXPECT_THROW(gdk().SetNextFeverData(reply(R"("sg_id": 1, "sg_state": 2)")), Error);
  gdk().SetNextFeverData(freeSpin(2, 1));
  // The other game is requested in the middle of the free game, so it has to come between two of
  // its spins.
  scene::one<SpecialGameAgent>()->SetRequest({.SpecialGameID = 1, .SGState = SpecialGameState::INIT});
  heard.provide(SpecialGameAgent::s_CustomEnterSGMessage, [this](int32_t id, Json, Callback<void()> begin) {
    note("announces " + std::to_string(id));
    begin();
  });
  waitFor("announces 1");
  d.run(3);
  the<FreeGameEx>("Pick").FinishSpecialGame();
  waitFor("fever");
  gdk().SetNextFeverData(freeSpin(4, 0));
  waitFor("ready");
  // After the game in between, the free game asks for its next spin without telling special again,
  // and back comes once, when the state is 4 and no spins are left.
  EXPECT_EQ(steps, "recovery special fever announces 1 fever back ready");
  // The bar is told 3 and then 4, which are the five spins less the 2 and the 1 that are left.
  EXPECT_EQ(bar, "34");
}

TEST_F(PlatformStage, AGameMayHandItsSpinsAwardBackToTheMainGame) {
  enter();
  spin(winning(2) + R"(, "this_win_amount": 150, "win_type": 2)");
  d.run(3);
  scene::one<SpecialGameAgent>()->SetNeedBackToMGToShowAward();
  auto& game = the<FreeGameEx>("Midspin");
  game.NowFeverProcessStatus = SpecialGameAgent::DoAfterShowAward;  // where a game ends
  game.FinishSpecialGame();
  waitFor("ready");
  // The award comes after back: the main game shows it, not the special game that has just ended.
  EXPECT_EQ(steps, "special back award ready");
}

TEST_F(PlatformStage, AnAwardThatIsHandedBackComesBeforeTheGameThatWaits) {
  enter();
  spin(winning(2) + R"(, "this_win_amount": 150, "win_type": 2)");
  d.run(3);
  auto& agent = *scene::one<SpecialGameAgent>();
  // Both wishes are made while the first game still runs: another game is to follow, and the award
  // is to go to the main game. The steps show that the award goes first and the second game is
  // offered after it.
  agent.SetRequest({.SpecialGameID = 1, .SGState = SpecialGameState::INIT});
  agent.SetNeedBackToMGToShowAward();
  const auto finish = [](FreeGameEx& game) {
    game.NowFeverProcessStatus = SpecialGameAgent::DoAfterShowAward;
    game.FinishSpecialGame();
  };
  finish(the<FreeGameEx>("Midspin"));
  waitFor("offer");
  gdk().Event_ClickSpGameStartBtn();
  d.run(3);
  finish(the<FreeGameEx>("Pick"));
  waitFor("ready");
  EXPECT_EQ(steps, "special back award offer special back ready");
}

TEST_F(PlatformStage, AWinInASpecialGameLoopsItsSoundAndEndsWithAnother) {
  enter();
  const auto loops = [this] {
    return std::ranges::any_of(sources(),
                               [](const auto& s) { return s->loop && s->playing() && s->sound->name == "win_medium"; });
  };
  for (const WinType type : {WinType::LightWin, WinType::BigWin}) {
    sounds.clear();
    // The effect is asked for directly, without a spin, so no reel sounds can get into the list.
    gdk().Event_PlayWinEffect({.m_bIsSpecialGame = true, .m_dThisWin = 500, .m_WinType = type, .m_fWinOdds = 5});
    EXPECT_TRUE(loops());
    d.until([&] { return !loops(); }, 30);
    d.run(4);
    // The loop itself is left out by listen(), so the ending must be the one short sound that is
    // heard.
    EXPECT_EQ(sounds, std::vector<std::string>{"coin_end"});
  }
}

// --- pools, tips and rules

TEST_F(PlatformStage, APoolIsOpenedShowsItsWinnersIsWonAndCountsAgain) {
  int asked = 0;
  heard.add(gdk().SendInGameJackpotDataCmd, [&asked] { ++asked; });
  heard.provide(gdk().GetWinnerListGobj, [](int32_t, bool) { return scene::find("Staged")->find("Names"); });
  enter();
  // The bet is 100 and the highest 200, so 20000 * 100 / 200 = 10000 is this bet's share. The
  // count starts at 99.5 percent of it, which is 9950.
  gdk().SetInGameJackpotData(reply(R"("0": 20000)"), 2);
  EXPECT_EQ(d.read("Pools/Pool"), "9,950") << "half of the highest bet has half of the pool";
  auto& board = *scene::one<InGameJackpotPoolsCtrl>();
  board.HideJackpotPoolBaord(0);
  EXPECT_TRUE(d.sees("Pool/Shut") && !d.sees("Pool/Open"));
  board.ShowJackpotPoolBaord(0);
  // Hiding another pool must leave pool 0 open.
  board.HideJackpotPoolBaord(1);
  EXPECT_TRUE(d.sees("Pool/Open") && !d.sees("Pool/Shut"));
  d.run(0.5);
  EXPECT_EQ(d.read("Winners/List"), "Ann 12,000");
  EXPECT_EQ(scene::find("List/Names")->worldPos(), scene::find("Winners/List")->worldPos());

  auto& byBet = *scene::one<InGameJPQuotaAccPlusCtrl>();
  byBet.ShowGetJackpot(0, 10'007);
  EXPECT_EQ(asked, 2);
  // The fresh amount arrives while the win is on show. The pool has to keep showing 10,007 until
  // the win is declared complete, and then count from 1,990 towards 4000 * 100 / 200 = 2000.
  gdk().SetInGameJackpotData(reply(R"("0": 4000)"), 2);
  d.run(1);
  d.picture("platform_bench_pool.png");
  EXPECT_TRUE(d.read("Pools/Pool") == "10,007" && d.sees("Pool/Won"));
  byBet.ShowJackpotWinComplete();
  EXPECT_TRUE(d.read("Pools/Pool") == "1,990" && !d.sees("Pool/Won"));
  d.run(2.1);
  EXPECT_EQ(d.read("Pools/Pool"), "2,000");

  gdk().SetBetInfo(10, 5, 50, {});
  gdk().Event_ClickChangeBet();
  // With a bet of 50, below min_bet, the amount no longer comes from the pool but from the base
  // rate: 3 * 50 = 150.
  EXPECT_EQ(d.read("Pools/Pool"), "150") << "below the least bet";
  EXPECT_EQ(d.read("Pools/Tip 1"), "It counts from 100 on");
}

TEST_F(PlatformStage, TheExtraBetsTipHoldsTheStartAndCanBeShownAgainOutOfTurn) {
  // This value is static and outlives the scene, so it is set before enter() and put back to 0 at
  // the end; otherwise later tests would meet the offer too.
  SlotGameDataEx::s_fExtraBetValue = 5;
  heard.provide(gdk().Event_GetExtraBetButtonPos, [] { return Vec2{-400, -200}; });
  enter();
  // Asking for the tips a second time must not get past the open window: no ready is told until
  // the player has answered it.
  gdk().ShowGameStartTips();
  EXPECT_TRUE(d.sees("Offer") && steps.empty());
  auto& offer = the<ExtraBetTipWindowCtrl>("Offer");
  offer.OnClickOK();
  waitFor("ready");
  EXPECT_EQ(offer.object().worldPos(), (Vec3{-400, -200}));

  auto& tips = *scene::one<GamePopupTipManager>();
  // There is one tip, at index 0. The indices -1 and 1 show nothing and do not run their callback,
  // so read appears once.
  for (const int index : {-1, 1, 0}) tips.ShowTargetTip(index, [this] { note("read"); });
  EXPECT_TRUE(d.sees("Offer"));
  // Closing had moved the window to the button, so it has to return to the centre before it is
  // shown again.
  EXPECT_EQ(offer.object().pos(), Vec3{});
  offer.OnClickOK();
  d.run(1);
  EXPECT_EQ(steps, "ready read");
  SlotGameDataEx::s_fExtraBetValue = 0;
}

TEST_F(PlatformStage, TheRulesDropInTurnAPageForEachSwipeAndCloseOnce) {
  enter();
  heard.add(gdk().Event_InfoPageClosed, [this] { note("closed"); });
  gdk().Event_ClickInfoBtn();
  d.run(0.3);
  // From the odds [0, 0, 20, 50] come a count of symbols, a dot and the pay: the fourth place
  // gives 4.50 and the third 3.20. The highest count stands first, and zeros are left out.
  EXPECT_EQ(d.read("Page 1/Box"), "4.50\n3.20");
  // The first swipe would go back from the first page and the fourth on from the last; both stay
  // where they are. The count of one after each swipe shows that the page before has gone.
  for (const auto& [by, page] :
       {std::pair{100.f, "Page 1"}, {-100.f, "Page 2"}, {-100.f, "Page 3"}, {-100.f, "Page 3"}, {100.f, "Page 2"}}) {
    d.drag("Rules/Board", {by, 0});
    d.run(0.6);
    EXPECT_TRUE(d.sees(page) && shownBelow("Board/Pages") == 1) << page;
  }
  d.picture("platform_bench_rules.png");
  the<CVUI_GameInfoBoard>("Rules/Board").OnCloseClick();
  // The second click comes while the board is already closing and must not tell closed again.
  the<CVUI_GameInfoBoard>("Rules/Board").OnCloseClick();
  d.run(0.3);
  EXPECT_EQ(steps, "ready closed");
  // There is no such page, so the rules open at the first one.
  gameHost().ShowInfoWithTargetPage(7);
  d.run(0.3);
  EXPECT_TRUE(d.sees("Page 1"));
}

// --- sound

TEST_F(PlatformStage, TheMusicFollowsTheMasterVolumeAndFadesWhenNobodyPlays) {
  enter();
  spin();
  // This relies on the music being the first source that the scene lists.
  const Ref<SoundSource> music = sources().at(0);
  // The master acts on the volume that is there: 0.5 twice gives 0.25. After 0 a product would
  // stay at 0, yet 1 has to bring back full volume.
  for (const auto& [master, volume] : {std::pair{0.5f, 0.5f}, {0.5f, 0.25f}, {0.f, 0.f}, {1.f, 1.f}}) {
    gdk().Event_SetAllAudioVolumn(master);
    EXPECT_EQ(music->volume, volume);
  }
  waitFor("ready");
  // The fade begins about five seconds after the round: the music is still at full volume at 4.9
  // seconds and silent at 6.2.
  d.run(4.9);
  EXPECT_EQ(music->volume, 1);
  d.run(1.3);
  EXPECT_EQ(music->volume, 0);
  SlotAudioManager::Instance->LoudnessInit();
  EXPECT_EQ(SlotAudioManager::Instance->CurVolume(), 1) << "the table does not name this scene";
  SlotAudioManager::Instance->StopAllPlayingAudio();
  EXPECT_FALSE(music->playing());
}

}  // namespace
}  // namespace QEB_GAME_EX
