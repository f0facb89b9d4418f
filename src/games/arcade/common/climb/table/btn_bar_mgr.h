#pragma once

#include "engine/engine.h"
#include "framework/game/round/banners.h"
#include "games/arcade/common/climb/board/bet_panel_record.h"

class PX_TopBar;
class pX_TableGameBarManager;

namespace climb {

class AudioManager;
class BetPanelAllHnd;
class InfoCtrl;

// The chip bar below the board, and what a touch on a panel does. It keeps the total, the credit on show and the Home
// button in step with the bets; what Confirm and Take lead to is the flow's.
class BtnBarMgr : public Component {
 public:
  enum State : int32_t {
    BTN_CLEAR_NO_CONFIRM = 10000,
    BTN_CLEAR_CONFIRM = 15000,
    BTN_DISABLE = 25000,
    BTN_REBET = 30000,
    BTN_UNREBET = 35000,
    BTN_CAN_TAKE = 40000,
    BTN_TAKE = 45000
  };

  Ref<BetPanelRecord> record;
  Ref<BetPanelAllHnd> m_BetPanelAllHnd;
  Ref<AudioManager> m_AudioManager;
  Ref<InfoCtrl> m_InfoCtrl;
  Ref<PX_TopBar> m_TopBar;
  Ref<pX_TableGameBarManager> m_TableGameBarMgr;
  Ref<Object> m_goCoinParticle;
  Ref<betting::BetResultBanner> betResult;
  Event<> confirmed, taken;

  void BtnBarMgrInit();  // once the room's limits are known
  void setBtnState(State);
  void offerRebet(bool mindsGate = true) { setBtnState(record->canRebet(mindsGate) ? BTN_REBET : BTN_UNREBET); }
  bool isOverMinTotalBet();  // else the player is told so
  int32_t m_iCopperCoin() const { return record->theme.m_iMainMinBet < 50 ? 10 : 50; }
  void showTotal(int32_t);

  void ConfirmOK(int32_t acceptedTotal);
  void ConfirmErr();  // the stakes go back to the credit on show
  void showBetResultMsgChangePos(bool first);
  FIELDS(record, m_BetPanelAllHnd, m_AudioManager, m_InfoCtrl, m_TopBar, m_TableGameBarMgr, m_goCoinParticle, betResult)

 protected:
  void onCreate() override;

 private:
  void AddBottomBtnListener();
  void BetPanel_MouseLeftClicked(int betId);
  void ClearClick();
  void RebetClick();
  void DoubleBet();
  void UndoBet();
  void nextBetUnit(int32_t nowNum);
  void onStaked(int64_t more);
  bool passes(betting::Refusal);
  void offerConfirm() { setBtnState(record->reachesMinTotal() ? BTN_CLEAR_CONFIRM : BTN_CLEAR_NO_CONFIRM); }
  void play(const char* sound);

  State m_iBtnState = BTN_DISABLE;
  bool m_hasUnits = false;
};

}  // namespace climb
