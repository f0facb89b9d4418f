#pragma once

#include <optional>

#include "engine/engine.h"
#include "games/slots/yarnock2/rules/records.h"

namespace YK2 {

class YK2_BattleGame;
class YK2_FreeBGM;
class YK2_MainGame;
class YK2_OddsTable;
class YK2_ResultShowMgr;
class YK2_TurnFreeUI;

// The free game: spins below the battle board, each with its wins and perhaps a battle, for as long as the server says.
// FreeGameStart in the source reads from top to bottom.
class YK2_FreeGame : public Component {
 public:
  Ref<YK2_MainGame> Round;
  Ref<YK2_ResultShowMgr> Wins;
  Ref<YK2_BattleGame> Battle;
  Ref<YK2_TurnFreeUI> TurnFreeUI;
  Ref<YK2_FreeBGM> FreeBGM;
  Ref<YK2_OddsTable> OddsTable;
  Ref<Object> m_goRecoverHint;  // asks for Start where no announcement does

  int32_t m_iHitFree = 0;  // of the last main spin

  void reset();                   // the main game's look at once
  void take(const FreeSpinAck&);  // throws at a battle that can't be
  Routine FreeGameStart(std::optional<YK2_RecoverData>);

  FIELDS(Round, Wins, Battle, TurnFreeUI, FreeBGM, OddsTable, m_goRecoverHint)

 protected:
  void onCreate() override;

 private:
  Routine announce();
  void recover(const YK2_RecoverData&);
  Routine spin();
  void checkIndex();
  Routine showLineWin(int32_t win);
  Routine showYouWin();
  Routine windUp();
  void initShow(bool bStopSound);

  YK2_BattleInfo m_BattleInfo;
  int32_t battleWin = 0;
  int32_t m_iFreeIndex = 0;  // the server's, of the last spin
  int32_t m_iTime = 0;       // spins that were shown
  int32_t m_iWinMoney = 0;   // of the spin that won it, and of its own so far
};

}  // namespace YK2
