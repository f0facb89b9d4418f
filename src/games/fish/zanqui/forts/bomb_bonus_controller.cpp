/*
 * Runs the hopping bomb of a marked fish, adding only the fish's own worth to what the common
 * controller does.
 */
#include "games/fish/zanqui/forts/bomb_bonus_controller.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_BombBonusController)

namespace BD2PlusZQ {

BD2Plus_BombBonusController::BD2Plus_BombBonusController()
    : HoppingBombController({{"bomb", "bomb ctrl - create a local bomb: {0}", "bomb ctrl - create a sync bomb: {0}",
                              "bomb ctrl - cleanup"},
                             BOMB_ID,
                             Fort::LOCK_BOMB,
                             Sfx::SFX_BONUS_BOMB_TITLE}) {}

void BD2Plus_BombBonusController::create(Info& info, const BlastResultInfo& blast) {
  // Set before the common part receives info. A bet of 100 at odds of 30 makes 3000.
  info.win = blast.m_Bet * blast.m_RushOdds;
  HoppingBombController::create(info, blast);
}

}  // namespace BD2PlusZQ
