#include "games/slots/gravona/client.h"
#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/jp_game.h"
#include "games/slots/gravona/main_game.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/wheel_change.h"
#include "session/network/client_test.h"

namespace {

// How long the states of a round may last, in seconds. Where the player or another game decides, it does not matter;
// what is not listed is over at once.
constexpr double kAnyTime = 1e9;
const std::map<std::string, double> kLongest{
    {"main WAIT_JOIN_COMPLETE", 1},
    {"main WAIT_SPIN_CLICK", kAnyTime},
    {"main WAIT_SPIN_ACK", 0.5},
    {"main WAIT_STOP", 12},  // with every reel lingering
    {"main WAIT_SETTLE_ACK", 0.5},
    {"main SHOW_RESULT", 3.5},
    {"main WAIT", 10},
    {"main CHK_FREE_END", kAnyTime},
    {"main CHK_GV_JP_END", kAnyTime},
    {"free NONE", kAnyTime},
    {"free WAIT_START_CLICK", 3},
    {"free WAIT_SELECT", 0.5},
    {"free INIT", 0.5},
    {"free WAIT_SPIN_ACK", 0.5},
    {"free WAIT_STOP", 12},
    {"free WAIT_SETTLE_ACK", 3.5},
    {"free WAIT", kAnyTime},
    {"free FREE_EXIT", kAnyTime},
    {"free CHK_GV_JP_END", kAnyTime},
    {"eggs NONE", kAnyTime},
    {"eggs WAIT_CHOOSE", 5.5},
    {"eggs WAIT_SPIN_ACK", 0.5},
    {"eggs WAIT_OPEN", 3},
    {"eggs WAIT_SETTLE_ACK", 0.5},
    {"eggs WAIT", kAnyTime},
    {"eggs JP_END", kAnyTime},
};

// The slot over the session, against the backend's real results.
struct GravonaSession : Client {
  const GV_GameData& data = GV_GameData::Instance();
  Ref<GV_MainGame> game;
  std::map<std::string, std::pair<std::string, double>> states;  // and since when
  int spins = 0;

  void enterSlot() {
    enterLobby();
    openSlot();
    d.afterFrame = [this, answerServer = d.afterFrame] {
      answerServer();
      if (!game) return;
      spins += game->m_stu == GV_MainGame::SEND_SETTLE;
      watch<GV_MainGame>("main");
      watch<GV_FreeGame>("free");
      watch<GV_JpGame>("eggs");
    };
    ASSERT_TRUE(d.until([this] { return waitsForSpin(); }));
  }
  void openSlot() {
    assets::root() = "assets";
    scene::load("gravona/game");
    d.step(2);
    game = scene::one<GV_MainGame>();
  }
  void loseConnection() {
    assets::root() = "src/session/network/test_assets";
    lose();
    ASSERT_TRUE(reaches("LoadingGame"));
    openSlot();
  }
  template <class Game>
  void watch(const std::string& name) {
    const std::string state = name + " " + std::string(enumName(scene::one<Game>()->m_stu));
    auto& [last, since] = states[name];
    if (std::exchange(last, state) != state) since = Clock::now();
    const auto limit = kLongest.find(state);
    if (Clock::now() - since <= (limit == kLongest.end() ? 0.1 : limit->second)) return;
    ADD_FAILURE() << state << " lasts too long";
    since = kAnyTime;
  }
  bool waitsForSpin() { return game && game->m_stu == GV_MainGame::WAIT_SPIN_CLICK; }

  // Does what the screen asks of the player, until all is over.
  void playUntil(Callback<bool()> over, const std::string& card = "Choice/Mode 2") {
    for (const double end = Clock::now() + 1500; !over(); d.run(0.5)) {
      ASSERT_LT(Clock::now(), end);
      if (d.sees(card + "/Glow")) d.tap(card + "/Card");
      if (d.sees("SlotBar/StartBtn") && scene::find("SlotBar/StartBtn")->get<Button>()->interactable)
        d.tap("SlotBar/StartBtn");
      if (d.sees("SlotBar/TakeBtn/Light") && d.canTap("SlotBar/TakeBtn")) d.tap("SlotBar/TakeBtn");
    }
  }
  void spin(const std::string& result) {
    server.tell("deal " + result);
    d.tap("SlotBar/SpinBtn");
    ASSERT_TRUE(d.until([this] { return game->m_stu == GV_MainGame::SHOW_RESULT; }));
  }
  void expectCredit(int32_t credit) {
    EXPECT_EQ(Gravona::GV_Client::Money(), credit);
    EXPECT_EQ(d.read("TopBar/Credit/Number"), text::number(credit, "N0"));
  }
};

struct GravonaSilence : GravonaSession, testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(, GravonaSilence, testing::Values("drop", "cut 12", "type 5"),
                         [](const auto& info) { return text::split(info.param, " ")[0]; });

TEST_P(GravonaSilence, ARoundThatGetsNoAnswerLeadsBackToTheLobby) {
  enterSlot();
  d.afterFrame = [this] { server.time(Clock::real()); };
  if (GetParam() == std::string("cut 12")) d.expect("Reply 10 is too short");
  server.tell(std::string("fault game>10 1 ") + GetParam());
  d.tap("SlotBar/SpinBtn");
  d.run(25);
  EXPECT_EQ(box(), "none");
  ASSERT_TRUE(d.until([this] { return box() == words(312); }, 10));
  confirm();
  EXPECT_TRUE(reaches("ExitGame"));
}

TEST_F(GravonaSession, AnEveningAtTheSlot) {
  enterSlot();
  d.press("SlotBar/SpinBtn");
  d.run(1.2);
  d.release();
  d.picture("gravona_auto.png");
  d.tap("SlotBar/TurboPanel/TurboBtn");
  d.tap("SlotBar/AutoSpinPanel/Spin4Btn");
  playUntil([this] { return spins >= 100 && waitsForSpin(); });
  d.run(5);
  EXPECT_EQ(spins, 100) << "and then no more";
  expectCredit(Gravona::GV_Client::Money());

  const char* animals[] = {"sym_29", "sym_26", "sym_23", "sym_20", "sym_17"};
  for (int mode = 0; mode < 5; ++mode) {
    const int32_t before = Gravona::GV_Client::Money();
    spin("9");
    if (mode == 0) loseConnection();  // with the choice on the screen
    if (mode == 1) {
      playUntil([this] { return data.m_iFreeTimes == 3; });
      loseConnection();
      ASSERT_TRUE(d.until([this] { return d.sees("Title/Words/Played"); }));
      d.run(2);
      EXPECT_EQ(d.read("Title/Words/Played"), "3");
      d.picture("gravona_resumed.png");
    }
    playUntil([this] { return waitsForSpin(); }, "Choice/Mode " + std::to_string(mode + 1));
    EXPECT_EQ(data.m_iFreeTimes, data.m_iFreeTotalTimes);
    EXPECT_EQ(scene::one<GV_WheelChange>()->m_vecLongSymbol.at(0)->name, animals[mode]);
    const int32_t mainWin = mode == 1 ? data.m_recoverData.m_iMainTotalWin : 0;  // else it is in the free game's total
    expectCredit(before - data.m_iPlayerTotalBet + mainWin + data.m_iFreeAddMainWin);
  }

  const int32_t before = Gravona::GV_Client::Money();
  spin("jackpot");
  const int32_t mainWin = data.m_iTotalWin;
  playUntil([this] { return waitsForSpin(); });
  EXPECT_GT(data.m_iJpWin, 0);
  expectCredit(before - data.m_iPlayerTotalBet + mainWin + data.m_iJpWin + data.m_iJpBonusWin);
  d.picture("gravona_session.png");
}

}  // namespace
