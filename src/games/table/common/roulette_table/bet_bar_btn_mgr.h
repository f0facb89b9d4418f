#pragma once

#include "framework/game/chips/table_game_bar.h"
#include "framework/game/round/bet_book.h"
#include "games/table/common/roulette_table/drawer.h"
#include "games/table/common/roulette_table/rules/room.h"
#include "games/table/common/roulette_table/sound_mgr.h"

// The roulette's hand on the common chip bar and on the buttons of racetrack and history: the chips to choose from,
// and what can be pressed in which status.
class RL_BetBarBtnMgr : public Component {
 public:
  enum class Take { None, CANTAKE, TAKE };

  Ref<pX_TableGameBarManager> m_barMgr;
  Ref<roulette_table::Drawer> track, history;
  Ref<RL_SoundMgr> SndMgr;

  static roulette_table::Numbers unitsOf(int32_t minBet, std::string_view betLevel);
  void init(roulette_table::Numbers units);  // a unit without a chip of its own can't be chosen
  int32_t BetUnit() const { return m_iBetUnit; }
  void setStatus(betting::BarStatus, Take = Take::None);
  void setTotalBet(int64_t total) { m_barMgr->SetTotalBet(int32_t(total)); }
  FIELDS(m_barMgr, track, history, SndMgr)

 protected:
  void onStart() override;

 private:
  void nextBetUnit(int32_t centUnit);

  roulette_table::Numbers DEF_BET_UNIT;
  int32_t m_iBetUnit = 0;
};
