#pragma once

#include "games/table/common/dice/dice_throw.h"
#include "games/table/common/dice/pager.h"
#include "games/table/common/panels/sliding_pages.h"
#include "games/table/common/sic_bo/sic_bo_views.h"
#include "games/table/zephlo/join.h"

// The latest throw, and the panel with the past ones, their statistics and their road.
class Zephlo_HistoryControl : public Component {
 public:
  Ref<Zephlo_Join> join;
  Ref<table::ThrowView> latest;
  Ref<table::Pager> pager;
  Ref<table::StatisticsView> statistics;
  std::vector<Ref<Label>> m_vecNumberAppearTime;
  Ref<Label> m_NumberFromTotal, m_TotalRateNum, m_BetLimits;
  std::vector<Ref<Object>> m_HisRoad;  // column by column; each an Image with a Label below it

  void RefreshHisInfoData();
  void HisRoadLang();
  FIELDS(join, latest, pager, statistics, m_vecNumberAppearTime, m_NumberFromTotal, m_TotalRateNum, m_BetLimits,
         m_HisRoad)
  METHODS(HisRoadLang)

 private:
  void HisRoad();
  size_t lang = 0;
};

// The panels of odds, history and rules, of which one shows at a time, and the three small dice that spin during a
// draw.
class Zephlo_TopBarUIMgr : public Component {
 public:
  Ref<Zephlo_Join> join;
  Ref<GameSoundMgr> SndMgr;
  Ref<Zephlo_HistoryControl> history;
  Ref<table::SlidingPages> infoPages;
  Ref<Object> m_BetOddsRoot, _historyRoot, m_btnHistory;
  Ref<Button> m_btnOdds;
  Ref<Panel> m_DiceRoot;
  Ref<table::DiceThrow> dice;
  Ref<table::ThrowView> words;
  bool m_bUpperResultAlwaysShow = false;

  void setOddsInfo(bool isOpen);
  void _onOdds() { toggle(m_BetOddsRoot, "_TopBarClickClose"); }
  void HistoryBtnPress();
  void onInfoClick() { toggle(infoPages->root, "_InfoClickBack"); }

  void _closePlayInfo();
  void _showDiceRandom();
  bool isSpinning() const { return tween::runningOn(dice->dice[0]->object()); }
  void _showDiceResult(bool isShowEnd);
  void _setDiceResult(int diceNum, bool isShowDirect);

  FIELDS(join, SndMgr, history, infoPages, m_BetOddsRoot, _historyRoot, m_btnHistory, m_btnOdds, m_DiceRoot, dice,
         words)
  METHODS(_onOdds, HistoryBtnPress, onInfoClick)

 private:
  void toggle(const Ref<Object>& panel, std::string_view closing);
  void fadeDice(float alpha, float secs);
  void stopDie(size_t);
  Routine _startRollDice();
  Routine settle(Zephlo_DrawingInfo);
};
