#pragma once

#include "games/table/common/panels/ranking_window.h"
#include "games/table/kordane/chat_window.h"
#include "games/table/kordane/state_betting.h"
#include "games/table/kordane/states.h"
#include "games/table/kordane/top_bar_ui_mgr.h"

// Dragon-tiger: sets the table up once the dealer is there.
class Kordane_MainGame : public betting::TableGame {
 public:
  Ref<Kordane_Join> join;
  Ref<Kordane_StateWait> m_stateWait;
  Ref<Kordane_StateBetting> m_stateBetting;
  Ref<Kordane_StatePlay> m_statePlay;
  Ref<Kordane_StateResult> m_stateResult;
  Ref<Kordane_BetBtnMgr> m_betBtnMgr;
  Ref<Kordane_ModelCtrl> m_ModelCtrl;
  Ref<Kordane_TopBarUIMgr> topButtons;
  Ref<Kordane_HistoryUIMgr> history;
  Ref<betting::BetBar> m_betBarMgr;
  Ref<betting::WaitLabel> waitLabel;
  Ref<Label> m_txtMinMaxTotalBet;
  Ref<table::RankingWindow> RankingWindow;
  Ref<Kordane::ChatWindow> chatWindow;

  FIELDS_ON(TableGame, join, m_stateWait, m_stateBetting, m_statePlay, m_stateResult, m_betBtnMgr, m_ModelCtrl,
            topButtons, history, m_betBarMgr, waitLabel, m_txtMinMaxTotalBet, RankingWindow, chatWindow)

 protected:
  void onStart() override;
  Routine setUp() override;
  void clear() override;
  void onInfoClick() override { topButtons->onInfoClick(); }
  Ref<betting::RoundState> stateOf(betting::RoundLink::EM_GAME_STATE) const override;

 private:
  Routine welcome();
};
