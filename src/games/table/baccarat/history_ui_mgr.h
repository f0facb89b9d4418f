#pragma once

#include "games/table/baccarat/audio_manager.h"
#include "games/table/baccarat/client.h"
#include "games/table/baccarat/top_buttons.h"
#include "games/table/common/roads/road_view.h"

// The strip with the beads and the counts, and the panel that unfolds from it with the other roads and the two hints.
// The big road, or the three derived ones, can be enlarged in place of the others.
class Baccarat_HistoryUIMgr : public Component {
 public:
  struct Layout {
    Vec3 at;
    Vec2 size;
    float cell = 0;
    FIELDS(at, size, cell)
  };
  Ref<Baccarat_Client> join;
  Ref<Baccarat_AudioManager> audio;
  Ref<Baccarat_TopButtons> topButtons;
  Ref<table::RoadBoard> board;
  Ref<Object> m_rtHistoryTopUI, m_rtOtherHistory, arrow;
  Ref<Button> m_rtHistoryBtn;
  std::vector<Ref<Button>> hintButtons;
  std::vector<Ref<Label>> counts;  // rounds; banker, player, tie; banker pairs, player pairs
  Ref<Label> m_RoundNo;
  std::vector<Layout> enlarged;  // of the derived roads, then of the big one

  void SetHistoryData();
  void SetTopDataAndRoundNo();
  void InitHistory();  // and the panel draws nothing until the data are set again
  void ShowTopUI(bool bShow);
  void SetHistoryShow();  // opens the panel, or closes it
  bool GetIsShowHistory() const { return m_bIsShowRoadHistory; }
  void ShowChangeBigRoad() { enlarge(true); }
  void ShowChangeThreeRoad() { enlarge(false); }
  void ChangShowWord() { m_iBeadStringType = (m_iBeadStringType + 1) % 3; }

  FIELDS(join, audio, topButtons, board, m_rtHistoryTopUI, m_rtOtherHistory, arrow, m_rtHistoryBtn, hintButtons,
         sized(counts, 6), m_RoundNo, sized(enlarged, 4))
  METHODS(SetHistoryShow, ShowChangeBigRoad, ShowChangeThreeRoad, ChangShowWord)

 protected:
  void onCreate() override;

 private:
  void enlarge(bool isBigRoad);
  table::RoadView::Words beadWords(const table::RoadCell&) const;

  std::vector<Layout> m_normal;
  Vec3 m_v3TopUIPosOri;
  static inline int m_iBeadStringType = 0;  // letters, Chinese, numbers; kept from visit to visit
  bool m_bIsShowRoadHistory = false, m_bCanShowRoadHistory = true, m_bHistoryShowBig = false;
};
