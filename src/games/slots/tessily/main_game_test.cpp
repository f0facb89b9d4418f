#include "games/slots/tessily/main_game.h"

#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "engine/scene/scene.h"
#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/rules/line_slot_server.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/tessily/feature_bar_mgr.h"
#include "games/slots/tessily/golden_jp_pool.h"
#include "games/slots/tessily/jp_game.h"
#include "games/slots/tessily/rules/local_script.h"
#include "games/test/game_visit.h"

namespace TSL {
namespace {

using enum TSL_Protocol::Command;

TEST(TessilyRules, AGoldenStripRunsIntoItsResultWithoutAStrayCell) {
  GoldenStrip strip;
  strip.SetReelShowNow({0, 0, 0});
  strip.Stop({1, 1, 0});
  std::string entered;
  for (int i = 0; i < 9; ++i) {
    strip.advance();
    entered += strip.isGolden(4) ? '1' : '0';
  }
  EXPECT_EQ(entered, "001111100");
  EXPECT_EQ(SetCoinID(0), 12);
  EXPECT_EQ(SetCoinID(17), 5);
}

TEST(TessilyRules, AMainSpinHasItsFieldsInWireOrder) {
  const auto command =
      commandOf(10, TSL_MainGameData{258, {7}, {{9, 2, 3, 40, 80}}}, TSL_FeatureGameData{{1}, {2}, {3}, {4}, 5, 6});
  const std::vector<uint8_t> bytes{2, 1, 0, 0, 1, 0, 7, 1, 0, 9, 2, 0, 0, 0, 3, 0, 0, 0, 40, 0, 0, 0, 80,
                                   0, 0, 0, 1, 0, 1, 1, 0, 2, 1, 0, 3, 1, 0, 4, 5, 0, 0, 0,  6, 0, 0, 0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

struct Tessily : testing::Test, LocalSlot {
  TSL_MainGame& game = *scene::one<TSL_MainGame>();
  Tessily() : LocalSlot("tessily") {}

  void joinWith(const TSL_RecoverData& recovery) {
    TSL_ThemeSettings theme{line_slots::scriptedTheme(), {}};
    theme.m_vec_iLineBetLevel = {1, 2, 3, 4, 200};
    receive(commandOf(JOIN_LOBBY_COMPLETE, 0, 1, 100, theme, script::setting(), recovery, TSL_JPSetting{}));
  }
  void joinAt(int32_t lineBet) {
    TSL_RecoverData recovery = script::recovery();
    recovery.m_iMainGameBet = lineBet;
    joinWith(recovery);
  }
  void tapSoon(const std::string& path) {
    d.until([&] { return d.canTap(path); }, 600);
    d.tap(path);
  }
  void pickNine() {
    for (int coin = 0; coin < 9; ++coin)
      tapSoon(text::format("Column {0}/Coin {1}/Body/Gift", {coin / 3 + 1, coin % 3 + 1}));
  }
  slot::Face golden() const {
    slot::Face cells;
    for (const Ref<TSL_GoldenReelCtrl>& reel : game.Reels->m_arrGoldenReel)
      for (const size_t place : {3, 2, 1}) cells.push_back(reel->m_img_Bg[place]->enabled());
    return cells;
  }
};

TEST_F(Tessily, GoldenCellsStopWithTheirReelsAndFiveReelsTakeThePoolAndACoinGame) {
  spin(script::Gold_Feature_X5);
  reach(SlotRound::SHOW_RESULT);
  EXPECT_EQ(golden(), slot::ChangeReelMatrix({1, 1, 0, 0, 1, 1, 1, 0, 0, 0, 1, 0, 0, 1, 0}));
  d.until([this] { return d.sees("Golden Win/Amount"); });
  EXPECT_EQ(golden(), slot::Face(15, 1));
  EXPECT_EQ(d.read("Golden Win/Amount"), "9000");
  pickNine();
  d.until([this] { return d.canTap("SlotBar/TakeBtn"); });
  EXPECT_EQ(d.read("Jackpot Win/Stage/Amount"), "5000");
  playOut();
  EXPECT_FALSE(d.sees("Coin Table"));
  EXPECT_FALSE(d.sees("Badge"));
}

TEST_F(Tessily, FreeGamesAreExtendedAndEndInTheirCoinGames) {
  spin(script::FreeGame_Again);
  tapSoon("Offer 3/Down/Card");
  const slot::Face won = reels.face();
  d.until([this] { return d.sees("Free Wilds/Free Wild") && d.read("Free Wilds/Free Wild") == "x2"; }, 60);
  d.until([this] { return d.read("Free Counter/Total") == "13"; }, 300);
  for (int games = 4; games > 0; --games) {
    pickNine();
    tapSoon("SlotBar/TakeBtn");
  }
  playOut();
  EXPECT_TRUE(shows(won));
}

TEST_F(Tessily, TheBetOpensBoardsAndSetsThePool) {
  struct Row {
    int32_t lineBet;
    int open;
    double pool;
  };
  for (const Row& row : {Row{1, 1, 1505}, {2, 2, 3010}, {3, 3, 6765}, {4, 4, 12020}}) {
    joinAt(row.lineBet);
    receive(commandOf(BROADCAST_RPIZEPOOL, 1000));
    EXPECT_EQ(std::ranges::count_if(game.FeatureBarMgr->m_vecImgTweenCtr, [](auto board) { return board->m_bisOpen; }),
              row.open);
    EXPECT_EQ(game.GoldenJpPool->m_unanGolden->GetNumber(), row.pool);
    EXPECT_EQ(d.sees("Pool/Lock"), row.lineBet == 1);
    EXPECT_EQ(game.GoldenJpPool->m_vecJpBoard[0]->text, text::number(5000 * row.lineBet));
  }
}

TEST_F(Tessily, AtTheLowestBetTheMiniIsWonWithoutCoins) {
  joinAt(1);
  spin(script::Gold_Feature_X4);
  forge(FEATURE_JPGAME_SPIN, TSL_FeatureJPGameData{1, 3, {}, 3, 100});
  d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 60);
  EXPECT_FALSE(d.sees("Coin Table"));
  EXPECT_EQ(d.read("Jackpot Win/Stage/Amount"), "100");
}

TEST_F(Tessily, AnInterruptedCoinGameShowsItsOpenCoinsAgain) {
  TSL_RecoverData recovery = script::recovery();
  recovery.m_iState = TSL_Protocol::GAME_STU_FEATUREJP;
  recovery.m_stFeatureJPGameData.m_iCurrentRunTimes = 2;
  recovery.m_iFreeHitFeatureJPTimes = 2;
  recovery.m_iTotalOpenTimes = 9;
  recovery.m_vec_iFeatureJPMatrix[12] = recovery.m_vec_iFeatureJPMatrix[5] = 1;
  joinWith(recovery);
  d.run(8);
  EXPECT_EQ(d.read("Column 1/Coin 1/Body/Flower"), "ORCHID");
  EXPECT_FALSE(d.canTap("Column 6/Coin 3/Body/Gift"));
  EXPECT_TRUE(d.canTap("Column 6/Coin 2/Body/Gift"));
  EXPECT_EQ(game.JpGame->JpEft->m_antrBoardEft[1]->state().name, "Listen");
  EXPECT_EQ(d.read("Badge/Count"), "2");

  // A second near win, ready in the middle of a beat, waits for the next.
  TSL_JpEft& coins = *game.JpGame->JpEft;
  coins.picked(1)[0]->glow(false), coins.picked(1)[1]->glow(false);
  d.run(0.3);
  for (const size_t coin : {7, 8}) coins.m_vecJpEgg[coin]->OpenEgg(2);
  d.run(4.2);
  EXPECT_EQ(coins.m_antrBoardEft[2]->state().name, "Rest");
  d.run(0.4);
  EXPECT_EQ(coins.m_antrBoardEft[2]->state().name, "Listen");
}

TEST(TessilyVisit, FreeGamesGoOnAfterTheConnectionWasLost) {
  GameVisit visit({"tessily"});
  Driver& d = visit.d;
  const GamePlayer player = gamePlayers().at(0);
  visit.enter(player);
  const auto comeBackTo = [&](const char* button) {
    visit.server.tell("script drop");
    d.until([] { return bool(scene::find("Reconnect Window/Window")); }, 10);
    d.until([&] { return d.canTap(button); }, 60);
    d.run(2);
  };
  visit.server.deal("free");
  player.begin(d);
  d.until([&] { return d.canTap("Offer 3/Down/Card"); }, 90);
  comeBackTo("Offer 3/Down/Card");
  d.tap("Offer 3/Down/Card");

  d.until([&] { return visit.server.count("game>22") == 2; }, 120);
  const slot::Face face = scene::one<TSL_WheelMgr>()->face();
  comeBackTo("SlotBar/StartBtn");
  visit.picture("resumed");
  EXPECT_TRUE(d.sees("Welcome Back/Ball 1") && d.sees("Peaks/Night"));
  EXPECT_EQ(scene::one<TSL_WheelMgr>()->face(), face);
  EXPECT_EQ(scene::one<FreeCounter>()->m_txtAlreadyTimes->text, "2");

  d.tap("SlotBar/StartBtn");
  d.until([&] { return visit.server.count("game<21") == 3; }, 10);
  EXPECT_TRUE(visit.server.journal("game<21").back().text.ends_with("03000000"));
  visit.comeToRest();
  visit.expectCredit();
  EXPECT_FALSE(d.sees("Peaks/Night"));
}

TEST_F(Tessily, AWinAboveTheHighestOddsInAllWaysIsNotShown) {
  constexpr int32_t code = plexaslib::GameErrorCode::SERVER_DATA_ERROR_MAINGAME_SPIN_ACK;
  joinAt(2);
  for (const int32_t win : {243'000, 243'001}) {
    playOut();
    script::Spin result = *script::mainSpin(script::NoWin);
    result.win = win;
    forge(MAINGAME_SPIN, 0, result.mainData(), result.featureData());
    spin(script::NoWin);
    d.run(2);
    EXPECT_EQ(tells(plexaslib::GameErrorCode::GetMsg(code) + "(2011)"), win > 243'000);
  }
}

}  // namespace
}  // namespace TSL
