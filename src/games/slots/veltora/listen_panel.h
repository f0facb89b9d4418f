#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/cells/cell_reel.h"
#include "games/slots/veltora/rules/listen.h"

// The three reels of one element. They stop one by one; then elements change behind a puff of smoke, and the
// combination lights up in the table.
class JQ_SingleListenSpinCtrl : public CellSet {
 public:
  int32_t m_ElementID = 0;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_vecWinCheck;               // by combination, each with "Now", and "Odds" if it pays
  std::vector<Ref<Object>> m_vecSmoke, m_vecExtraOdds;  // by reel
  Ref<Label> m_UILabel_WinValue;

  void enter(const std::vector<int32_t>& odds);  // it slides in, at rest
  Routine run(const pX05_PKG_ListenSpinAck&, Callback<void()> won);

  FIELDS_ON(CellSet, m_ElementID, SndMgr, m_vecWinCheck, m_vecSmoke, m_vecExtraOdds, m_UILabel_WinValue)

 protected:
  void onLand(int reel, How) override;

 private:
  void clearResult();
  Routine change(const slot::Face& after);
  Routine blink();
};
