#pragma once

#include "games/slots/common/round/free_counter.h"
#include "games/slots/tessily/free_select_mgr.h"
#include "games/slots/tessily/free_wild_mgr.h"
#include "games/slots/tessily/rules/records.h"

namespace TSL {

class TSL_MainGame;

// Tessily's free games: the choice of their mode, the spins with their wilds, golden runs and added games, a banner,
// then the coin games that they have won or Take. FreeGameStart in the source reads from top to bottom.
class TSL_FreeGame : public Component {
 public:
  enum Entry : uint8_t { Won, BackAtChoice, BackInSpins };

  Ref<TSL_MainGame> Round;
  Ref<TSL_FreeSelectMgr> FreeSelectMgr;
  Ref<TSL_FreeWildMgr> FreeWildMgr;
  Ref<FreeCounter> Counter;
  Ref<Label> m_txtAddTimes;  // flies to the counter
  Ref<Image> m_imgWhiteMask;
  Ref<Object> m_goRecoverDeclare;
  std::vector<Ref<Object>> m_vecColorBall;  // in it, by mode

  TSL_FreeGameData m_FreeGameData;  // of the last spin, or of the join
  int32_t m_WildMode = TSL_Protocol::Green;

  void reset();  // the main game's look at once
  Routine FreeGameStart(Entry);

  FIELDS(Round, FreeSelectMgr, FreeWildMgr, Counter, m_txtAddTimes, m_imgWhiteMask, m_goRecoverDeclare, m_vecColorBall)

 private:
  Routine showScatters();
  Routine chooseMode();
  Routine comeBack();
  Routine spin();
  void checkRunTimes();
  Routine showResult();
  Routine ShowAddFreeTimes();
  Routine showYouWin();
  Routine ShowToMain();
  void initShow(bool bStopSound);

  int32_t m_iFreeRunTimes = 1;  // the spin that is played, by our count
  int32_t m_iWinMoney = 0;      // of the spin that won them, and of theirs so far
};

}  // namespace TSL
