#include "games/table/drovik/top_bar_ui.h"

REGISTER_COMPONENT(Drovik_TopBarUIMgr)

// --- the panels

void Drovik_TopBarUIMgr::toggle(const Ref<Object>& panel) {
  const bool opens = !panel->activeSelf();
  SndMgr->Play(opens ? "_TopBarClickOpen" : "_TopBarClickClose");
  for (const auto& each : {m_BetOddsRoot, _historyRoot, infoPages->root}) each->setActive(opens && each == panel);
}

void Drovik_TopBarUIMgr::setOddsInfo(bool isOpen) {
  const auto panel = m_btnOdds->object().get<Panel>();
  m_btnOdds->interactable = isOpen;
  m_BetOddsRoot->setActive(false);
  tween::killOn(panel);
  tween::fade(panel, isOpen ? 1 : 0, 0.5f);
}

void Drovik_TopBarUIMgr::OpenHistoryInfo() {
  const std::vector<int32_t>& past = join->data.m_vecDiceHistory;
  m_btnHistory->object().setActive(true);
  m_btnHistory->interactable = true;
  m_HistoryBtnBG->setActive(true);
  if (!past.empty()) m_HistoryNum->text = text::number(past[0]);
}

void Drovik_TopBarUIMgr::CloseHistoryInfoWithoutBtn() {
  m_btnHistory->interactable = false;
  m_HistoryBtnBG->setActive(false);
  _historyRoot->setActive(false);
}

void Drovik_TopBarUIMgr::CloseHistoryInfoAndBtn() {
  CloseHistoryInfoWithoutBtn();
  m_btnHistory->object().setActive(false);
}

void Drovik_TopBarUIMgr::HistoryBtnPress() {
  const Drovik_GameData& data = join->data;
  for (size_t i = 0; i < m_vecHistoryInfo.size(); ++i) {
    m_vecHistoryInfo[i]->object().setActive(i < data.m_vecDiceHistory.size());
    if (i < data.m_vecDiceHistory.size()) m_vecHistoryInfo[i]->ChangeInfo(data.m_vecDiceHistory[i]);
  }
  table::SicBoStatistics past;
  past.m_vecHotNumber = data.m_roomRecordInfo.m_vecHotNumber;
  past.m_vecColdNumber = data.m_roomRecordInfo.m_vecColdNumber;
  past.m_vecRollCount = data.m_roomRecordInfo.m_vecRollCount;
  statistics->show(past);
  toggle(_historyRoot);
}

// --- the throw

void Drovik_TopBarUIMgr::_initPlayInfo() {
  fadeWords(0, 0);
  thrown->hideWords();
}

void Drovik_TopBarUIMgr::fadeWords(float alpha, float secs) {
  stopAll();
  tween::killOn(m_BigSmallRoot);
  tween::fade(m_BigSmallRoot, alpha, secs);
}

Routine Drovik_TopBarUIMgr::flicker() {
  for (int step = 0;; ++step) {
    co_await seconds(0.2);
    thrown->show(
        table::numberOf({Random::global().range(1, 7), Random::global().range(1, 7), Random::global().range(1, 7)}));
    thrown->showKind(table::Roll::Kind(2 - step % 3));
  }
}

void Drovik_TopBarUIMgr::_setDiceResult(int diceNum) {
  stopAll();
  thrown->show(diceNum);
}
