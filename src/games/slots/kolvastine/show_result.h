#pragma once

#include "games/slots/common/reels/line_win_show.h"

// Kolvastine's wins: all lines at once, and while the player thinks one after the other, each with the call of its
// animal. Wilds that fill a middle reel grow over it first.
class Kolvast_ShowResultMgr : public Slot_LineWinShow {
 public:
  using Lines = std::vector<Slot_LineInfo>;
  std::vector<Ref<Object>> m_WildAni;  // by reel

  Routine showWild(slot::Face);
  Routine ShowLineResult(Lines);
  void loopWinLines(slot::Face, Lines);
  Routine showBonus(slot::Face);  // its symbols cheer twice
  void hideWilds();

  FIELDS_ON(Slot_LineWinShow, m_WildAni)

 protected:
  void onStart() override;

 private:
  Routine loop(slot::Face, Lines);
  void call(const slot::Face&, const Slot_LineInfo&);
  void light(const Lines&);
};
