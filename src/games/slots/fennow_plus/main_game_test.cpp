#include "games/slots/fennow_plus/main_game.h"

#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/fennow_plus/jackpots.h"
#include "games/slots/fennow_plus/rules/local_server.h"
#include "games/slots/fennow_plus/slot_mgt.h"

namespace {

using namespace FennowPlus;

TEST(FennowPlusRules, AFaceWinsByLinesFromBothSidesAndByWhoStandsBesideTheMagician) {
  const struct {
    const char* what;
    std::vector<int32_t> face;  // row by row
    int32_t prize, win;
    size_t left, right;
  } cases[] = {
      {"nothing", {4, 1, 2, 3, 4, 5, 6, 7, 8, 3, 7, 2, 3, 4, 6}, PRIZE_NONE, 0, 0, 0},
      {"three from the right", {4, 1, 8, 8, 8, 5, 6, 7, 2, 3, 7, 2, 3, 4, 6}, PRIZE_LINE_WIN, 5, 0, 1},
      {"a whole line pays once", {4, 1, 2, 3, 4, 8, 8, 8, 8, 8, 7, 2, 3, 4, 6}, PRIZE_LINE_WIN, 50, 1, 0},
      {"a girl at his left", {4, 1, 2, 3, 4, 5, 6, 7, 8, 3, 10, 1, 3, 4, 6}, PRIZE_FREE, 0, 0, 0},
      {"a girl at his right", {4, 1, 10, 3, 4, 5, 6, 7, 8, 3, 7, 2, 3, 4, 6}, PRIZE_NONE, 0, 0, 0},
      {"a girl at the end of the row above", {4, 3, 2, 3, 10, 1, 6, 7, 8, 3, 7, 2, 3, 4, 6}, PRIZE_NONE, 0, 0, 0},
      {"five girls before all else", {11, 1, 9, 3, 9, 10, 10, 10, 10, 10, 9, 2, 3, 4, 6}, PRIZE_PJP, 0, 0, 0},
      {"stars before a tiger", {11, 1, 9, 3, 9, 5, 6, 7, 8, 3, 9, 2, 3, 4, 6}, PRIZE_BONUS1, 0, 0, 0}};
  for (const auto& each : cases) {
    std::vector<ST_WinLine> left, right;
    int32_t win = 0;
    EXPECT_EQ(MGLocalServer::_CountLineInfo(1, faceOf(each.face), left, right, win), each.prize) << each.what;
    EXPECT_EQ(std::tuple(win, left.size(), right.size()), std::tuple(each.win, each.left, each.right)) << each.what;
  }
}

TEST(FennowPlusRules, AJackpotsShareGrowsWithTheBetAndLargePoolsStayInRange) {
  const std::vector<int32_t> levels{90, 180}, percents{5000, 10000};
  const auto share = [&](int64_t bet) { return MGLocalServer::_GetCurWinJPCredit(bet, levels, percents, 1'000'001); };
  EXPECT_EQ(std::tuple(share(89), share(90), share(180)), std::tuple(0, 500'000, 1'000'001));
}

struct FennowPlusGame : testing::Test, LocalSlot {
  FennowPlusGame() : LocalSlot("fennow_plus") {}
  MainGameStage& game = dynamic_cast<MainGameStage&>(round);
  MGLocalServer& server = dynamic_cast<MGLocalServer&>(*round.Link->localServer());

  // The player comes back, and the server says where the game stands.
  void rejoin(Cmd_JoinedLobbyComplete join) {
    join.m_recoverBet.assign(kLines, 2);
    join.m_recoverWin = 7;
    join.m_mainFace = join.m_freeFace = inServerOrder(game.play.m_vecReelMatrix);
    join.m_themeSetting = game.m_cmdJoinLobbyComplete.m_themeSetting;
    GameLink::Command welcome = commandOf(FNW_G2U_JOIN_LOBBY_COMPLETE, join);
    receive(welcome);
    d.run(2);
  }
  std::string credit() { return d.read("TopBar/Credit/Number"); }
  std::string win() { return d.read("SlotBar/Win/Label"); }
  static std::string shown(int32_t amount) { return text::number(double(amount), "N0"); }
};

// A refusal and then a win, byte by byte.
TEST_F(FennowPlusGame, SpeaksItsServersLanguage) {
  const GameLink::Command request = commandOf(FNW_U2G_MAIN_SPIN_REQ, Cmd_MainSpinReq{90});
  const std::vector<uint8_t> sent(request.contentData().begin(), request.contentData().end());
  EXPECT_EQ(sent, (std::vector<uint8_t>{90, 0, 0, 0, 9, 0, 0, 0}));

  GameLink::Command reply(FNW_G2U_MAIN_SPIN_ACK);
  const auto ints = [&reply](const std::vector<int32_t>& all) { reply.WriteVector(all); };
  reply.WriteInt32(PRIZE_LINE_WIN), reply.WriteInt32(5), ints({});
  reply.WriteUint16(0);                                                             // from the left
  reply.WriteUint16(1), reply.WriteInt32(1), reply.WriteInt32(5), ints({4, 3, 2});  // from the right
  ints({100}), ints({50}), ints({3}), reply.WriteInt32(0), reply.WriteUint32(0), reply.WriteUint32(0);
  ints({4, 1, 8, 8, 8, 5, 6, 7, 2, 3, 7, 2, 3, 4, 6}), reply.WriteInt32(0);
  server.replied = [&](GameLink::Command&) {};
  spin();
  server.replied = {};
  receive(reply);
  reach(SlotRound::SHOW_RESULT);
  EXPECT_EQ(game.play.m_vecReelMatrix, (slot::Face{4, 5, 7, 1, 6, 2, 8, 7, 3, 8, 2, 4, 8, 3, 6}));
  d.run(0.4);
  EXPECT_EQ(win(), "5");
}

TEST_F(FennowPlusGame, TwoStarsLetTheLastColumnWait) {
  const auto secondsToStopOn = [this](uint8_t third) {
    slot::Face face(slot::kCells, SYMBOL_HAND);
    face[1] = SYMBOL_BONUS_GAME, face[8] = third;
    game.clearShow();
    reels.Spin(), reels.Stop(face);
    const double from = Clock::now();
    d.until([this] { return reels.isSpinFinish(); });
    return Clock::now() - from;
  };
  EXPECT_NEAR(secondsToStopOn(SYMBOL_HAND), 4 * 0.3, 0.1);
  EXPECT_NEAR(secondsToStopOn(SYMBOL_BONUS_GAME), 3 * 0.3 + SlotMgt::kHandUpTime, 0.1);
  EXPECT_EQ(game.m_slotMgt->Listen->state(), ListenModel::STATE_FAILED);
}

// The third reveal has already ended the game on the server, which would not answer a take.
TEST_F(FennowPlusGame, TheMagicianAsTheLastRevealIsPaid) {
  const int32_t before = server.m_iLocalMoney;
  spin(CHEAT_BONUS2);
  for (int reveals = 0; reveals < 2; ++reveals) {
    d.until([this] { return d.canTap("SlotBar/StartBtn") || d.canTap("Choice/Button 2/Retry"); }, 30);
    d.tap(d.canTap("SlotBar/StartBtn") ? "SlotBar/StartBtn" : "Choice/Button 2/Retry");
    d.run(1);
  }
  playOut();
  d.run(3);
  EXPECT_EQ(server.m_iLocalMoney, before - 9 + 80 * 9);
  EXPECT_EQ(credit(), shown(server.m_iLocalMoney));
}

TEST_F(FennowPlusGame, WhoComesBackWithNoRevealLeftIsPaidWhatWasOnShow) {
  rejoin({.m_playState = RECOVER_STATE_BONUS2, .m_bonus2Symbol = BONUS_2_TIGER, .m_bonus2Rounds = 3});
  d.tap("SlotBar/StartBtn");
  d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 30);
  EXPECT_EQ(win(), shown(20 * 18 + 7));
  playOut();
}

TEST_F(FennowPlusGame, WhoComesBackToTheDartsGoesOnAtTheirLevel) {
  std::vector<uint8_t> darts(kDartPlaces);
  darts[0] = darts[3] = darts[7] = 1;
  rejoin({.m_playState = RECOVER_STATE_BONUS3, .m_bonus3SwordPosition = darts});
  EXPECT_FALSE(d.sees("Box/Place 1"));
  EXPECT_TRUE(d.sees("Box/Dart 8"));
  EXPECT_EQ(d.read("Ladder/Row 4/Odds"), "x75");
  EXPECT_EQ(d.read("Ladder/Row 3/Odds"), "?");
  EXPECT_TRUE(d.sees("Ladder/Row 7/Lit")) << "a level that was reached";
  EXPECT_FALSE(d.sees("Ladder/Row 6/Lit"));
}

TEST_F(FennowPlusGame, FreeGamesCountOnceOnTheCreditOnShow) {
  spin(CHEAT_FREE);
  playOut();
  d.run(3);
  EXPECT_EQ(credit(), shown(server.m_iLocalMoney));
}

TEST_F(FennowPlusGame, TheJackpotBoardsStandWhileFreeGamesRun) {
  const JPBoard& board = *game.m_jackpots->m_jpBoard.at(0);
  ST_ThemeSetting& theme = game.m_cmdJoinLobbyComplete.m_themeSetting;
  theme.m_pjpBetLevel = {1}, theme.m_pjpPercent = {10000};
  for (const int32_t state : {int32_t(RECOVER_STATE_FREE), int32_t(RECOVER_STATE_MAIN)}) {
    rejoin({.m_playState = state, .m_freeRemainedCounts = 2});
    const std::string before = board.m_value->text;
    receive(commandOf(FNW_G2U_BROADCAST_3JP, Cmd_BroadcastJP{{.m_pjp = {90'000'000}}}));
    d.run(2);
    EXPECT_EQ(board.m_value->text == before, state == RECOVER_STATE_FREE) << state;
  }
}

TEST_F(FennowPlusGame, ANearWinsSoundsEndBeforeTheLinesAreShown) {
  spin(CHEAT_BONUS1);
  ASSERT_TRUE(d.until([this] { return game.m_slotMgt->Listen->state() == ListenModel::STATE_LISTEN_SUCCESSED; }, 10));
  EXPECT_TRUE(game.SndMgr->isSoundPlaying("SD_x001_09Line_S2_01"));
  ASSERT_TRUE(d.until([this] { return game.m_slotMgt->Listen->state() == ListenModel::STATE_RELEASE; }, 3));
  EXPECT_FALSE(game.SndMgr->isSoundPlaying("SD_x001_09Line_S2_01"));
}

TEST_F(FennowPlusGame, ARefusedSpinIsToldAndTheNextOneCounts) {
  server.replied = [](GameLink::Command&) {};
  spin();
  server.replied = {};
  receive(commandOf(FNW_G2U_MAIN_SPIN_ACK, Cmd_MainSpinAck{.m_result = -1}));
  EXPECT_TRUE(tells(plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::BET_ERROR)));
  EXPECT_FALSE(reels.isSpinFinish()) << "until it has been read";
  TopViewModel::Instance().ButtonClickMessageUI("Btn_Confirm");
  reach(SlotRound::WAIT_SPIN_CLICK);
  spin(CHEAT_FEATURE1);
}

TEST_F(FennowPlusGame, AWinOnALineThatThereIsNotIsRefused) {
  server.replied = [](GameLink::Command&) {};
  spin();
  d.expect("there is no such line");
  receive(commandOf(FNW_G2U_MAIN_SPIN_ACK, Cmd_MainSpinAck{.m_winLineLeft = {{.m_index = -1}}}));
}

TEST_F(FennowPlusGame, AJackpotLeavesACleanScreen) {
  spin(CHEAT_JP2);
  playOut();
  EXPECT_FALSE(d.sees("Jackpot Win/Word"));
  EXPECT_EQ(win(), "0");
}

}  // namespace
