#pragma once

#include "games/slots/common/reels/line_win_show.h"

class SlidingMsgMgr;
class Yeskar_MainGame;
class Yeskar_WildSymbol;

// Yeskar's wins: one line after the other, with a spark that runs along it from the end that pays, and then all
// together.
class Yeskar_ShowResult : public Slot_LineWinShow {
 public:
  Ref<Yeskar_MainGame> Round;
  Ref<SlidingMsgMgr> MsgMgr;
  Ref<Yeskar_WildSymbol> WildSymbolMgr;
  Ref<Object> LineParticle;

  Routine showLineResult(slot::Face, std::vector<Slot_LineInfo>, int32_t total);
  Routine ShowAllScatterAni(slot::Face);  // they cheer and sail together, and all else is dark
  void RevertScatterPos();

  FIELDS_ON(Slot_LineWinShow, Round, MsgMgr, WildSymbolMgr, LineParticle)

 private:
  void lightWilds(const std::vector<Slot_LineInfo>&);
  void run(const Slot_LineInfo&);

  struct ScatterData {
    Ref<Object> place;
    Vec3 ScatterPos;  // of it at rest
  };
  std::vector<ScatterData> m_ScatterPos;
};
