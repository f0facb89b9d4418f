#include <numeric>
#include "app/config/refusal.h"

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "framework/game/purse/won_away.h"
#include "games/table/chinese_poker/main_game.h"
#include "games/test/game_test.h"

namespace {

using enum ChinesePoker_Join::EM_GAME_STATE;

struct ChinesePokerTable : GameTest {
  ChinesePoker_Join& join() { return *scene::one<ChinesePoker_Join>(); }
  void confirm() { d.tap("MessageBox/Window/Btn_Confirm"), d.step(2); }
  void waitFor(ChinesePoker_Join::EM_GAME_STATE stu) {
    ASSERT_TRUE(d.until([&] { return join().m_iStu == stu; }, 120)) << int(stu);
  }
  void beginToSort(const std::string& hall, const std::string& deal = "") {
    if (!deal.empty()) server.deal(deal);
    d.tap("Halls/" + hall);
    waitToTap("Adjust/Hand/Card 01");
  }
  void choose(int count) {  // the lowest that are in the hand
    for (int card = 1; card <= 13 && count > 0; ++card) {
      const std::string path = text::format("Adjust/Hand/Card {0:D2}", {card});
      if (d.canTap(path)) d.tap(path), --count;
    }
    d.run(0.3);
  }
  void tap(const std::string& path) { d.tap(path), d.run(0.3); }
};

TEST_F(ChinesePokerTable, CardsAreLaidByHand) {
  beginToSort("Hall 2");
  d.picture("chinese_poker_sorting.png");
  d.run(1);
  choose(5);
  EXPECT_FALSE(d.canTap("Adjust/Rows/Row 3/PutInBtn")) << "there is room for three";
  d.picture("chinese_poker_chosen.png");
  tap("TopBar/InfoBtn");
  d.picture("chinese_poker_rules.png");
  EXPECT_TRUE(d.sees("Time Left/Number")) << "the rules can be read while the time runs";
  tap("Info/Pages/Close");
  tap("Adjust/Rows/Row 1/PutInBtn");
  tap("Adjust/Help/Switch");
  tap("Adjust/Help/Types/pair");
  d.picture("chinese_poker_by_hand.png");
  tap("Adjust/Rows/Row 3/PutInBtn");
  choose(5);
  tap("Adjust/Rows/Row 2/PutInBtn");
  EXPECT_TRUE(d.sees("Adjust/ClearAllOrDone")) << "the last three have followed";
  EXPECT_FALSE(d.canTap("Adjust/ClearAllOrDone/Done")) << "the middle is better than the back";
  d.picture("chinese_poker_faults.png");
  tap("Adjust/ChangeBtn");
  tap("Adjust/Help/Switch");
  tap("Adjust/Help/Quick/Choice 2");
  tap("Adjust/ClearAllOrDone/Done");
  EXPECT_FALSE(d.canTap("Adjust/ClearAllOrDone/Done"));
  EXPECT_TRUE(server.journal("game<31").back().text.ends_with("02000000")) << "the second suggestion";
}

TEST_F(ChinesePokerTable, ARoundGoesByItselfAndTheNextOneFollows) {
  beginToSort("Hall 2", "gun");
  waitFor(GAME_STATE_PLAY);
  EXPECT_TRUE(server.journal("game<31").back().text.ends_with("01000000")) << "the time was up: the first suggestion";
  const uint32_t round = join().data.m_uiRoundNo;
  ASSERT_TRUE(d.until([&] { return d.sees("Effects/Gun"); }, 90));
  waitFor(GAME_STATE_RESULT);
  d.run(2.5);
  d.picture("chinese_poker_result.png");
  d.tap("Result/Close");
  waitFor(GAME_STATE_WAIT);
  EXPECT_EQ(join().data.m_uiRoundNo, round + 1);
  visit.expectCredit();
}

TEST_F(ChinesePokerTable, AGiftDuringAHandThatIsPlayedWithoutHimIsNoResult) {
  beginToSort("Hall 2", "win");
  server.tell("script drop");
  server.tell("money +30");
  ASSERT_TRUE(d.until([] { return bool(scene::one<WonAway>()); }, 120));
  EXPECT_EQ(server.books().open, 0);
}

TEST_F(ChinesePokerTable, AfterSomeRoundsThePlayerIsSeatedAnew) {
  beginToSort("Hall 2", "homerun");
  tap("Adjust/Help/Quick/Choice 1");
  tap("Adjust/ClearAllOrDone/Done");
  ASSERT_TRUE(d.until([&] { return d.sees("BetResult/Band/Words"); }, 60));
  EXPECT_EQ(d.read("BetResult/Band/Words"), "Bets sent successfully");
  d.picture("chinese_poker_sent.png");
  waitFor(GAME_STATE_RESULT);
  join().data.m_iNeedReMatch = 1;  // as the server says after the eighth
  d.run(2.8);
  EXPECT_TRUE(d.sees("Result/Flowers"));
  std::string told = d.read("Result/Win/Show/Plate/Amount");
  std::erase(told, ',');
  EXPECT_EQ("+" + told, d.read("Result/Player 1/Money"));
  d.picture("chinese_poker_home_run.png");
  const int joined = server.count("game<2");
  ASSERT_TRUE(d.until([&] { return d.sees("Message/Band/Words"); }, 20));
  EXPECT_EQ(d.read("Message/Band/Words"), "Looking for another table");
  d.picture("chinese_poker_moves.png");
  waitFor(GAME_STATE_WAIT);
  EXPECT_EQ(server.count("game<2"), joined + 1);
  EXPECT_EQ(server.count("game<3"), 1);
  visit.expectCredit();
}

TEST_F(ChinesePokerTable, TheFreeHallTakesNothingAndWhoComesBackWatchesFirst) {
  const int64_t before = credit();
  beginToSort("Free Hall");
  join().Send_Leave_Room();
  waitToTap("Halls/Free Hall");
  d.tap("Halls/Free Hall");
  ASSERT_TRUE(d.until([&] { return d.sees("Wait/Words"); }, 20)) << "the hand is still being played";
  d.picture("chinese_poker_watching.png");
  waitFor(GAME_STATE_WAIT);
  EXPECT_FALSE(d.sees("Wait/Words"));
  scene::one<ChinesePoker_GlobalResource>()->FreeModeAutoBackToHallCount = 1;
  waitFor(GAME_STATE_PLAY);
  waitFor(GAME_STATE_RESULT);
  d.run(2.5);
  EXPECT_EQ(d.read("Result/Next/Words").substr(0, 18), "Back to hall entry");
  waitToTap("Halls/Free Hall");
  EXPECT_EQ(credit(), before);
}

TEST_F(ChinesePokerTable, ARefusalLeadsBackToTheHalls) {
  const std::tuple<const char*, const char*, const char*> refusals[] = {{"game>2", "0:03", "PLAYER_JOINROOM_ROOM_FULL"},
                                                                        {"game>30", "0:02", "BET_RESULT_LACK_MONEY"},
                                                                        {"game>12", "4:00", "START_GAME_FAIL"}};
  for (const auto& [reply, patch, words] : refusals) {
    server.fault(reply, "patch", patch);
    d.tap("Halls/Hall 2");
    ASSERT_TRUE(d.until([&] { return message() == refusalText(words, 0); }, 60)) << words;
    confirm();
    waitToTap("Halls/Hall 2");
  }
}

TEST_F(ChinesePokerTable, PracticeNeedsNobody) {
  const auto layAsItComes = [this] {  // the lowest in front
    tap("Halls/Practice");
    EXPECT_FALSE(d.canTap("Adjust/Help/Switch")) << "there are no hints";
    choose(3), tap("Adjust/Rows/Row 3/PutInBtn");
    choose(5), tap("Adjust/Rows/Row 2/PutInBtn");
  };
  for (layAsItComes(); !d.canTap("Adjust/ClearAllOrDone/Done"); layAsItComes()) tap("Adjust/ClosePractice");
  tap("Adjust/ClearAllOrDone/Done");
  EXPECT_TRUE(d.read("Adjust/Verdict/Words").starts_with("Better: ")) << d.read("Adjust/Verdict/Words");
  d.picture("chinese_poker_verdict.png");
  tap("Adjust/ClosePractice");
  EXPECT_TRUE(d.canTap("Halls/Hall 2"));
  EXPECT_EQ(server.count("game<31"), 0);
  tap("TopBar/InfoBtn");
  tap("Info/Pages/Tab 2");
  d.run(0.5);
  d.picture("chinese_poker_info.png");
  EXPECT_EQ(d.read("Info/Pages/View/Group/P2/Row 1/Name"), "Dragon, from each player");
}

struct ChinesePokerTesters : ChinesePokerTable {
  const Testers testers;
};

TEST_F(ChinesePokerTesters, DealAnyCardsToThemselves) {
  tap("Halls/Practice");
  tap("Testers/Entry");
  tap("Testers/Cards/Send");
  EXPECT_EQ(d.read("Testers/Cards/Msg"), "張數不符_0");
  for (int card = 1; card <= 13; ++card) d.tap(text::format("Testers/Cards/Card {0:D2}", {card}));
  EXPECT_EQ(d.read("Testers/Cards/Count"), "已選擇張數: 13");
  d.picture("chinese_poker_testers.png");
  tap("Testers/Cards/Send");
  tap("Testers/Cards/close");
  EXPECT_TRUE(d.sees("Adjust/DragonBlock")) << "all the spades";
  d.picture("chinese_poker_dragon.png");
  tap("Testers/Entry");
  tap("Testers/Cards/Random");
  tap("Testers/Cards/Send");
  tap("Testers/Cards/close");
  EXPECT_FALSE(d.sees("Adjust/DragonBlock"));
}

// Without a server: it says what the test wants.
struct ChinesePokerAlone : testing::Test {
  using P = ChinesePokerProtocol;
  Driver d{"chinese_poker"};
  ChinesePoker_Join& join = *scene::one<ChinesePoker_Join>();

  void SetUp() override {
    say(P::JOIN_LOBBY_COMPLETE, int32_t(1));
    say(P::RECOVER, int32_t(0));
    sayHalls();
    d.tap("Halls/Hall 2");
  }
  void say(uint8_t type, const auto&... content) {
    auto command = commandOf(type, content...);
    command.ResetContentPosition();
    join.link->receive(command);
    d.run(0.1);
  }
  void sayHalls() {
    say(P::HALL_LIST, std::vector<ChinesePoker_ThemeInfo>{{.m_iHallID = 5, .m_iBringInMoney = 100, .m_iOpen = 1}});
  }
};

TEST_F(ChinesePokerAlone, WhoseLastHandIsStillPlayedWaitsForItsEnd) {
  say(P::JOIN_ROOM, int32_t(P::PLAYER_JOINROOM_WAIT_RECOVER));
  d.tap("MessageBox/Window/Btn_Confirm"), d.run(0.1);
  say(P::RECOVER, int32_t(1));
  d.run(130);  // longer than the halls wait for a table
  EXPECT_TRUE(d.sees("Recover/Words"));
  EXPECT_FALSE(d.sees("Halls/Hall 2"));
  EXPECT_FALSE(TopViewModel::Instance().IsShowMessageUI());
  say(P::RECOVER, int32_t(0));
  sayHalls();
  EXPECT_TRUE(d.canTap("Halls/Hall 2"));
}

TEST_F(ChinesePokerAlone, AMatchWithoutOthersIsExtendedAndThenTriedElsewhere) {
  const ChinesePoker_Seats seats{{.m_iSeatID = 0, .m_strPlayerName = "demo"}};
  const uint32_t round = 0;  // as any other
  say(P::JOIN_ROOM, int32_t(1), ChinesePoker_JoinRoomAck{round, 5, 1, 5000, 0, seats});
  say(P::GAME_MATCHING, round, int32_t(5000), seats);
  say(P::BET, int32_t(1), round, int32_t(100));
  d.run(1.5);
  ASSERT_EQ(join.m_iStu, GAME_STATE_WAIT);
  d.run(3 + 7);
  say(P::UPDATE_MATCHING, round, int32_t(5000), seats);
  EXPECT_EQ(d.read("Message/Band/Words"), "Match Extened");
  EXPECT_FALSE(join.m_iStuAtLeaveRoom);
  d.run(3 + 7);
  say(P::UPDATE_MATCHING, round, int32_t(5000), seats);
  EXPECT_EQ(join.m_iStuAtLeaveRoom, GAME_STATE_WAIT);
  say(P::LEAVE_ROOM, int32_t(1));
  EXPECT_EQ(join.m_iStu, GAME_STATE_CHOOSE_HALL);
  EXPECT_FALSE(d.canTap("Halls/Hall 2")) << "the same hall is joined without a tap";
}

TEST_F(ChinesePokerAlone, WhoWatchesMayLeaveBeforeTheNextRoundTakesHisMoney) {
  const ChinesePoker_Seats seats{{0, "demo"}, {1, "Ann"}};
  uint32_t round = 7;
  say(P::JOIN_ROOM, int32_t(1), ChinesePoker_JoinRoomAck{round, 5, 1, 0, 0, seats});
  say(P::GAME_STOP_SORTING_CARD, round);
  d.tap("Leave Room");
  say(P::GAME_DRAWING, round, ChinesePoker_DrawingInfo(), seats);
  EXPECT_TRUE(d.sees("Wait/Words")) << "he has no cards in this comparison";
  say(P::GAME_MATCHING, ++round, int32_t(6000), seats);
  EXPECT_EQ(join.m_iStuAtLeaveRoom, GAME_STATE_CHOOSE_HALL);
  say(P::LEAVE_ROOM, int32_t(1));
  sayHalls();
  EXPECT_TRUE(d.canTap("Halls/Hall 2"));
}

TEST_F(ChinesePokerAlone, AWordThatIsLateOrLostCostsOneRoundAtMost) {
  const ChinesePoker_Seats seats{{.m_iSeatID = 0, .m_strPlayerName = "demo"}};
  uint32_t round = 7;
  const auto open = [&](uint8_t by) { say(by, ++round, int32_t(6000), seats); };
  const auto takeBet = [&] { say(P::BET, int32_t(1), round, int32_t(100)), d.run(1.5); };
  say(P::JOIN_ROOM, int32_t(1), ChinesePoker_JoinRoomAck{round, 5, 1, 5000, 0, seats});
  say(P::JOIN_ROOM, int32_t(P::PLAYER_JOINROOM_ROOM_FULL));

  open(P::GAME_MATCHING);
  say(P::BET, int32_t(P::BET_RESULT_ERROR_TIMING), round);
  EXPECT_TRUE(d.sees("Wait/Words")) << "the bet came too late";
  open(P::UPDATE_MATCHING);
  EXPECT_FALSE(d.sees("Wait/Words")) << "the word that opened the round was lost";
  takeBet();
  EXPECT_EQ(join.m_iStu, GAME_STATE_WAIT);

  say(P::GAME_DRAWING, round, ChinesePoker_DrawingInfo(), seats);
  EXPECT_EQ(join.m_iStu, GAME_STATE_CHOOSE_HALL) << "the cards were lost";
  open(P::GAME_MATCHING), takeBet();
  EXPECT_EQ(join.m_iStu, GAME_STATE_WAIT);
  open(P::GAME_MATCHING);
  EXPECT_EQ(join.m_iStu, GAME_STATE_CHOOSE_HALL) << "the end was lost";
  takeBet();
  EXPECT_EQ(join.m_iStu, GAME_STATE_WAIT);
  EXPECT_FALSE(TopViewModel::Instance().IsShowMessageUI());
}

TEST_F(ChinesePokerAlone, WhoComesDuringTheRoundHasANameAndNoHand) {
  using namespace chinese_poker;
  const ChinesePoker_Seats seats{{0, "demo"}, {1, "Ann"}, {2, "Newcomer"}};
  const uint32_t round = 7;
  Cards all(kHandSize);
  std::iota(all.begin(), all.end(), 0);
  const ChinesePoker_PlayerHand hand = handOf(rowsFrom(all));
  const ChinesePoker_PlayerWinInfo info{
      .m_vecHandsWin{1, 1, 1}, .m_vecHandsWinFinal{1, 1, 1}, .m_vecAllWinSeat{0, 0, 0, 0}};
  say(P::JOIN_ROOM, int32_t(1), ChinesePoker_JoinRoomAck{round, 5, 1, 5000, 0, seats});
  say(P::GAME_MATCHING, round, int32_t(5000), seats);
  say(P::BET, int32_t(1), round, int32_t(100));
  say(P::GAME_SORTING_CARD, round, int32_t(1), ChinesePoker_Deal{0, hand, seats, {hand}});
  ASSERT_TRUE(d.until([&] { return join.m_iStu == GAME_STATE_START_GAME; }));
  say(P::GAME_DRAWING, round,
      ChinesePoker_DrawingInfo{
          {hand, hand, {}, {}}, {info, info, {}, {}}, std::vector<ChinesePoker_PlayerHandRank>(kRows, {{1, 2, 0, 0}})},
      seats);
  ASSERT_TRUE(d.until([&] { return join.m_iStu == GAME_STATE_PLAY; }));
  d.run(30);
  say(P::GAME_RESULTING, round, int32_t(0), std::vector<ChinesePoker_PlayerWin>{{0, 0}, {1, 0}}, int32_t(0));
  EXPECT_TRUE(d.until([&] { return join.m_iStu == GAME_STATE_RESULT; }));
}

}  // namespace
