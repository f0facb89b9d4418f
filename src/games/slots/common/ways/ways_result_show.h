#pragma once

#include "games/slots/common/reels/result_show_mgr.h"

// The win display of the slots that pay by ways, where a win names only its symbol and how many reels it covers: frames
// round the cells of all wins, then one symbol after the other in motion. A game's ShowResult puts these steps
// together.
class WaysResultShow : public Slot_ResultShowMgr {
 public:
  bool m_bDims = false;  // what is no part of the win on show

  FIELDS_ON(Slot_ResultShowMgr, m_bDims)

 protected:
  bool belongs(const slot::Face&, int entry, const Slot_LineInfo&) const override;
  virtual bool standsIn(uint8_t symbol, const Slot_LineInfo&) const;  // for the win's own: a wild, but for no scatter
  virtual int reelsOf(const Slot_LineInfo& win) const { return win.m_iLineNum; }

  virtual bool isFramed(uint8_t /*symbol*/, const Slot_LineInfo&, bool /*isAlone*/) const { return true; }
  void showFrames(const slot::Face&, const std::vector<Slot_LineInfo>&, bool isAlone = false);
  void animate(int entry, uint8_t symbol);  // its own motion, or a flash
  // It goes on until Clear, and this ends at once; from ten times the bet on it makes one pass, and this waits for it.
  Routine showOneByOne(slot::Face, std::vector<Slot_LineInfo>, int32_t totalWin, int32_t totalBet);

 private:
  Routine cycle(slot::Face, std::vector<Slot_LineInfo>, bool once);
  void announce(int32_t ofAKind);
};
