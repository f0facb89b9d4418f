#pragma once

#include "games/table/common/panels/auto_betting.h"
#include "games/table/common/panels/sliding_pages.h"
#include "games/table/kordane/bet_btn_mgr.h"
#include "games/table/kordane/history_ui_mgr.h"
#include "games/table/kordane/model_ctrl.h"

// One betting phase: the panel tilts up, and the dealer clears the table, deals and invites.
class Kordane_StateBetting : public table::AutoBetting {
 public:
  Ref<Kordane_Join> server;
  Ref<Kordane_BetBtnMgr> m_betBtnMgr;
  Ref<Kordane_ModelCtrl> m_ModelCtrl;
  Ref<Kordane_HistoryUIMgr> history;
  Ref<table::SlidingPages> infoPages;

  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override;
  FIELDS_ON(AutoBetting, server, m_betBtnMgr, m_ModelCtrl, history, infoPages)

 protected:
  std::optional<int64_t> amountFor(int area) override;
  int64_t worthOf(int32_t level) const override;
  void limited(int area, bool isMax) override;
  void barIsIn() override;
  void timeIsUp() override;
  void accepted() override { infoPages->show(false); }
  void refused() override { m_betBtnMgr->SetBetPanelDown(false); }

 private:
  void _init();
  Routine Dealer();
};
