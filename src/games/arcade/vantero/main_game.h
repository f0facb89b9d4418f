/*
 * Declares the component that ties the table's parts together by reference; run awaits the private
 * routines in turn, and halt cuts them short.
 */
#pragma once

#include "games/arcade/vantero/btn_bar_mgr.h"
#include "games/arcade/vantero/monkey_game_ctrl.h"

// Vantero's rounds: bets, the race, the result page, and back to the bets without a take.
class VTPLUS_BetMainGameCtrl : public Component {
 public:
  Ref<GameLink> link;
  Ref<climb::SingleLink> server;
  Ref<climb::BetPanelRecord> record;
  Ref<climb::HistoryAllHnd> m_HistoryAllHnd;
  Ref<climb::AudioManager> m_AudioManager;
  Ref<VTPLUS_BetPanelAllHnd> m_BetPanelAllHnd;
  Ref<VTPLUS_BtnBarMgr> m_BtnBarMgr;
  Ref<VTPLUS_MonkeyGameCtrl> m_MonkeyGameCtrl;
  Ref<VTPLUS_TopBtnMgr> m_TopBtnMgr;
  FIELDS(link, server, record, m_HistoryAllHnd, m_AudioManager, m_BetPanelAllHnd, m_BtnBarMgr, m_MonkeyGameCtrl,
         m_TopBtnMgr)

 protected:
  void onStart() override;

 private:
  Routine run();
  Routine _Init();
  Routine _BetWait();
  // Awaited before a normal race, but started beside it in speed mode.
  Routine waitCloudIn();
  Routine _ShowYouWin();
  // Needed both before bets open and before the board comes back into view.
  void _SetBetOdds();
  void halt();
};
