#pragma once

#include "engine/sound/sound.h"
#include "games/table/common/roads/road_view.h"

// The panel of the roads: the counts above them, the beads' three kinds of letters, the part that unfolds, the way in
// and out, and the two lamps that glow when a tie is long overdue.
class Kordane_HistoryUIMgr : public Component {
 public:
  Ref<table::RoadBoard> board;
  Ref<Label> m_txtRoundCount, m_txtBankCount, m_txtPlayerCount, m_txtTieCount;  // all, Dragon, Tiger, Tie
  Ref<Object> panel, m_rtOtherHistory, m_rtHistoryBtn, m_HisOpenBtn, m_HisCloseBtn, m_AfterHisIn, m_HisInBtn;
  std::vector<Ref<Image>> lights;
  Ref<Sound> _History;

  void SetHistoryData(const std::vector<int8_t>& history);
  void InitHistory() { board->SetHistory({}); }
  void SetHistoryShow();  // unfolds or folds the larger roads
  bool GetIsShowHistory() const { return m_bIsShowRoadHistory; }
  void HisIn() { restart(HisPanelIn()); }
  void HisOut() { restart(HisPanelOut()); }
  void ChangShowWord() { m_iBeadStringType = (m_iBeadStringType + 1) % 3; }

  FIELDS(board, m_txtRoundCount, m_txtBankCount, m_txtPlayerCount, m_txtTieCount, panel, m_rtOtherHistory,
         m_rtHistoryBtn, m_HisOpenBtn, m_HisCloseBtn, m_AfterHisIn, m_HisInBtn, lights, _History)
  METHODS(SetHistoryShow, HisIn, HisOut, ChangShowWord)

 protected:
  void onStart() override;

 private:
  static table::RoadView::Words beadWords(const table::RoadCell&);
  void restart(Routine r) { m_slide.stop(), m_slide = start(std::move(r)); }
  Routine HisPanelIn();
  Routine HisPanelOut();

  static inline int m_iBeadStringType = 0;  // letters, Chinese, numbers; kept from visit to visit
  bool m_bIsShowRoadHistory = false;
  float m_OuterPos = 0;
  Run m_slide;
};
