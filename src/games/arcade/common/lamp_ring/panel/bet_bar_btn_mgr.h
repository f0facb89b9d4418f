#pragma once

#include "framework/game/chips/table_game_bar.h"
#include "framework/game/round/bet_book.h"
#include "games/arcade/common/lamp_ring/panel/sound_mgr.h"
#include "games/arcade/common/lamp_ring/rules/records.h"

namespace lamp_ring {

// The game's side of the chip bar: the unit and the total in credits, and the buttons by one status.
class BetBarBtnMgr : public Component {
 public:
  Ref<pX_TableGameBarManager> m_slotBar;
  Ref<SoundMgr> SndMgr;
  bool m_bSetsUndoAndDouble = false;  // else those two stay as the scene has them
  bool m_bUnitIsHeard = true;

  static std::vector<UnitType> unitsOf(const ThemeInfo&);  // in cents
  void setUnits(const ThemeInfo&);
  int32_t BetUnit() const { return m_iBetUnit; }
  void setTotalBet(int64_t credits);
  void setStatus(betting::BarStatus);  // Odds and Take go with each
  void showOdds(bool isShown);
  void showTake(bool canTake);
  FIELDS(m_slotBar, SndMgr, m_bSetsUndoAndDouble)

 protected:
  void onStart() override;

 private:
  void nextBetUnit(int32_t centUnit);

  int32_t m_iBetUnit = 0;
};

}  // namespace lamp_ring
