#include "app/version.h"
#include "engine/scene/scene.h"
#include "games/arcade/mobrel/table/game_app.h"
#include "games/test/game_test.h"

namespace mobrel {
namespace {

struct MobrelTable : GameTest {
  void roll(const std::string& deal, const std::string& until) {
    server.deal(deal);
    d.tap("Bar/Spin");
    waitToTap(until);
  }
  std::string lastRequest(const std::string& key) { return server.journal(key).back().text.substr(8); }
  void receive(Mobrel_Protocol type, const auto&... content) {
    GameLink::Command command = commandOf(type, content...);
    command.ResetContentPosition();
    scene::one<GameLink>()->receive(command);
  }
};

TEST_F(MobrelTable, AnExtraRollCostsTheBetAgainAndLeavesHeldReelsAlone) {
  const int64_t before = credit();
  d.tap("Bar/Add");
  d.step(2);
  EXPECT_EQ(d.read("Bar/TotalBet/Label"), "250");
  EXPECT_EQ(d.read("Fields/Field 1/Bet"), "50");
  roll("lose", "Bar/Extra");
  const std::string bets =
      "0500"
      "0a000000"
      "0a000000"
      "0a000000"
      "0a000000"
      "0a000000";
  EXPECT_EQ(lastRequest("game<10"), "00000000" + bets);
  EXPECT_EQ(credit(), before - 250);

  Symbols& holds = scene::one<GameApp>()->m_holds;
  holds = {0, 1, 0, 0};
  d.tap("Holds/Hold 1");
  d.tap("Holds/Hold 2");
  d.tap("Holds/Hold 3");
  const auto faces = [] {
    std::vector<const Picture*> shown;
    for (const char* reel : {"Reel 1", "Reel 3"})
      shown.push_back(scene::find(std::string("Reels/") + reel + "/Column/Symbol 6")->get<Image>()->picture.get());
    return shown;
  };
  const auto held = faces();
  server.deal("lose");
  d.tap("Bar/Extra");
  d.step(1);
  EXPECT_EQ(credit(), before - 500);
  d.run(1);
  EXPECT_EQ(lastRequest("game<20"),
            "00"
            "00000000" +
                bets +
                "0400"
                "01000100");
  EXPECT_EQ(faces(), held);
  waitToTap("Bar/Spin");
  EXPECT_EQ(credit(), server.money());
}

TEST_F(MobrelTable, TheFingerAtPlusRestsDuringARoundAndGoesOnceTheBetWasChanged) {
  const auto pointsAtPlus = [this] { return d.sees("Bar/FingerAddBet/Hand"); };
  EXPECT_TRUE(pointsAtPlus());
  d.tap("Bar/Spin"), d.run(0.5);
  EXPECT_FALSE(pointsAtPlus());
  waitToTap("Bar/Add");
  d.step(2);
  EXPECT_TRUE(pointsAtPlus());
  d.tap("Bar/Add"), d.step(2);
  EXPECT_FALSE(pointsAtPlus());
}

TEST_F(MobrelTable, ASpinInPlaceOfTheExtraRollSettlesAndGoesOn) {
  roll("lose", "Bar/Extra");
  const int rolls = server.count("game<10");
  server.deal("win");
  d.tap("Bar/Spin");
  waitToTap("Bar/Take");
  EXPECT_EQ(server.count("game<30"), 1);
  EXPECT_EQ(server.count("game<10"), rolls + 1);
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));
  const int64_t win = digitsOf(d.read("Bar/Win/Label"));
  const int64_t before = credit();
  EXPECT_GT(win, 125);
  d.tap("Bar/Take");
  waitToTap("Bar/Spin");
  d.run(2);
  EXPECT_EQ(credit(), before + win);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(MobrelTable, ARollThatIsNotPaidStopsAndCostsNothing) {
  const int64_t before = credit();
  server.fault("game>10", "drop");
  d.tap("Bar/Spin");
  d.run(0.5);
  EXPECT_EQ(credit(), before - 125);
  receive(MOBREL_G2U_CHARGE_FAILED_ACK, int32_t(0));
  d.step(3);
  EXPECT_NE(message(), "");
  EXPECT_EQ(scene::one<GameApp>()->gameState, GameApp::FST_READY);
}

TEST_F(MobrelTable, AnExtraRollThatIsNotPaidLeavesTheFirstOnesWin) {
  roll("win", "Bar/Take");
  const std::string win = d.read("Bar/Win/Label");
  server.fault("game>20", "drop");
  d.tap("Bar/Extra");
  d.run(0.5);
  EXPECT_EQ(d.read("Bar/Win/Label"), "0");
  receive(MOBREL_G2U_CHARGE_FAILED_ACK, int32_t(0));
  d.step(3);
  ASSERT_NE(message(), "");
  d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
  waitToTap("Bar/Take");
  EXPECT_EQ(d.read("Bar/Win/Label"), win);
  d.tap("Bar/Take");
  waitToTap("Bar/Spin");
  EXPECT_EQ(server.count("game<30"), 1);
}

TEST_F(MobrelTable, ABonusGameThatWasLeftIsPlayedLater) {
  d.tap("Bar/Max");  // the corners have their second symbols, too
  waitToTap("Bar/Extra");
  if (d.canTap("Bar/Take"))
    d.tap("Bar/Take");
  else
    d.tap("Bar/Minus");
  waitToTap("Bar/Spin");
  roll("bonus", "Bar/Start");
  const int rolls = server.count("game<10"), entries = server.count("game<2");
  server.tell("script drop");
  ASSERT_TRUE(d.until([&] { return server.count("game<2") > entries; }, 60));
  waitToTap("Bar/Start");
  visit.picture("recovered");
  d.tap("Bar/Start");
  waitToTap("Bar/Stop");
  d.run(1);
  visit.picture("monkeys");
  d.tap("Bar/Stop");
  waitToTap("Bar/Take");
  EXPECT_EQ(server.count("game<10"), rolls);
  EXPECT_GE(digitsOf(d.read("Bar/Win/Label")), 5 * 10250);
  d.tap("Bar/Take");
  waitToTap("Bar/Spin");
  d.run(2);
  EXPECT_EQ(credit(), server.money());
  EXPECT_EQ(server.count("game<41"), 1);
}

TEST_F(MobrelTable, TheExtraRollAfterAFeverStillTellsOfIt) {
  roll("fever", "Bar/Extra");
  const RollAck first = scene::one<GameApp>()->rollAck();
  server.fault("game>20", "drop");
  d.tap("Bar/Extra"), d.run(0.5);
  Cmd_SndRollAck ack;
  ack.m_sFeverData[0] = first.m_sFeverData[0];  // and its lamps are gone
  ack.m_sChanceOutsideSym[1] = Str_ChanceOutside::of(3);
  ack.m_sChanceInsideSym = first.m_sChanceInsideSym;
  receive(MOBREL_G2U_SND_ROLL_ACK, int32_t(0), ack);
  waitToTap("Bar/Spin");
}

TEST_F(MobrelTable, TellsItsRules) {
  waitToTap("TopBar/InfoBtn");
  d.tap("TopBar/InfoBtn");
  d.run(1);
  visit.picture("rules");
  for (int page = 2; page < 5; ++page) {
    d.drag("Info/Pages/Sheet/View", {0, 440}, 0.6);
    d.run(1);
    visit.picture("rules_" + text::number(page));
  }
}

struct MobrelTesters : MobrelTable {
  void SetUp() override {
    plexaslib::VersionEx::IS_RELEASE_VERSION = false;
    MobrelTable::SetUp();
  }
  void TearDown() override { plexaslib::VersionEx::IS_RELEASE_VERSION = true; }
};

TEST_F(MobrelTesters, SeeTheResultOnABoard) {
  roll("fever", "Bar/Extra");
  EXPECT_FALSE(d.sees("Debug/Board"));
  scene::one<CheatKeys>()->chosen(-3);
  d.step(2);
  EXPECT_TRUE(d.sees("Debug/Board"));
  const bool isX6 = d.read("Debug/Board/Symbol 10") == "X6 x 1";
  EXPECT_TRUE(isX6 || d.read("Debug/Board/Symbol 09") == "X4 x 1");
  visit.picture("board");
}

}  // namespace
}  // namespace mobrel
