#pragma once

#include "games/slots/gravona/global_res.h"

// The run of free spins, from its start or the choice of its mode to Take. onUpdate does one step of the present state;
// in WAIT a routine, the player's choice or the reels' way back decides what comes next.
class GV_FreeGame : public Component {
 public:
  ENUM(FreeState, int32_t, NONE = -1, WAIT, WAIT_START_CLICK, WAIT_SELECT, INIT, SEND_SPIN_REQ, WAIT_SPIN_ACK,
       WAIT_STOP, SEND_SETTLE, WAIT_SETTLE_ACK, SHOW_RESULT, SHOW_YOU_WIN, FREE_EXIT, CHK_GV_JP_END)
  FreeState m_stu = NONE;

  bool m_bIsRecovery = false;  // entered at the join
  bool m_bisNoSelect = false;  // the mode is known without a choice
  bool m_bisFreeGame = false;  // from the entry until Take

  void EnterFree();
  bool GetIsFreeFinish() const { return m_bIsFreeFinish; }
  void FreeFinish() { m_bIsFreeFinish = false; }

 protected:
  void onStart() override;
  void onEnable() override;
  void onUpdate() override;
  void onDisable() override;

 private:
  bool isResumed() const { return m_bIsRecovery && m_bisNoSelect; }  // its spins were running
  bool isLowestLevel() const;                                        // of gold symbols: there is no choice

  // free_game_start.cpp: from the entry to the first spin.
  void enter();
  void press(bool& clicked, GV_GlobalRes::BtnState buttons);
  void takeOverTakeButton();
  void WaitStartClicked();
  void restore();
  void setUp(int32_t played, int32_t total);
  void WaitSelect();
  void openSelection();
  void begin();
  Routine _delayStartBtnShow();
  Routine _delayChangeShow();
  Routine _delayFreeTitleChange();

  // free_game.cpp: the spins and the end.
  void Wait();
  void Init();
  void SendSpinReq();
  void WaitSpinAck();
  void WaitSettleAck();
  void ShowResult();
  void ChkGVJpEnd();
  void FreeExit();
  Routine _delaySendSpinReq();
  Routine _showWinFrame();
  Routine _showFreeTitleAgain();
  Routine _delayShowFreeWin();

  Routine changeMusic();  // to the free game's
  void clearWinShow();
  void hideMessages();
  void refreshCredit();
  void reportMismatch();

  Ref<GV_GlobalRes> GlobalRes;
  FreeState m_ChkStu = NONE;  // of the last frame
  bool m_bFreeStartClicked = false, m_bFreeTakeClicked = false;
  bool m_bFreeStartAck = false, m_bFreeSpinAck = false, m_bFreeSettleAck = false;
  bool m_bIsFreeFinish = false;
  bool m_bisWait = false;  // for the player's choice of a mode
};
