#pragma once

#include "framework/game/round/count_down.h"
#include "games/table/common/panels/auto_rebet.h"
#include "games/table/common/panels/tiered_result.h"
#include "games/table/kordane/bet_btn_mgr.h"
#include "games/table/kordane/model_ctrl.h"
#include "games/table/kordane/poker_see_mgr.h"

// Until a round can be joined, or watched from where it is.
class Kordane_StateWait : public betting::TableState {
 public:
  Ref<Kordane_Join> join;
  Ref<betting::WaitLabel> waitLabel;
  Ref<Kordane_ModelCtrl> m_ModelCtrl;

  Routine run() override;
  FIELDS_ON(TableState, join, waitLabel, m_ModelCtrl)
};

// The drawing: the squeeze where the table has one, the opening of both cards, and the wait for the settlement.
class Kordane_StatePlay : public betting::TableState {
 public:
  Ref<Kordane_Join> join;
  Ref<Kordane_BetBtnMgr> m_betBtnMgr;
  Ref<Kordane_ModelCtrl> m_ModelCtrl;
  Ref<Kordane_PokerSeeMgr> m_PokerSeeMgr;
  Ref<table::AutoRebet> autoRebet;
  Ref<betting::WaitLabel> waitLabel;
  Ref<betting::RingCountDown> m_cdHnd;
  Ref<betting::RoundMessage> message;

  Routine run() override;
  FIELDS_ON(TableState, join, m_betBtnMgr, m_ModelCtrl, m_PokerSeeMgr, autoRebet, waitLabel, m_cdHnd, message)

 protected:
  void onStart() override;

 private:
  Routine squeeze();
  Routine BoringDealer();
  Routine OpenAllWithNoModel();
};

// The settlement: the winner, the player's win and the chips' ways.
class Kordane_StateResult : public table::TieredResult {
 public:
  Ref<Kordane_Join> join;
  Ref<Kordane_BetBtnMgr> m_betBtnMgr;
  Ref<Kordane_ModelCtrl> m_ModelCtrl;
  Ref<Kordane_PokerSeeMgr> m_PokerSeeMgr;
  Ref<betting::RingCountDown> m_cdHnd;
  FIELDS_ON(TieredResult, join, m_betBtnMgr, m_ModelCtrl, m_PokerSeeMgr, m_cdHnd)

 protected:
  Routine show() override;
  Routine taken() override { return m_ModelCtrl->finished(); }
};
