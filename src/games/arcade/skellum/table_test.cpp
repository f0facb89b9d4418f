#include "app/config/common_string_table.h"
#include "games/arcade/common/lamp_ring/quest/quest_stage.h"
#include "games/arcade/common/lamp_ring/test/ring_visit.h"
#include "games/test/behind.h"

namespace lamp_ring {
namespace {

using Words = plexaslib::CommonStringTable;
using SkellumTesters = TestersVisit;

struct SkellumTable : RingVisit {
  QuestStage& stage() { return *scene::one<QuestStage>(); }

  std::string answer() { return d.sees("Bets/Answer/Band") ? d.read("Bets/Answer/Band/Words") : ""; }
  void receive(const GameLink::Command& sent) {
    GameLink::Command command = sent.Clone();
    join().link->receive(command);
  }
  // The answer holds that result, and a table without bets.
  void refuseNextBet(Protocol::EM_BET_RESULT_TYPE result) {
    server.fault("game>10", "patch", text::format("4:{0:D2}0f00", {int(result)}) + std::string((kFields + 1) * 8, '0'));
  }

  void expectTheLampsOfThePrize() {
    for (int lamp = 0; lamp < kLamps; ++lamp)
      EXPECT_EQ(stage().ring->lampAt(lamp).m_goResult->activeSelf(),
                std::ranges::count(prize().m_vecPrizeItemList, lamp, &PrizeItem::m_cPrizePosition) > 0)
          << lamp;
    EXPECT_EQ(stage().ring->m_BaccaratHnd->m_spt->picture,
              scene::one<Emblems>()->m_vecBaccarat[size_t(prize().m_cBaccaratPrize)]);
  }
};

TEST_F(SkellumTable, BetsKeepToTheLimitsAndGoOutOnceAsTheyLie) {
  const int64_t before = credit();
  d.tap("Figure 2/Field 3");
  d.tap("ChipBar/Row/Unit"), d.tap("ChipBar/Row/Unit");
  for (int i = 0; i < 5; ++i) d.tap("Sides/Field Tie");
  EXPECT_EQ(d.read("Field Tie/Stake"), "4000");
  EXPECT_EQ(credit(), before - 4010);
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));
  picture("bets", 0.5);

  const size_t sent = server.count("game<10");
  d.tap("ChipBar/Row/Confirm");
  waitFor(RoundLink::GAME_STATE_PLAY);
  ASSERT_EQ(server.count("game<10"), sent + 1);
  const std::string none = "00000000";
  EXPECT_EQ(server.journal("game<10").back().text.substr(8), "0f00" + none + none + none + none + none + "01000000" +
                                                                 none + none + none + none + none + none + "90010000" +
                                                                 none + none + "91010000" + "01");
  waitToSee("Awards/Lamp/Card");
  picture("card", 0.9);
  nextRound();
  d.tap("ChipBar/Row/Rebet");
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "4010");
  d.tap("TopBar/InfoBtn");
  picture("rules", 0.7);
}

TEST_F(SkellumTable, MoneyFromElsewhereIsThereBesideTheChipsThatLie) {
  const int64_t before = credit();
  d.tap("Figure 2/Field 3");
  server.tell("money +7000");
  d.run(0.5);
  EXPECT_EQ(credit(), before - 10 + 7000);
  d.tap("MessageBox/Window/Btn_Confirm");
  server.fault("base>25", "delay", "0.5", -1);
  d.tap("ChipBar/Row/Confirm");
  d.run(1.5);
  EXPECT_EQ(credit(), before - 10 + 7000);
  nextRound();
  EXPECT_EQ(credit(), server.money());
}

TEST_F(SkellumTable, EachWayOfASpecialPrizeEndsOnItsLamps) {
  const std::pair<int, const char*> kWays[] = {
      {MAIN_PRIZE_LAST_3, "Base/StickPanel"}, {MAIN_PRIZE_ALL_LIGHT, "Balls/Wave"}, {MAIN_PRIZE_BONUS, "Base/VS"}};
  for (const auto& [kind, sight] : kWays) {
    betAndAskFor(kind);
    ASSERT_TRUE(d.until([&] { return bool(scene::find(sight)); }, 60)) << sight;
    picture(text::number(kind) + "_fight", 0.22);
    waitToSee("Prize/Word/Name");
    picture(text::number(kind) + "_word", 1.3);
    waitToSee("Awards/Special/Card");
    picture(text::number(kind) + "_cards", 0.8);
    waitFor(RoundLink::GAME_STATE_SETTLE);
    expectTheLampsOfThePrize();
    picture(text::number(kind) + "_result", 1.5);
    if (kind == MAIN_PRIZE_BONUS) EXPECT_EQ(stage().bonus->m_txtNum->text, text::number(prize().m_iBonusValue * 10));
    waitToSee("Curtain/Mist");
    picture("curtain", 0.6);
    nextRound();
  }
}

TEST_F(SkellumTable, EachEnemyWinsInItsOwnWay) {
  int key = CHEAT_FAKE_GOD;
  for (const char* move : {"Right/Fire", "Right/IcePanel", "Right/ThreePanel", "Base/Poison"}) {
    betAndAskFor(key);
    ASSERT_TRUE(d.until([&] { return bool(scene::find(move)); }, 60)) << move;
    picture(text::number(key++), 0.9);
    waitFor(RoundLink::GAME_STATE_SETTLE);
    expectTheLampsOfThePrize();
    EXPECT_FALSE(scene::find("Fight/Base"));
    nextRound();
  }
}

TEST_F(SkellumTable, ABetThatIsRefusedSaysSoThroughTheRound) {
  server.fault("game>10", "patch", text::format("{0}:01", {behind(uint32_t())}));  // its result
  betAndAskFor(MAIN_PRIZE_NORMAL);
  d.run(3);
  EXPECT_TRUE(d.sees("Bets/Answer/Band"));
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "0");
  nextRound();
  EXPECT_FALSE(d.sees("Bets/Answer/Band"));
}

TEST_F(SkellumTable, ABetThatWasNotTakenCanBePlacedAgain) {
  const int sent = server.count("game<10");
  refuseNextBet(Protocol::BET_RESULT_NO_BET);
  d.tap("Figure 1/Field 1"), d.tap("ChipBar/Row/Confirm");
  waitToSee("Bets/Answer/Band");
  EXPECT_EQ(answer(), Words::GetMsg(Words::SYS_CONFIRM_FAILURE));
  d.until([this] { return answer().empty(); });
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "0");
  EXPECT_TRUE(d.canTap("TopBar/HomeBtn"));

  d.tap("Figure 1/Field 1"), d.tap("ChipBar/Row/Confirm");
  d.run(0.5);
  EXPECT_EQ(server.count("game<10"), sent + 2);
  EXPECT_EQ(answer(), Words::GetMsg(Words::SYS_BET_SENT_SUCCESS));
  nextRound();
  EXPECT_EQ(credit(), server.money());
}

TEST_F(SkellumTable, NoBetGoesOutOnceTheServerTakesNoMore) {
  const int sent = server.count("game<10");
  refuseNextBet(Protocol::BET_RESULT_NO_RECIEVE_BET);
  const int64_t before = credit();
  d.tap("Figure 1/Field 1");
  join().Send_Bet(bet_result::Tables::BET_REQ_TYPE_FINAL, betting::BetBook(kFields));
  d.run(0.5);
  EXPECT_EQ(credit(), before);
  EXPECT_FALSE(d.canTap("Figure 1/Field 1"));
  waitFor(RoundLink::GAME_STATE_PLAY);
  EXPECT_EQ(server.count("game<10"), sent + 1);
  nextRound();
  betAndAskFor(MAIN_PRIZE_NORMAL);
  EXPECT_EQ(server.count("game<10"), sent + 2);
  EXPECT_EQ(message(), "");
}

TEST_F(SkellumTable, ARoundThatOpensDuringTheResultIsJoinedOnlyWithTimeEnough) {
  for (const int32_t secondsLeft : {17, 16}) {
    betAndAskFor(MAIN_PRIZE_NORMAL);
    waitFor(RoundLink::GAME_STATE_SETTLE);
    server.fault("game>20", "drop", "", -1);
    join().Send_ResultAck();  // the server goes on without waiting for the show
    d.run(3);
    ASSERT_TRUE(join().hasParkedRound());
    receive(commandOf(G2U_UPDATE_BET_STATE, BetInfo{Amounts(kFields)}, secondsLeft));
    d.until([this] { return !isIn(RoundLink::GAME_STATE_SETTLE); }, 30);
    EXPECT_TRUE(isIn(secondsLeft == 17 ? RoundLink::GAME_STATE_BETTING : RoundLink::GAME_STATE_WAIT));
    waitFor(RoundLink::GAME_STATE_BETTING);
    d.run(1.1);
    EXPECT_EQ(message(), "");
  }
}

// The opening and the stop of the betting come within one frame of a client that waits.
TEST_F(SkellumTable, ARoundThatClosesBeforeItHasBegunGoesStraightToTheDraw) {
  for (const char* command : {"game>2", "game>3", "game>4", "game>5", "game>10", "game>20"})
    server.fault(command, "drop", "", -1);
  GameData before = join().data;
  before.m_uiRoundNo = join().round.m_uiRoundNo;
  join().link->left();
  join().reset(RoundLink::GAME_STATE_PREPARE);
  receive(commandOf(G2U_JOIN_LOBBY_COMPLETE, int32_t(0), before.m_ThemeSetting));
  receive(commandOf(G2U_JOIN_ROOM_ACK, Protocol::PLAYER_JOINROOM_SUCCESS, RoomInfo(before)));
  waitFor(RoundLink::GAME_STATE_WAIT);

  const int sent = server.count("game<10");
  receive(commandOf(G2U_GAME_BETTING,
                    TimedBetting{{before.m_uiRoundNo, before.m_vecHistoryItem, before.m_vecOddsList}, 20}));
  receive(commandOf(G2U_GAME_STOP_BETTING, before.m_uiRoundNo));
  d.run(1);
  EXPECT_TRUE(isIn(RoundLink::GAME_STATE_BETTING));
  EXPECT_FALSE(d.sees("Figure 1/Field 1") || d.sees("Wait/Words"));
  picture("skipped");

  const PrizeInfo drawn{.m_vecEnemySlot = {ENEMY_GOD, ENEMY_DRAGON}, .m_vecPrizeItemList = {PrizeItem::at(4, 17)}};
  receive(commandOf(G2U_BET_ACK, before.m_uiRoundNo, Protocol::BET_RESULT_NO_RECIEVE_BET, Bet{}));
  receive(commandOf(G2U_GAME_DRAWING, Drawing<PrizeInfo>{before.m_uiRoundNo, drawn}));
  waitToSee("Awards/Lamp/Card");
  EXPECT_EQ(d.read("Awards/Lamp/Corner"), "17");
  EXPECT_EQ(server.count("game<10"), sent);
  EXPECT_EQ(message(), "");
}

TEST_F(SkellumTable, OnlyWhatIsOwedIsAcknowledged) {
  const auto again = [this](G2U what) {
    server.push("game", what, server.journal(text::format("game>{0}", {int(what)})).back().text);
    d.run(0.5);
  };
  const auto sent = [this] {
    return std::pair(server.count("game<4"), server.count("game<5"));  // for draws and results
  };
  betAndAskFor(MAIN_PRIZE_NORMAL);
  const auto before = sent();
  again(G2U_GAME_DRAWING);
  EXPECT_EQ(sent(), before) << "it is still on show";
  waitFor(RoundLink::GAME_STATE_SETTLE);
  const auto shown = sent();
  again(G2U_GAME_RESULTING);
  receive(commandOf(G2U_GAME_RESULTING, join().round.m_uiRoundNo + 1000, Wins{}));
  EXPECT_EQ(sent(), shown);
  nextRound();
}

TEST_F(SkellumTesters, KeysPlayTheScriptsOfAFight) {
  d.key("d"), d.key("f1");
  EXPECT_EQ(fight().ShowEnemyName, ENEMY_DRAGON);
  waitToSee("Base/VS");
  for (const auto& [key, sight] : {std::pair{"f2", "Base/StickPanel"}, {"f3", "Base/Poison"}}) {
    d.key(key);
    ASSERT_TRUE(d.until([&] { return bool(scene::find(sight)); }, 30)) << key;
  }
  playQueue();

  const size_t parts = fight().Base->children().size();
  d.key("f5"), d.key("f5");
  EXPECT_EQ(fight().Base->children().size(), parts + 2);

  for (const char* key : {"f7", "f8", "f11", "f12", "f10"}) d.key(key);
  playQueue();
  EXPECT_TRUE(scene::find("Base/Pivot/Loser"));

  d.key("f1"), d.key("f9");
  playQueue();

  d.key("f9");
  const eng::Run turning = fight().Play();
  d.run(10);
  EXPECT_TRUE(turning.running());
  fight().Stop();
  EXPECT_FALSE(turning.running());
}

TEST_F(SkellumTable, AWordThatIsLostDoesNotEndTheRounds) {
  for (const char* lost : {"game>10", "game>3", "game>4", "game>5"}) {  // an answer to a bet, and each step
    server.fault(lost, "drop");
    server.deal("win");
    d.tap("Figure 1/Field 1"), d.tap("ChipBar/Row/Confirm");
    const int openings = server.count("game>2");
    ASSERT_TRUE(d.until([&] { return server.count("game>2") > openings; }, 200)) << lost;
    waitFor(RoundLink::GAME_STATE_BETTING);
    d.run(1.1);
    EXPECT_EQ(message(), "") << lost;
    EXPECT_EQ(credit(), server.money()) << lost;
    EXPECT_TRUE(d.canTap("TopBar/HomeBtn")) << lost;
    EXPECT_EQ(answer(), "") << lost;
  }
}

TEST(SkellumAlone, PlaysRoundsWithItsLocalServer) {
  Driver d("skellum");
  for (const char* sight : {"Awards/Lamp/Card", "History/Round 01", "Awards/Lamp/Card"})
    ASSERT_TRUE(d.until([&] { return d.sees(sight); }, 40)) << sight;
}

}  // namespace
}  // namespace lamp_ring
