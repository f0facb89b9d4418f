#pragma once

#include <set>

#include "games/slots/common/reels/line_win_show.h"

class SlotBars;

// Tovarin's wins: one line after the other, each paid onto the bar, and then all and each in turn for as long as the
// player thinks. It also lights the scatters, and shows symbols that turn wild or vanish.
class Tovarin_ShowResultMgr : public Slot_LineWinShow {
 public:
  using Lines = std::vector<Slot_LineInfo>;
  Ref<SlotBars> Bars;
  std::vector<Ref<Object>> m_SymbolDisapperEff;  // by cell

  Routine ShowLineResult(slot::Face, Lines, int32_t before = 0);  // before: what the bar shows already
  Routine blink(slot::Face, Lines);                               // before a banner
  void showNormalWin(const slot::Face&, const Lines&);

  void ShowScatterBGToNormal(const slot::Face&);     // all else is dark
  void ShowBigFrameWinSymbolEff(const slot::Face&);  // but the last reel, too
  void ShowScatterBingoEff(const slot::Face&);       // they cheer
  void showSymbolDisappearEff(const std::set<int>& entries);

  FIELDS_ON(Slot_LineWinShow, Bars, m_SymbolDisapperEff)

 private:
  Routine loopLines(slot::Face, Lines);
};
