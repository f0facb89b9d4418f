#include "games/slots/fernwick_plus/main_game.h"

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/common/test/local_slot.h"

namespace {

using namespace trucks;

struct FernwickPlus : testing::Test, LocalSlot {
  FernwickPlus() : LocalSlot("fernwick_plus") {}
  double secondsToStop(uint32_t odds, uint8_t mode) {
    round.Link->localServer()->replied = [](GameLink::Command&) {};
    spin();
    const std::vector<uint8_t> face(15, 5);
    const SpinWins wins{.m_vecScatterOdds = {odds, 0}, .m_uiWin = odds * uint32_t(round.play.m_iTotalBet)};
    const FRWP_SpinData reply{PLAYER_STATE_MAINGAME, face, {}, face, {{1, 2, 3, 4, 1}, mode}, wins};
    const double from = Clock::now();
    receive(commandOf(G2U_MAINGAME_SPIN_ACK, int16_t(0), reply, round.Link->count.now));
    d.until([this] { return reels.isSpinFinish(); });
    const double took = Clock::now() - from;
    round.Link->localServer()->replied = {};
    receive(commandOf(G2U_MAINGAME_SETTLE_ACK, int16_t(0), round.Link->count.now));
    playOut();
    return took;
  }
};

TEST_F(FernwickPlus, ALargeWinAnnouncesItselfUnlessTheSkyIsChanging) {
  const Ref<FRWP_MainGame> game = scene::one<FRWP_MainGame>();
  game->m_iThreshold_10_To_19 = 99;
  EXPECT_NEAR(secondsToStop(9, 0), 1.5, 0.2);
  EXPECT_NEAR(secondsToStop(10, 0), 5.1, 0.2);
  EXPECT_NEAR(secondsToStop(10, 1), 1.5, 0.2) << "dusk falls";
  EXPECT_NEAR(secondsToStop(10, 1), 5.1, 0.2);
  game->m_iThreshold_10_To_19 = 0;
  EXPECT_NEAR(secondsToStop(19, 1), 1.5, 0.2);
}

}  // namespace
