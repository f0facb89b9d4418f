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
    assets::root() = "assets";
    scene::load("gravona/game");
    d.step(2);
    main = scene::one<GV_MainGame>();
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

}  // namespace
