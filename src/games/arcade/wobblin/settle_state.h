#pragma once

#include "games/arcade/wobblin/battle/battle_ctl.h"
#include "games/arcade/wobblin/panel/btn_bar_ctl.h"
#include "games/arcade/wobblin/round_state.h"
#include "games/arcade/wobblin/shows/prizes.h"
#include "games/arcade/wobblin/shows/result_panel.h"

namespace wobblin {

// The end of a round: its result, then the bets that have won, whose money runs into the credit. It waits for the next
// round.
class Wobblin_SettleState : public RoundState {
 public:
  Routine run() override;
  FIELDS_ON(RoundState, m_wukonPrizeCtl, m_preSettleCtl, m_awardAnimCtl, m_battleCtl, m_resultPanelCtl, m_youWinCtl,
            m_pxBtnBarCtl, m_betBtnPanelCtl, m_blackMaskBet, m_vsCtl, m_roomNum)

 protected:
  void onStart() override;

 private:
  void clearPlay();
  void showBets();

  Ref<WukonPrizeCtl> m_wukonPrizeCtl;
  Ref<PreSettleCtl> m_preSettleCtl;
  Ref<AwardAnimCtl> m_awardAnimCtl;
  Ref<BattleCtl> m_battleCtl;
  Ref<ResultPanel> m_resultPanelCtl;
  Ref<YouWinCtl> m_youWinCtl;
  Ref<PXBtnBarCtl> m_pxBtnBarCtl;
  Ref<BetBtnPanel> m_betBtnPanelCtl;
  Ref<VSCtl> m_vsCtl;
  Ref<Object> m_blackMaskBet, m_roomNum;
};

}  // namespace wobblin
