#pragma once

#include "games/table/common/panels/sliding_pages.h"
#include "games/table/common/sic_bo/sic_bo_views.h"
#include "games/table/drovik/join.h"

// The game's part of the top bar: the throw, and the panels of odds, history and rules, of which one shows at a time.
class Drovik_TopBarUIMgr : public Component {
 public:
  Ref<Drovik_Join> join;
  Ref<GameSoundMgr> SndMgr;
  Ref<Button> m_btnOdds, m_btnHistory;
  Ref<Label> m_HistoryNum;
  Ref<Object> m_HistoryBtnBG;  // pulses while it shows
  Ref<Object> m_BetOddsRoot, _historyRoot;
  Ref<table::SlidingPages> infoPages;
  std::vector<Ref<table::HistoryInfo>> m_vecHistoryInfo;
  Ref<table::StatisticsView> statistics;
  Ref<table::ThrowView> thrown;
  Ref<Panel> m_BigSmallRoot;

  void setOddsInfo(bool isOpen);
  void OpenHistoryInfo();
  void CloseHistoryInfoWithoutBtn();
  void CloseHistoryInfoAndBtn();
  void _onOdds() { toggle(m_BetOddsRoot); }
  void HistoryBtnPress();
  void onInfoClick() { toggle(infoPages->root); }

  void _initPlayInfo();
  void _showPlayInfo() { fadeWords(1, 0.7f); }
  void _closePlayInfo() { fadeWords(0, 1); }
  void _showDiceRandom() { start(flicker()); }
  void _setDiceResult(int diceNum);

  FIELDS(join, SndMgr, m_btnOdds, m_btnHistory, m_HistoryNum, m_HistoryBtnBG, m_BetOddsRoot, _historyRoot, infoPages,
         m_vecHistoryInfo, statistics, thrown, m_BigSmallRoot)
  METHODS(_onOdds, HistoryBtnPress, onInfoClick)

 private:
  void toggle(const Ref<Object>& panel);
  void fadeWords(float alpha, float secs);
  Routine flicker();
};
