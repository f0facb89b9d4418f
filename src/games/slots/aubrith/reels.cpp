#include "games/slots/aubrith/reels.h"

#include "games/slots/aubrith/rules/ring.h"
#include "games/slots/common/fever/fever_wins.h"

REGISTER_COMPONENT(AUSpinReelGroupCtrl)

void AUSpinReelGroupCtrl::onRest(int cell, How how) {
  FeverReels::onRest(cell, how);
  const uint8_t symbol = face()[size_t(cell)];
  if (isInFever() || symbol < aubrith::Bonus) return;
  Results->showLanding(cell);
  if (symbol == aubrith::Bonus) SndMgr->Play("SpinResultBonus");
}
