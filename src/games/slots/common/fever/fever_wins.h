#pragma once

#include "games/slots/common/fever/rules/records.h"
#include "games/slots/common/reels/result_show_mgr.h"

// The wins of a slot with a fever: one line after the other, each alone, and then all of them together until it is
// cleared.
class FeverWins : public Slot_ResultShowMgr {
 public:
  float m_fShowLineTime = 0.6f;

  std::vector<Slot_LineInfo> linesOf(const std::vector<pX01_WinLine>&) const;  // throws when there is no such line
  Routine showLines(slot::Face, std::vector<Slot_LineInfo>, Callback<void(int index)> onLine);
  void showCheering(const slot::Face&, uint8_t first, uint8_t last);  // of these symbols; all others are dark
  void showLanding(int entry);  // its symbol springs forward, and is the reel's again
  void showAll(const slot::Face&, const std::vector<Slot_LineInfo>&);
  void showFlashing(const slot::Face&, const std::vector<Slot_LineInfo>&);  // of their lines only the lamps, in turns

  FIELDS_ON(Slot_ResultShowMgr, m_fShowLineTime)

 protected:
  bool belongs(const slot::Face&, int entry, const Slot_LineInfo&) const override;
  void showWin(int entry, uint8_t symbol, const Slot_LineInfo&, bool isShowAll) override;

 private:
  bool m_isAlone = false;
};
