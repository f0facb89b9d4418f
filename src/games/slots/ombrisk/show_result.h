#pragma once

#include "games/slots/common/reels/line_win_show.h"

class Ombrisk_CanMessageView;

// Ombrisk's wins: all lines at once, and then one after the other until the player goes on.
class Ombrisk_ShowResultMgr : public Slot_LineWinShow {
 public:
  using Lines = std::vector<Slot_LineInfo>;
  struct Win {
    slot::Face face;
    Lines lines;
    int32_t total = 0, times = 0;  // times the bet
  };
  Ref<Ombrisk_CanMessageView> m_CanMessageHnd;

  Routine ShowLineResult(Win, bool isByHand, bool isFree);  // isByHand: neither auto spin nor free games
  void LoopShowLIne(Win, bool isFirst);                     // isFirst: after a pause, for they have just been seen
  void ShowScatterBingoEff(const slot::Face&);              // the scatters cheer, all else is dark

  FIELDS_ON(Slot_LineWinShow, m_CanMessageHnd)

 private:
  Routine Show_5_of_Kind(Win, bool stopsMusic);
  void hideFramesBeforePanda(const Win&);  // in the order of the lines; without a panda: all
  Routine DelaytLoopShowLine(Win, bool isFirst);
  void playSymbols(const Slot_LineInfo&, const slot::Face&);
};
