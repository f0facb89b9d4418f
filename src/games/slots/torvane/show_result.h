#pragma once

#include "games/slots/common/reels/line_win_show.h"
#include "games/slots/torvane/rules/records.h"

class SlidingMsgMgr;
class Torvane_LongWild;

// Torvane's wins: all lines at once, and while the player thinks one after the other; or the jars that have paid. The
// two ladies are here too, since what lies below one of them shows nothing.
class Torvane_ShowResult : public Slot_LineWinShow {
 public:
  using Lines = std::vector<Slot_LineInfo>;
  Ref<SlidingMsgMgr> MsgMgr;
  std::vector<Ref<Torvane_LongWild>> m_vecLongWild;  // Vines', Athena's

  void ShowAllLine(const slot::Face&, const Lines&);
  void goOn(slot::Face, Lines);  // line by line, until Clear
  bool isGoingOn() const { return m_loop.running(); }
  void ShowScatter(const slot::Face&);

  Torvane_LongWild& longWild(torvane::Level) const;
  void stand(torvane::Level);              // over her reel
  void standWhereLong(const slot::Face&);  // whose wild fills it
  void scrollAway(torvane::Level);

  FIELDS_ON(Slot_LineWinShow, MsgMgr, sized(m_vecLongWild, 2))

 private:
  Routine loopLines(slot::Face, Lines);
  void coverReels();  // below those who stand
  void dance(const Lines&);
  Run m_loop;
};
