#pragma once

#include "games/arcade/common/lamp_ring/panel/bet_bar_btn_mgr.h"
#include "games/arcade/common/lamp_ring/panel/bet_btn_mgr.h"
#include "games/arcade/common/lamp_ring/panel/count_down_hnd.h"
#include "games/arcade/common/lamp_ring/panel/history_hnd.h"

namespace lamp_ring {

// The board that lies over the ring while bets are placed, and again when they are settled, on a dark screen. That
// screen is also the ground of the words for those who wait for the next round.
class BetPanelMgr : public Component {
 public:
  Ref<Panel> m_panelBlackScr, m_panelBetPanel;
  Ref<HistoryAllHnd> m_historyHnd;
  Ref<BetBtnMgr> m_betBtnMgr;
  Ref<BetBarBtnMgr> m_betBarMgr;
  Ref<CountDownHnd> m_cdHnd;
  Ref<Label> m_txtRoomID, m_txtMachineID, m_txtWaitNextRound, m_txtWin;
  Ref<Object> m_goWaitNextRound, m_goResultTitle, m_goNoWin, m_goWin, m_goBigWin;
  bool m_bDarkFadesIn = false;  // else it is there at once

  void clear();
  void fadeIn(Callback<void()> then = {});
  Tween fadeOut();
  void fadeInForShowBtn();  // small, for a look at the odds while the light runs
  void fadeOutForShowBtn();
  void showResultTitle(int32_t winCents, bool isBig);
  void hideResultTitle() { m_goResultTitle->setActive(false); }
  void showWait(bool isShown);
  bool showsWait() const { return m_goWaitNextRound->activeSelf(); }

  FIELDS(m_panelBlackScr, m_panelBetPanel, m_historyHnd, m_betBtnMgr, m_betBarMgr, m_cdHnd, m_txtRoomID, m_txtMachineID,
         m_txtWaitNextRound, m_txtWin, m_goWaitNextRound, m_goResultTitle, m_goNoWin, m_goWin, m_goBigWin,
         m_bDarkFadesIn)

 protected:
  void onStart() override;

 private:
  Tween come(float secs, float scale, float raised);
  void _panelInit();
};

}  // namespace lamp_ring
