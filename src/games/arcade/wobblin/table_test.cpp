#include "app/version.h"
#include "engine/scene/scene.h"
#include "games/arcade/wobblin/battle/battle_ctl.h"
#include "games/arcade/wobblin/game_app.h"
#include "games/test/behind.h"
#include "games/test/game_test.h"

namespace wobblin {
namespace {

using D = Wobblin_Define;

struct WobblinTable : GameTest {
  static constexpr const char* kField = "Bets/Sheet/Heroes Red/Field 1";

  void waitToSee(const std::string& path) {
    ASSERT_TRUE(d.until([&] { return d.sees(path); }, 90)) << path;
  }
  void nextBets() {
    ASSERT_TRUE(d.until([&] { return d.canTap(kField); }, 120));
  }
  void receive(Wobblin_Protocol type, const auto&... content) {
    GameLink::Command command = commandOf(type, int32_t(0), content...);
    command.ResetContentPosition();
    scene::one<GameLink>()->receive(command);
  }
  // The server's result of this round, as it might be.
  void play(Wobblin_CmdRoomStatePlay result) {
    server.fault("game>23", "drop");
    const int sent = server.count("game<72");
    ASSERT_TRUE(d.until([&] { return server.count("game<72") > sent; }, 30));
    result.m_stamp = 77;
    receive(WOBBLIN_G2U_ROOM_STATUS_PLAY, result);
  }
};

TEST_F(WobblinTable, BetsGoOutOnceWhenTheServerClosesThem) {
  const int64_t before = credit();
  const int sent = server.count("game<72");
  d.tap(kField), d.tap(kField);
  d.tap("ChipBar/Row/Unit");
  d.tap("Bets/Sheet/Sides/Field 2");
  EXPECT_EQ(d.read(std::string(kField) + "/Stake/Bet"), "20");
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "120");
  EXPECT_EQ(credit(), before - 120);
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));
  d.tap("ChipBar/Row/Undo");
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "20");
  d.tap("ChipBar/Row/Double");
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "40");
  d.tap("ChipBar/Row/Confirm");
  d.step(2);
  d.tap(kField);
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "40");
  EXPECT_EQ(server.count("game<72"), sent);

  waitToSee("Taken/Band");
  ASSERT_EQ(server.count("game<72"), sent + 1);
  std::string bets = "0f00" + std::string("08000000");
  for (int i = 1; i < kBets; ++i) bets += "00000000";
  EXPECT_EQ(server.journal("game<72").back().text.substr(8), bets);
  nextBets();
  d.tap("ChipBar/Row/Rebet");
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "40");
  EXPECT_EQ(credit(), server.money() - 40);
  d.tap("TopBar/InfoBtn");
  d.run(0.7);
  visit.picture("rules");
  EXPECT_FALSE(d.canTap(kField));
}

TEST_F(WobblinTable, ABetThatIsRefusedIsGivenBack) {
  server.fault("game>71", "patch", text::format("{0}:01", {behind(int32_t())}));  // its result
  d.tap(kField);
  ASSERT_TRUE(d.until([&] { return !message().empty(); }, 30));
  EXPECT_EQ(credit(), server.money());
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "0");
}

TEST_F(WobblinTable, AFightForTheLuckyNumberThatIsLostStopsTheLightAllTheSame) {
  play({.m_playResult = D::RESULT_ANIMAL1_LUCKYNO, .m_runList = {7}});
  waitToSee("Battle/Arena");
  const int sent = server.count("game<60");
  ASSERT_TRUE(d.until([&] { return server.count("game<60") > sent; }, 60));
  for (int lamp = 0; lamp < kLamps; ++lamp)
    EXPECT_EQ(scene::find("Ring/Lamp " + text::number(lamp + 1, "D2") + "/Dark")->get<Image>()->color.a == 0,
              lamp == 7);
  receive(WOBBLIN_G2U_ROOM_STATUS_SETTLE, Wobblin_CmdRoomStateSettle{});
  waitToSee("Result/Sheet/Medals/Medal 01");
  EXPECT_FALSE(d.sees("Result/Sheet/Medals/Medal 02"));
}

TEST_F(WobblinTable, ASettlementEndsWhateverIsOnShow) {
  play({.m_playResult = D::RESULT_ANIMAL1_TYPE, .m_beFightWin = true, .m_runList = {0, 11, 1}});
  waitToSee("Battle/Arena");
  d.run(3);
  const int sent = server.count("game<60");
  receive(WOBBLIN_G2U_ROOM_STATUS_SETTLE, Wobblin_CmdRoomStateSettle{});
  waitToSee("Result/Sheet/Medals/Medal 03");
  d.run(2);
  EXPECT_FALSE(scene::find("Battle/Arena"));
  EXPECT_EQ(server.count("game<60"), sent);
  nextBets();
  EXPECT_EQ(message(), "");
}

TEST_F(WobblinTable, WhoseResultHasNoLampJoinsAnew) {
  d.expect("there is no lamp to stop on");
  play({.m_playResult = D::RESULT_ANIMAL1_A, .m_runList = {24}});
  nextBets();
  EXPECT_EQ(message(), "");
}

struct WobblinTesters : WobblinTable {
  void SetUp() override {
    plexaslib::VersionEx::IS_RELEASE_VERSION = false;
    WobblinTable::SetUp();
  }
  void TearDown() override { plexaslib::VersionEx::IS_RELEASE_VERSION = true; }
};

// Every attack tells when the other one may recover, or the turn would wait for its end.
TEST_F(WobblinTesters, EachAttackOfEachPuppetLands) {
  scene::one<Wobblin_GameApp>()->stopAll();  // its rounds would come between
  for (const char* above : {"Wobblin/Bets", "Wobblin/Dark"}) scene::find(above)->setActive(false);
  BattleCtl& battle = *scene::one<BattleCtl>();
  for (int kind = D::RESULT_ANIMAL1_TYPE; kind <= D::RESULT_ANIMAL1_LUCKYNO; ++kind) {
    battle.SetUp(kind);
    d.step(2);
    for (const Ref<BattleChara>& chara : {battle.hero(), battle.enemy()}) {
      if (chara == battle.hero() && kind != D::RESULT_ANIMAL1_TYPE) continue;
      std::string last;
      chara->key.add([&last](const std::string& word) {
        if (word == "hit" || word == "end" || word == "gourd") last += word + " ";
      });
      for (const auto& attack : chara->AttackList()) {
        last.clear();
        const eng::Run run = chara->start(chara->Attack(attack.name));
        for (int i = 0; i < 3; ++i)
          d.run(0.45), visit.picture("fight_" + text::number(kind) + attack.name + text::number(i));
        ASSERT_TRUE(d.until([&] { return !run.running(); }, 5));
        EXPECT_TRUE(last == "gourd " || (last.starts_with("hit ") && last.ends_with("end "))) << attack.name << last;
      }
      chara->key.handlers().pop_back();
    }
  }
}

TEST(WobblinAlone, PlaysRoundsWithItsLocalServer) {
  Driver d("wobblin");
  for (const char* sight : {"Bets/Clock", "Result/Sheet", "Bets/Clock", "Result/Sheet"})
    ASSERT_TRUE(d.until([&] { return d.sees(sight); }, 120)) << sight;
}

}  // namespace
}  // namespace wobblin
