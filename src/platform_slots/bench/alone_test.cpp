/*
 * Plays whole rounds of the slot in a bench scene, with the test in the lobby's place. The fixture
 * answers the slot's requests through event providers and notes what it reports; enter brings the
 * game to its first possible spin, and rest carries it on to the next. The online fixture adds a
 * controllable server for login, errors and repeated requests. Most checks depend on simulated
 * time, so the lengths of the runs are part of what is tested.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "backend/control.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "platform_slots/award/ss_frame_controller.h"
#include "platform_slots/client/slot_game.h"
#include "platform_slots/host/end_game_win_board.h"
#include "platform_slots/host/special_game_base.h"
#include "platform_slots/jackpot/jackpot_by_bet.h"
#include "platform_slots/offline/local_data_server.h"
#include "platform_slots/pages/extra_bet.h"
#include "platform_slots/pages/info_board.h"
#include "platform_slots/pages/info_controller.h"
#include "platform_slots/reels/wheel_block_controller.h"

namespace QEB_GAME_EX {
namespace {

using VyrnSlotGame::SlotGame;

// The test is the lobby: it sets the bet, starts free games, and hears what the slot tells.
class SlotAlone : public testing::Test {
 protected:
  // Providers stand in for replies and enrich them, while listeners copy what the slot tells into
  // the fields. They are in place before the scene loads, because the start sequence already
  // raises some of these events.
  SlotAlone() {
    heard.add(api.OnInitBetEvent, [](const Json&) { game().InitBet(50, 1, 1, 0); });
    heard.add(api.OnSwitchCanSpinEvent, [this](bool on) { canSpin = on; });
    heard.add(api.OnWinEvent, [this](double, double total) { won = total; });
    heard.add(api.OnActiveStartBtnEvent, [this](bool on) { offersFreeGame = on; });
    heard.provide(api.SpinCmd.add, [this] { return Json(++spinsSent); });
    heard.provide(api.SpinCmd.recombine, &withASecondBlock);
    heard.provide(api.StartGameCmd.recombine, [](Json reply) {
      const Json pools = Json::parse(R"({"min_bet": 1, "max_bet": 1000, "base_rate": [20, 3]})");
      return withASecondBlock(reply.set("data", reply["data"].set("extra_info", pools)));
    });
    // topPool is read when a reply is put together, so a test that changes it changes the next
    // reply and not the pool already shown.
    heard.provide(api.InGameJpCmd.recombine,
                  [this](Json reply) { return reply.set("data", Json::object().set("0", topPool)); });
  }

  // Block 1 is a copy of block 0 under another id, so both wheel blocks get the same result.
  static Json withASecondBlock(Json reply) {
    Json blocks = reply["data"]["wheel_blocks"];
    return reply.set("data", reply["data"].set("wheel_blocks", blocks.add(blocks.at(0).set("id", 1))));
  }
  static SlotGame& game() { return *SlotGame::Instance(); }
  static SlotGame::Replay aFreeGame() {
    auto& recorded = *VyrnSlotGame::DS_GameDAO::Instance();
    return {recorded.GetStartGameData(), {recorded.GetSpinData()}, {recorded.GetSpinData(), recorded.GetSpinData()}};
  }

  // Both hints have to be tapped away, and spinning must stay barred until the second is gone.
  void enter() {
    scene::load("platform_bench/Alone");
    for (const char* tip : {"Hint 0", "Hint 1"}) {
      d.until([&] { return d.canTap(tip); });
      EXPECT_FALSE(canSpin);
      d.tap(tip);
    }
    EXPECT_TRUE(canSpin);
  }
  void rest() {
    d.until([this] {
      // The exchange clears the offer as it is read, so one offer starts one special game, even
      // though the condition is tested again and again.
      if (std::exchange(offersFreeGame, false)) game().StartSpGame();
      return canSpin;
    }, 90);
  }
  void bet(int lineBet) { game().ChangeBet(50, lineBet, 1), d.run(5); }

  Driver d{"app/Blank"};
  VyrnSlotGame::SlotAPI& api = VyrnSlotGame::SlotAPI::Instance();
  Subscriptions heard;
  bool canSpin = false, offersFreeGame = false;
  int spinsSent = 0, topPool = 100'000;
  double won = 0;
};

TEST_F(SlotAlone, ReplaysAFreeGameWithoutTheServerAndThenPlaysOn) {
  enter();
  int finished = 0;
  heard.add(api.OnReplayFinishedEvent, [&finished] { ++finished; });
  game().SetReplayData(aFreeGame());
  game().StartReplay();
  EXPECT_FALSE(canSpin);
  // The message is expected of the next call, which tries to set another replay while one runs.
  // The 150 won and the single finish show that the first replay went on unharmed.
  d.expect("回放流程執行中");
  game().SetReplayData({});
  rest();
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(won, 150);
  // The replay itself asks for no spin; the first request goes out with the ordinary spin below.
  EXPECT_EQ(spinsSent, 0);
  game().Spin();
  EXPECT_EQ(spinsSent, 1);
}

TEST_F(SlotAlone, AReplayWaitsForTheRoundThatRuns) {
  enter();
  game().Spin();
  SlotGame::Replay replay = aFreeGame();
  // Without start data the replay has only its spins. It is started in the middle of a round, and
  // the one request counted below belongs to that round.
  replay.startGameData = {};
  game().SetReplayData(replay);
  game().StartReplay();
  rest();
  EXPECT_EQ(won, 150);
  EXPECT_EQ(spinsSent, 1);
}

TEST_F(SlotAlone, ARestartFetchesTheStartAgainAndShowsNoTipTwice) {
  enter();
  int starts = 0;
  heard.add(api.OnGameReadyEvent, [&starts](const Json&) { ++starts; });
  game().RestartGame();
  // A spin during the restart must send nothing.
  game().Spin();
  EXPECT_EQ(spinsSent, 0);
  // No hint is tapped here, so rest would run into its limit if the restart showed them again.
  rest();
  EXPECT_EQ(starts, 1);
  game().Spin();
  EXPECT_FALSE(canSpin);
  rest();
}

TEST_F(SlotAlone, BlocksStartAndStopByGroupsAndTheRoundWaitsForTheLast) {
  enter();
  auto &first = *scene::find("Machine")->get<CVUI_WheelBlockControllerEx>(),
       &side = *scene::find("Side")->get<CVUI_WheelBlockControllerEx>();
  bool allStood = false;
  // Noted inside the event, since a look after rest couldn't tell whether one block was still
  // turning when the event came.
  heard.add(api.OnWheelAllStopEvent, [&] { allStood = !first.IsNowRotateWheel && !side.IsNowRotateWheel; });
  game().Spin();
  // The two checks enclose the start of the second block: at 0.9 only the first turns, at 1.1 the
  // second has begun and its whirl hides the cell.
  d.run(0.9);
  EXPECT_TRUE(first.IsNowRotateWheel && !side.IsNowRotateWheel && !d.sees("Whirl"));
  d.run(0.2);
  EXPECT_TRUE(d.sees("Whirl") && !d.sees("Side/Reel/Cell 2"));
  EXPECT_EQ(side.GameStatus, WheelStatus::Rotate);
  rest();
  EXPECT_TRUE(allStood && !d.sees("Whirl") && d.sees("Side/Reel/Cell 2"));
  // Equal because the second block's data is a copy of the first's.
  EXPECT_EQ(side.GetSymbolByIndex(0, 2)->id(), first.GetResultAry()[0][2]);
}

TEST_F(SlotAlone, AWinningLineIsDrawnAndOnlyItsLampStaysLit) {
  enter();
  for (const auto mode : {SS_FrameControllerEx::Single, SS_FrameControllerEx::ShowAll}) {
    scene::one<SS_FrameControllerEx>()->m_NormalShowMode = mode;
    game().SetReplayData(aFreeGame());
    game().StartReplay();
    d.until([this] { return std::exchange(offersFreeGame, false); });
    game().StartSpGame();
    d.until([this] { return d.sees("Frames/Line 1"); });
    d.picture("platform_bench_lamps.png");
    EXPECT_FALSE(d.sees("Frames/Line 2"));
    EXPECT_EQ(scene::find("Frames/Lamp 1")->get<Image>()->color.a, 1);
    EXPECT_EQ(scene::find("Frames/Lamp 2")->get<Image>()->color.a, 0.25f);
    // The replay has to be over before the next mode sets its own, since one that runs refuses a
    // new one.
    rest();
  }
}

TEST_F(SlotAlone, AllLinesAtOnceAreFramedAsOneAndToldAsASum) {
  enter();
  auto& frames = *scene::one<SS_FrameControllerEx>();
  frames.m_NormalShowMode = SS_FrameControllerEx::ShowAll, frames.m_isNormalNeedShowWinMsg = true;
  std::string told;
  heard.add(gdk().Event_ShowBarMsg,
            [&told](std::string key, std::vector<std::string> words) { told = key + words.at(0); });
  // The prizes add up to 30 + 12 = 42. The entries of 1 mark two places for each line, and no
  // place is shared, so four frames are expected; entries of 0 and -1 get none.
  frames.InitAndStart({{1, 10, {{1, -1, 0}, {1, -1, 0}}, 30}, {2, 11, {{-1, 1, -1}, {-1, -1, 1}}, 12}},
                      scene::find("Machine")->get<WheelblockCtrlExBase>(), {});
  EXPECT_EQ(told, "YouWin42");
  EXPECT_EQ(std::ranges::count_if(frames.object().children(),
                                  [](const auto& o) { return o->name == "Frame" && o->active(); }),
            4);
}

TEST_F(SlotAlone, SheetsOverHiddenCellsStayClear) {
  enter();
  auto& dark = *scene::find("Side")->get<SS_SymbolDarkCtrl_Changeable>();
  dark.DarkAllSymbol();
  dark.LightBingoSymbol({{1, 0, 0}});
  // One character for each sheet, so a failure prints the whole pattern instead of a single wrong
  // flag.
  std::string sheets;
  for (const Ref<Image>& sheet : dark.m_SymbolDark) sheets += sheet->enabled() ? '#' : '.';
  EXPECT_EQ(sheets, "..##.");
}

TEST_F(SlotAlone, TheLeastSpecialGameLastsUntilItsSceneEndsIt) {
  enter();
  Json spin = aFreeGame().spins.front();
  // The recorded spin is altered to announce special game 9, and the replay brings no further
  // spins for it, so nothing in the data can end that game.
  spin.set("data", spin["data"].set("game_state", Json::parse(R"({"sg_state": 1, "current_sg_id": 9})")));
  game().SetReplayData({.spins = {spin}});
  game().StartReplay();
  d.until([this] { return std::exchange(offersFreeGame, false); });
  game().StartSpGame();
  // A long run shows that the game doesn't end by itself; the call to FinishSpecialGame then
  // stands for the scene.
  d.run(20);
  EXPECT_TRUE(scene::one<FreeGameEx>()->IsExecuting && !canSpin);
  scene::one<FreeGameEx>()->FinishSpecialGame();
  rest();
}

TEST_F(SlotAlone, TheLobbyMayPassOverAReplyAndHoldTheNext) {
  using Process = VyrnSlotGame::SpinRespProcess;
  enter();
  // The first reply is passed over, which makes the slot send a second request without another
  // Spin. The reply to that one is held, so the reels go on turning until ContinueSpinRespProcess
  // lets the result through.
  heard.provide(api.OnSetSpinRespProcessFunc,
                [this] { return spinsSent == 1 ? Process::SendNextSpinCmd : Process::Wait; });
  game().Spin();
  d.run(10);
  EXPECT_EQ(spinsSent, 2);
  EXPECT_EQ(scene::find("Machine")->get<CVUI_WheelBlockControllerEx>()->GameStatus, WheelStatus::Rotate);
  game().ContinueSpinRespProcess(Process::ShowResult);
  rest();
}

TEST_F(SlotAlone, TakesThePlatformsOffsetAndOpensRulesOfItsOwn) {
  gdk().SetScreenOption({0, -50}, 0.5f);
  std::string told;
  heard.add(CVUI_InfoCtrl::s_GetInfoDataEvent,
            [&told](const OddsTable&, const Json& extra) { told += extra["max_bet"].text(); });
  heard.add(CVUI_InfoCtrl::s_OpenInfoEvent, [&told] { told += " opens"; });
  heard.add(api.OnInfoPageClosedEvent, [&told] { told += " closed"; });
  enter();
  // Changed back after the scene has started; the checks at the end still find the old offset and
  // scale, so the values are taken on entry and not followed later.
  gdk().SetScreenOption({}, 1);
  game().OpenInfo();
  scene::one<CVUI_InfoCtrl>()->Close();
  // The 1000 is the max_bet that the fixture puts into the start reply, which shows that the extra
  // data reaches the rules before they open.
  EXPECT_EQ(told, "1000 opens closed");
  EXPECT_EQ(scene::find("End")->pos().y, -50);
  EXPECT_EQ(scene::find("End")->scale().x, 0.5f);
}

TEST_F(SlotAlone, TheTopJackpotCountsByTheBetAndADarkOneShowsWhatLightsIt) {
  enter();
  d.run(1);
  EXPECT_TRUE(d.sees("Pools/Dark"));
  EXPECT_EQ(d.read("Pools/Dark"), "The jackpot counts from 500 on");
  const auto shown = [this] { return d.read("Pool 0") + " " + d.read("Pool 1"); };
  d.run(30);
  EXPECT_EQ(shown(), "50,000 750");
  // A line bet of 14 makes 50 * 14 = 700: 700 of 1000 of the 100,000 pool is 70,000, and 700 * 3
  // is 2,100. With 40 the bet of 2,000 is above max_bet, so the top pool stays whole, while the
  // other still grows to 6,000. With 5 the bet of 250 is below 500, and the top pool shows its
  // share for 500.
  for (const auto& [lineBet, pools] : {std::pair{14, "70,000 2,100"}, {40, "100,000 6,000"}, {5, "50,000 750"}}) {
    bet(lineBet);
    d.run(40);
    EXPECT_EQ(shown(), pools) << lineBet;
  }
}

TEST_F(SlotAlone, AFreeGameCardFixesTheJackpotsWhileItIsActive) {
  enter();
  bet(20);
  int finished = 0;
  heard.add(gdk().Event_FinishActivity, [&finished](std::string, Json) { ++finished; });
  game().ActiveActivity("Free_Game_Card", {});
  // The bet is 50 * 20 = 1,000, and the base rate of 20 makes 20,000 of it.
  EXPECT_EQ(d.read("Pool 0"), "20,000");
  // Another activity's end must leave the card active. The card's own name is matched whatever its
  // case, as the three spellings in these tests show.
  game().FinishActivity("other", {});
  EXPECT_TRUE(gdk().IsItemUsing());
  game().FinishActivity("FREE_GAME_CARD", {});
  // Counting starts again a little below the pool: 100,000 * 0.995 = 99,500.
  EXPECT_EQ(d.read("Pool 0"), "99,500");
  EXPECT_EQ(finished, 1);
}

TEST_F(SlotAlone, AWonTopJackpotCountsToTheAwardAndThenFromTheNewPool) {
  enter();
  bet(20);
  auto& jackpots = *scene::one<InGameJPTopCountUpCtrl>();
  jackpots.ShowGetJackpotWithCounter(0, 123'000);
  // The pool drops while the award is on show, and the award must hold its number until it is
  // completed. Only then does the count begin at 40,000 * 0.995 = 39,800.
  topPool = 40'000;
  d.run(16);
  EXPECT_EQ(d.read("Pool 0"), "123,000");
  jackpots.ShowJackpotWinComplete();
  EXPECT_EQ(d.read("Pool 0"), "39,800");
}

TEST_F(SlotAlone, UnderAFreeGameCardTheExtraBetIsOfferedAfterTheRound) {
  enter();
  auto& offer = *scene::find("Bench")->first<ExtraBetTipWindowCtrl>();
  game().InitBet(50, 1, 1, 25);
  game().ActiveActivity("free_game_card", {});
  offer.ShowTip({});
  // Under the card the tip is held back, not dropped: it appears once the round is over.
  EXPECT_FALSE(d.sees("Offer"));
  game().Spin();
  d.until([this] { return d.sees("Offer"); }, 90);
  offer.Hide();
  game().Spin();
  rest();
  EXPECT_EQ(spinsSent, 2);
  // Having been shown once, the tip doesn't return after the second round.
  EXPECT_FALSE(d.sees("Offer"));
}

TEST_F(SlotAlone, TheRulesMirrorAPoolAndThenCountOn) {
  enter();
  bet(20);
  d.until([this] { return d.read("Pool 0") == "100,000"; }, 60);
  scene::find("Bench")->first<CVUI_GameInfoPage>()->Show();
  d.step();
  EXPECT_EQ(d.read("Page/Copy"), "100,000");
  // The bounds below leave out both ends: a copy that stood still would read 100,000, and one that
  // jumped would read 130,000.
  topPool = 130'000;
  d.run(2);
  const double shown = scene::find("Page/Copy")->get<NumberAnimation>()->GetCurrentNumber();
  EXPECT_TRUE(shown > 105'000 && shown < 125'000) << shown;
}

TEST_F(SlotAlone, TheEndBoardFitsTheWinAndGoesEarlyOnlyOnceItHasCounted) {
  enter();
  auto& board = *scene::one<SG_EndGameWinBoardBase>();
  int finished = 0;
  heard.add(board.s_FinishEvent, [&finished] { ++finished; });
  board.ShowSGEndWinBoard(250);
  // This call comes too early to count. The board still stands after 2.5, and only the second
  // call, with the number complete, closes it.
  game().SpeedUpAward();
  d.run(2.5);
  EXPECT_TRUE(d.sees("End/Light"));
  EXPECT_EQ(d.read("End/Light"), "250");
  game().SpeedUpAward();
  EXPECT_EQ(finished, 1);

  // One more than 250 moves the win to the other board. Left alone, it is still there at 4.9 and
  // has finished by 5.1.
  board.ShowSGEndWinBoard(251);
  d.run(4.9);
  EXPECT_TRUE(d.sees("End/Small") && !d.sees("End/Light"));
  d.run(0.2);
  // A win of 0 finishes within the call, with no frame run in between; that makes the third
  // finish.
  board.ShowSGEndWinBoard(0);
  EXPECT_EQ(finished, 3);
}

class SlotAloneOnline : public SlotAlone {
 protected:
  // The server gets the real clock after each frame, and the slot is pointed at its local port.
  // Repeating is switched on for the jackpot request, which the last test relies on.
  SlotAloneOnline() {
    d.afterFrame = [this] { server.time(Clock::real()); };
    heard.provide(api.OnInitGameConfig, [this] {
      VyrnSlotGame::SlotGameConfig config;
      config.GameServerUrl = text::format("http://127.0.0.1:{0}/platform/", {server.http});
      config.NetworkSetting.IsGetJpInfoCmdNeedResend = true;
      return config;
    });
    heard.add(api.OnErrorEvent, [this](VyrnSlotGame::ErrorCode code, const auto&) { errors.push_back(int(code)); });
  }
  backend::Control server;
  std::vector<int> errors;
};

TEST_F(SlotAloneOnline, LogsInAsTheDeviceBeforeItAsksForTheStart) {
  scene::load("platform_bench/Alone");
  d.until([this] { return server.count("platform<SlotGame/start_game") == 1; });
  // By the time the start is asked for, exactly one authentication has gone out.
  EXPECT_EQ(server.count("platform<auth"), 1);
}

TEST_F(SlotAloneOnline, AFailedLoginSendsNothingAndIsToldUntilItIsAccepted) {
  // The count of -1 keeps the fault in place, so each login fails.
  server.fault("platform>login", "status", "500", -1);
  d.expect("VyrnClient登入失敗");
  d.expect("VyrnSlotGame發生錯誤: Network_LoginFail");
  scene::load("platform_bench/Alone");
  d.until([this] { return errors.size() == 2; });
  game().SetErrorIsAccepted();
  // Long enough for another report to show up; the list must still hold just the two from before
  // the error was accepted.
  d.run(11);
  EXPECT_EQ(errors, (std::vector{900, 900}));
  EXPECT_EQ(server.count("platform<SlotGame/*"), 0);
}

TEST_F(SlotAloneOnline, ThePoolsAreAskedForAgainThreeTimesAndThenGivenUp) {
  std::vector<int> repeats;
  heard.add(api.OnSendCmdRetryingEvent, [&repeats](const auto&, int repeat, float) { repeats.push_back(repeat); });
  heard.provide(api.StartGameCmd.set, [this] {
    server.tell("platform SlotGame/start_game " + aFreeGame().startGameData.write());
    return Json::object();
  });
  server.tell(R"(platform jackpot/get_jp_info {"data": {}})");
  // One spoiled reply costs one repeat. The three requests awaited are the failed one, its repeat
  // and the next regular one.
  server.fault("platform>jackpot/get_jp_info", "status", "500", 1);
  scene::load("platform_bench/Alone");
  d.until([this] { return server.count("platform<jackpot/*") == 3; });
  // Lets the third reply arrive before the lasting fault is set, so that the fault begins with a
  // fresh request.
  d.run(0.2);
  EXPECT_EQ(repeats, (std::vector{1}));
  EXPECT_TRUE(errors.empty());

  server.fault("platform>jackpot/get_jp_info", "status", "500", -1);
  d.until([this] { return !errors.empty(); }, 60);
  EXPECT_EQ(errors, (std::vector{910}));
  EXPECT_EQ(repeats, (std::vector{1, 1, 2, 3}));
  const auto asked = server.journal("platform<jackpot/*");
  // Three requests from the first part, one regular one that fails, and its three repeats make
  // seven.
  ASSERT_EQ(asked.size(), 7u);
  // Entry 3 is the failed regular request, so the pauses before entries 4, 5 and 6 double from 4
  // to 8 to 16.
  for (const auto& [i, pause] : {std::pair{4, 4}, {5, 8}, {6, 16}})
    EXPECT_NEAR(asked[i].time - asked[i - 1].time, pause, 0.2);
}

}  // namespace
}  // namespace QEB_GAME_EX
