#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/pay_lines.h"
#include "games/slots/common/reels/reel_set.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/common/shells/rules/records.h"

// The wins of a spin, over the reels at rest: symbols that move, in frames of their line's colour, and the line with
// its lamps. Scatters win like one more line, the last. In which order all that comes is the game's.
class ShellWinShow : public Component {
 public:
  struct Spin {
    slot::Face face;
    std::vector<shells::WinLine> lines;
    int32_t odds = 0;                      // what it has won, in whole bets
    bool isManual = true, isFast = false;  // free games and auto spin are not manual
    bool startsBonus = false;
  };

  Ref<ReelSet> WheelMgr;
  Ref<Slot_SpriteStorage> m_SpriteStorage;
  Ref<PayLines> m_Lines;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Slot_ResultReelCtrl>> m_arrResultReel;  // in the order of a face

  Event<const shells::WinLine&> alone;  // one line is on show by itself

  Routine ShowLine(Spin);  // until play may go on; the show itself does until Clear
  Wait lineOK();           // and until the round may end
  void endWait() { m_bShowLineOK = m_bGoesOn = true; }
  virtual void Clear();

  FIELDS(WheelMgr, m_SpriteStorage, m_Lines, SndMgr, m_arrResultReel)

 protected:
  virtual Routine cycle() = 0;
  void onStart() override { Clear(); }

  void animate(int entry);
  void still(int entry);
  virtual void enableLine(const shells::WinLine&);
  void disableLines();
  Color colorOf(const shells::WinLine&) const;
  Slot_ResultReelCtrl& cell(int entry) const { return *m_arrResultReel.at(size_t(entry)); }

  Spin m_spin;                // on show
  bool m_bShowLineOK = true;  // the round may end
  bool m_bGoesOn = false;     // play may go on

 private:
  Run m_cycle;
};
