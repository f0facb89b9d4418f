/*
 * Adds each result of a staged bonus to its win, then either moves on to the next code and stage
 * or plays the last stage and finishes.
 */
#include "games/fish/common/forts/staged_bonus_controller.h"

namespace fish {

void StagedBonusController::update(Info info, const BlastResultInfo& blast) {
  info.win += forts().BonusWin(blast);
  const bool goesOn = Takes(blast.m_PlayerState);
  // Only a last result with a delay before the win leaves the banner as it was.
  if (goesOn || beforeTheWin() == 0) info.notification.SetValue(info.win);
  if (goesOn) {
    info.code = nextCode(info);
    // Stored before nextStage, so the next attack starts with its new code already kept.
    keep(info);
    return nextStage(info, blast);
  }
  lastStage(info, blast);
  finish(info, info.bet, beforeTheWin(), timeOnShow());
}

// Only the player's own seat asks the server; the others wait for its results.
void StagedBonusController::close(const Info& info) {
  if (isLocal(info.playerID)) network().Send_blast_req(info.code);
}

}  // namespace fish
