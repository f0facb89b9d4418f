#pragma once

#include "games/table/common/panels/auto_rebet.h"
#include "games/table/common/panels/chip_betting.h"
#include "games/table/common/panels/sliding_pages.h"
#include "games/table/kordane/bet_btn_mgr.h"
#include "games/table/kordane/history_ui_mgr.h"
#include "games/table/kordane/model_ctrl.h"

// One betting phase: the panel tilts up, and the dealer clears the table, deals and invites. The player's bets are the
// seat's business; here is what Kordane shows of them.
class Kordane_StateBetting : public table::ChipBetting {
 public:
  Ref<Kordane_Join> join;
  Ref<Kordane_BetBtnMgr> m_betBtnMgr;
  Ref<Kordane_ModelCtrl> m_ModelCtrl;
  Ref<Kordane_HistoryUIMgr> history;
  Ref<table::SlidingPages> infoPages;
  Ref<table::AutoRebet> autoRebet;

  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override;
  FIELDS_ON(ChipBetting, join, m_betBtnMgr, m_ModelCtrl, history, infoPages, autoRebet)

 protected:
  void onStart() override;
  void onPress(int area) override;
  void onAnswer(Seat::Answer) override;

 private:
  void begin();
  Routine invite();
  Routine Dealer();
};
