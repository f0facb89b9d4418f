#pragma once

#include "games/table/common/panels/ranking_window.h"
#include "games/table/pellarine/state_betting.h"
#include "games/table/pellarine/states.h"

// The table of fish, shrimp and crab: sets it up for the room, and keeps seats, history and ranking up to date.
class Pellarine_MainGame : public betting::TableGame {
 public:
  Ref<Pellarine_Join> join;
  Ref<Pellarine_StateWait> m_stateWait;
  Ref<Pellarine_StateBetting> m_stateBetting;
  Ref<Pellarine_StateChooseDice> m_stateChooseDice;
  Ref<Pellarine_StatePlay> m_statePlay;
  Ref<Pellarine_StateResult> m_stateResult;
  Ref<betting::BetBar> m_betBarMgr;
  Ref<Pellarine_BetBtnMgr> m_betBtnMgr;
  Ref<Pellarine_AvatarControl> m_Avatar;
  Ref<Pellarine_HistoryControl> history;
  Ref<Pellarine_InfoPageCtrl> infoPages;
  Ref<table::RankingWindow> RankingWindow;
  Ref<Label> m_txtMinMaxTotalBet;
  Ref<Toggle> m_btnSocial;

  void onSocial();
  void onInfoClick() override;
  FIELDS_ON(TableGame, join, m_stateWait, m_stateBetting, m_stateChooseDice, m_statePlay, m_stateResult, m_betBarMgr,
            m_betBtnMgr, m_Avatar, history, infoPages, RankingWindow, m_txtMinMaxTotalBet, m_btnSocial)
  METHODS(onSocial, onInfoClick)

 protected:
  void onStart() override;
  Routine setUp() override;
  Ref<betting::RoundState> stateOf(betting::RoundLink::EM_GAME_STATE) const override;

 private:
  void showRoom();
  void ShowSocialInfo();
};
