#pragma once

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/reels/line_win_show.h"

// Pashwin's wins: one line after the other, until the next bet.
class PW_ShowResult : public Slot_LineWinShow {
 public:
  static constexpr double kSlowTime = 1.5;  // for each line

  Ref<SlidingMsgMgr> MsgMgr;
  bool isFast = false;  // each line once and briefly: in auto spin, in free games and before them

  // Of a small win it ends with the first line, and the others go on.
  Routine ShowResult(slot::Face, int32_t state, int32_t totalWin, int32_t totalBet,
                     std::vector<Slot_LineInfo>) override;
  void setWalls(bool areThere);  // of water on the wild reels: a win there frames the whole reel

  FIELDS_ON(Slot_LineWinShow, MsgMgr)

 private:
  Routine ShowWinLine(slot::Face, std::vector<Slot_LineInfo>, int32_t totalWin, bool isBig);
  void ShowBingo(const slot::Face&, const Slot_LineInfo&);
  void callOut(const slot::Face&, const Slot_LineInfo&);
  void showBanner(int32_t ofAKind);

  bool m_isWildHeard = false;  // in this show
};
