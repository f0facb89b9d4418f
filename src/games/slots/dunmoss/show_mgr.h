#pragma once

#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/dunmoss/rules/grid.h"

namespace Dunmoss {

class JQ_OddsTableView;
class JQ_SoundMgr;
class JQ_WheelMgr;

// What a face has won, over the cells at rest: all at once, and then one after the other until the next spin. Lines,
// equal symbols anywhere, and nine different ones win.
class JQ_ShowMgr : public Component {
 public:
  Ref<JQ_WheelMgr> Reels;
  Ref<JQ_SoundMgr> SndMgr;
  Ref<JQ_OddsTableView> OddsTable;
  std::vector<Ref<Slot_ResultReelCtrl>> m_vecCell;
  std::vector<Ref<Object>> m_vecLine;  // drawn across the cells
  std::vector<Ref<Image>> m_vecArrow;  // beside them, where each begins
  float m_DelayLoopEachLineTime = 1.6f;

  Routine ShowAllLine(pX47_GameResult, float secs);
  void ShowLoopLine(pX47_GameResult, int32_t winBeforeTheFire);  // goes on by itself, a second from now
  void PlayStopSymbolAni(int cell);                              // of a symbol that has landed, if it has one
  Routine PlayFreeTriggerAni();
  void cover(int cell, uint8_t symbol, std::string_view motion);
  void uncover(int cell);
  void Clear();

  FIELDS(Reels, SndMgr, OddsTable, m_vecCell, m_vecLine, m_vecArrow, m_DelayLoopEachLineTime)

 protected:
  void onStart() override { Clear(); }

 private:
  struct Win {
    std::vector<int> cells;
    int line = -1;  // a win on no line has frames around its cells
  };
  static std::vector<Win> winsOf(const pX47_GameResult&);
  void show(const Win&, const Face&);
  void hide(const Win&, const std::vector<int>& nextCells);
  void setLine(int line, bool isShown);
  Routine loop(pX47_GameResult, int32_t winBeforeTheFire);
  Run m_loop;
};

}  // namespace Dunmoss
