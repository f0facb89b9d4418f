#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/pay_lines.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/common/seat/slot_bars.h"
#include "games/slots/fennow_plus/rules/patterns.h"

namespace FennowPlus {

class SlotMgt;

// What a spin has won, over the reels at rest: its lines one by one and then all together; after them the greeting of
// the symbols that have won something else.
class LinePatternModel : public Component {
 public:
  Ref<SlotMgt> m_slotMgt;
  Ref<GameSoundMgr> SndMgr;
  Ref<SlotBars> Bars;
  Ref<PayLines> m_Lines;
  std::vector<Ref<Slot_ResultReelCtrl>> m_frameVec;  // by cell
  std::vector<Ref<Picture>> m_bonusPicture;          // of the three bonus games, into which their stars turn
  Ref<Object> m_featureWin;                          // an amount over a cell

  // Each line adds its win to the bar. Stars stay to be greeted, so that their spin never ends on a bright face.
  Routine Play(std::vector<ST_WinLine> left, std::vector<ST_WinLine> right, int32_t lineBet, float secsPerLine,
               bool hasStars = false);
  Routine jackpotLine(uint8_t symbol);
  Routine bonusSymbols(int game);
  Routine featurePair(uint8_t left, int32_t totalWin);
  Routine freePair(bool isMainGame);
  void Clear();

  FIELDS(m_slotMgt, SndMgr, Bars, m_Lines, m_frameVec, m_bonusPicture, m_featureWin)

 protected:
  void onStart() override { Clear(); }

 private:
  struct Shown {
    int line;  // from 1
    std::vector<int> cells;
    int32_t win;
  };
  void dim();
  void dimSymbols();  // the lines' lamps and frames stay
  void light(const std::vector<int>& cells, bool isFramed);
  void move(int cell, std::string_view motion, Ref<Picture> picture = {});
  void showAll(const std::vector<Shown>&);

  int m_lineHitSd = 0;  // which of their sounds comes next; it goes on from spin to spin
  std::vector<int> m_winners;
};

}  // namespace FennowPlus
