#include "games/slots/gravona/client.h"
#include "games/slots/gravona/main_game.h"
#include "games/slots/gravona/rules/game_data.h"
#include "session/network/client_test.h"

namespace {

// The slot over the session, against the backend's real results.
struct GravonaSession : Client {
  Ref<GV_MainGame> main;
  void enterSlot() {
    enterLobby();
    openSlot();
    ASSERT_TRUE(waitFor(GV_MainGame::WAIT_SPIN_CLICK, 10));
  }
  void openSlot() {
    assets::root() = "assets";
    scene::load("gravona/game");
    d.step(2);
    main = scene::one<GV_MainGame>();
  }
  void choose(const std::string& card) {
    ASSERT_TRUE(d.until([&] { return d.sees(card + "/Glow"); }));
    d.tap(card + "/Card");
  }
  void take() {
    ASSERT_TRUE(d.until([this] { return d.sees("SlotBar/TakeBtn/Light"); }, 300));
    d.step(2);
    d.tap("SlotBar/TakeBtn");
    ASSERT_TRUE(waitFor(GV_MainGame::WAIT_SPIN_CLICK, 10));
  }
  bool waitFor(GV_MainGame::State state, double limit) {
    return d.until([this, state] { return main && main->m_stu == state; }, limit);
  }
};

TEST_F(GravonaSession, SpinsAreChargedAndPaidByTheServer) {
  enterSlot();
  EXPECT_FALSE(GV_GameData::Instance().m_vecMainGameReel.empty());
  for (int spins = 0; spins < 5; ++spins) {
    const int32_t before = Gravona::GV_Client::Money();
    d.tap("SlotBar/SpinBtn");
    ASSERT_TRUE(waitFor(GV_MainGame::SHOW_RESULT, 12));
    if (GV_GameData::Instance().m_iNextStatus != GV_Protocol::PLAYER_STATE_MAINGAME) return;
    ASSERT_TRUE(waitFor(GV_MainGame::WAIT_SPIN_CLICK, 15));
    const int32_t win = GV_GameData::Instance().m_iTotalWin, bet = GV_GameData::Instance().m_iPlayerTotalBet;
    EXPECT_EQ(Gravona::GV_Client::Money(), before - bet + win);
    EXPECT_EQ(d.read("TopBar/Credit/Number"), text::number(before - bet + win, "N0"));
  }
  d.picture("gravona_session.png");
}

TEST_F(GravonaSession, BonusGamesArePaidByTheServer) {
  enterSlot();
  const GV_GameData& data = GV_GameData::Instance();
  for (const char* bonus : {"9", "jackpot"}) {
    const int32_t before = Gravona::GV_Client::Money();
    server.tell(std::string("deal ") + bonus);
    d.tap("SlotBar/SpinBtn");
    ASSERT_TRUE(waitFor(GV_MainGame::SHOW_RESULT, 12));
    const bool free = data.m_iNextStatus == GV_Protocol::PLAYER_STATE_FREEGAME_START;
    const int32_t mainWin = data.m_iTotalWin;
    if (free) choose("Choice/Mode 2");
    take();
    const int32_t win = free ? data.m_iFreeAddMainWin : mainWin + data.m_iJpWin + data.m_iJpBonusWin;
    EXPECT_GT(win, 0);
    EXPECT_EQ(Gravona::GV_Client::Money(), before - data.m_iPlayerTotalBet + win) << bonus;
    EXPECT_EQ(d.read("TopBar/Credit/Number"), text::number(Gravona::GV_Client::Money(), "N0"));
  }
}

TEST_F(GravonaSession, AFreeGameGoesOnAfterALostConnection) {
  enterSlot();
  const GV_GameData& data = GV_GameData::Instance();
  const int32_t before = Gravona::GV_Client::Money();
  server.tell("deal 9");
  d.tap("SlotBar/SpinBtn");
  choose("Choice/Mode 2");
  ASSERT_TRUE(d.until([&] { return data.m_iFreeTimes == 3; }, 60));
  assets::root() = "src/session/network/test_assets";
  lose();
  ASSERT_TRUE(reaches("LoadingGame"));
  openSlot();
  ASSERT_TRUE(d.until([this] { return d.sees("SlotBar/StartBtn"); }));
  d.run(2);
  EXPECT_EQ(d.read("Title/Words/Played"), "3");
  d.tap("SlotBar/StartBtn");
  ASSERT_TRUE(d.until([this] { return d.sees("SlotBar/TakeBtn"); }, 120));
  EXPECT_EQ(d.read("Title/Words/Played"), d.read("Title/Words/Total"));
  take();
  EXPECT_EQ(Gravona::GV_Client::Money(),
            before - data.m_iPlayerTotalBet + data.m_recoverData.m_iMainTotalWin + data.m_iFreeAddMainWin);
}

}  // namespace
