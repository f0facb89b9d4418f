#pragma once

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/reels/result_show_mgr.h"
#include "games/slots/common/seat/slot_bars.h"
#include "games/slots/yarnock/rules/records.h"

// Yarnock's wins: one line after the other, with its amount and a spark that runs along it, from the right if it is
// read from there; then all their cells together. It also moves single cells, as when a bonus lands and opens its gate.
class YrnK_ShowResult : public Slot_ResultShowMgr {
 public:
  Ref<SlotBars> Bars;
  Ref<SlidingMsgMgr> MsgMgr;
  Ref<Object> m_goSpark;
  Ref<Label> m_uilLineWin;  // its parent is the plate that lies on the line
  Ref<Picture> gate_open;

  Routine showLines(slot::Face, std::vector<YrnK_LineInfo>);  // each adds its win to the bars
  void showFramed(const slot::Face&);                         // all cells that the lines have named
  void canShowLoopAni(slot::Face);                            // the wilds among these then move, now and again
  void ShowReelStopAni(int entry);
  void ShowSymbolAni(int entry, std::string_view motion);
  void FrameInit();  // no win is on show
  void forget();     // nor does it know of one

  FIELDS_ON(Slot_ResultShowMgr, Bars, MsgMgr, m_goSpark, m_uilLineWin, gate_open)

 private:
  void showLine(const slot::Face&, size_t index, const YrnK_LineInfo&);
  std::vector<Vec3> wayOf(int32_t line) const;
  void runSpark(std::vector<Vec3> way, bool isReverse);
  Routine land(int entry, Ref<Picture>);  // the cell's own symbol comes back behind it

  std::vector<int> m_vecShowFrame;
};
