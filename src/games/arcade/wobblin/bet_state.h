#pragma once

#include "framework/game/round/banners.h"
#include "games/arcade/wobblin/board/signs.h"
#include "games/arcade/wobblin/panel/btn_bar_ctl.h"
#include "games/arcade/wobblin/panel/count_down_ctl.h"
#include "games/arcade/wobblin/panel/history_ctl.h"
#include "games/arcade/wobblin/round_state.h"

namespace wobblin {

// The player bets until the server closes the round. Then the monkey jumps onto the stage and the light begins to run.
// It lasts until the result has come.
class Wobblin_BetState : public RoundState {
 public:
  Routine run() override;
  FIELDS_ON(RoundState, m_doubleObj, m_bonusNumCtl, m_pxBtnBarCtl, m_betBtnPanelCtl, m_countDownCtl, m_historyCtl,
            m_betSuccessTipCtl, m_blackMaskBet, m_roomNum)

 protected:
  void onStart() override;

 private:
  void open();
  void close();
  Routine startRun();
  void onFinalBetResult(int32_t result);
  bool hasMovedOn() const { return app->arrived.play || app->arrived.bet; }

  Ref<DoubleObj> m_doubleObj;
  Ref<BonusNumCtl> m_bonusNumCtl;
  Ref<PXBtnBarCtl> m_pxBtnBarCtl;
  Ref<BetBtnPanel> m_betBtnPanelCtl;
  Ref<CountDownCtl> m_countDownCtl;
  Ref<HistoryCtl> m_historyCtl;
  Ref<betting::BetResultBanner> m_betSuccessTipCtl;
  Ref<Object> m_blackMaskBet;
  Ref<Label> m_roomNum;
  bool m_beAwaitsAck = false;
};

}  // namespace wobblin
