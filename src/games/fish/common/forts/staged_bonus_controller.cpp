#include "games/fish/common/forts/staged_bonus_controller.h"

namespace fish {

void StagedBonusController::update(Info info, const BlastResultInfo& blast) {
  info.win += forts().BonusWin(blast);
  info.notification.SetValue(info.win);
  if (Takes(blast.m_PlayerState)) {
    info.code = nextCode(info);
    keep(info);
    return nextStage(info, blast);
  }
  lastStage(info, blast);
  finish(info, info.bet, 0, timeOnShow());
}

void StagedBonusController::close(const Info& info) {
  if (isLocal(info.playerID)) network().Send_blast_req(info.code);
}

}  // namespace fish
