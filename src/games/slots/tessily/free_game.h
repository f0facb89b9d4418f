#pragma once

#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/tessily/free_select_mgr.h"
#include "games/slots/tessily/free_wild_mgr.h"
#include "games/slots/tessily/rules/records.h"

namespace TSL {

class TSL_MainGame;

// Tessily's free games: the choice of their mode, the spins with their wilds, golden runs and added games, and after
// the banner the coin games that they have won.
class TSL_FreeGame : public SlotFreeGame {
 public:
  Ref<TSL_MainGame> MainGame;
  Ref<TSL_FreeSelectMgr> FreeSelectMgr;
  Ref<TSL_FreeWildMgr> FreeWildMgr;
  Ref<FreeCounter> Counter;
  Ref<Label> m_txtAddTimes;  // flies to the counter
  Ref<Image> m_imgWhiteMask;
  Ref<Object> m_goRecoverDeclare;
  std::vector<Ref<Object>> m_vecColorBall;  // in it, by mode

  TSL_FreeGameData m_FreeGameData;  // of the last spin, or of the join
  int32_t m_WildMode = TSL_Protocol::Green;

  TSL_FreeGame() { rules = {.waitsForStart = false, .isHushed = true, .bannerWait = 0}; }
  void reset() override;
  int32_t runTimes() const { return m_iFreeRunTimes; }

  FIELDS_ON(SlotFreeGame, MainGame, FreeSelectMgr, FreeWildMgr, Counter, m_txtAddTimes, m_imgWhiteMask,
            m_goRecoverDeclare, m_vecColorBall)

 protected:
  Routine turnIn() override;
  void showRecovered() override;
  Routine enter() override;
  Routine enterAgain() override;
  Routine beforeSpin() override;
  void showCount() override;
  void onSpin() override;
  Routine stopReels() override;
  Routine showResult() override;
  Routine addTimes() override;
  Routine beforeTotal() override;
  Routine waitForTake() override;
  Routine turnOut() override;

 private:
  Routine showScatters();
  void checkRunTimes();
  Routine ShowAddFreeTimes();
  void cleanScreen();

  int32_t m_iFreeRunTimes = 1;  // the spin that is played, by our count
};

}  // namespace TSL
