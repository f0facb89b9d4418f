#pragma once

#include "games/arcade/common/climb/table/bet_main_game_ctrl.h"

class DZSP_HintCtrl;
namespace climb {
class SingleLink;
}

// Drizzet for one player: a race begins when the bets are confirmed, and a win waits until it is taken. The coins on
// a panel are the player's own.
class DZSP_BetMainGameCtrl : public climb::BetMainGameCtrl {
 public:
  Ref<climb::SingleLink> server;
  Ref<DZSP_HintCtrl> m_HintCtrl;
  FIELDS_ON(BetMainGameCtrl, server, m_HintCtrl)

 protected:
  void open() override;
  Routine run() override;
  void ConfirmClick() override;

 private:
  Routine _BetWait();
  Routine _ShowYouWin();
  void ChkShowCoinDrop(int betId);

  bool m_bConFirmClicked = false, m_bTakeClicked = false;
};
