#pragma once

#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/yarnock2/rules/records.h"

namespace YK2 {

class YK2_BattleGame;
class YK2_FreeBGM;
class YK2_MainGame;
class YK2_OddsTable;
class YK2_ResultShowMgr;
class YK2_TurnFreeUI;

// The free game: spins below the battle board, each with its wins and perhaps a battle, for as long as the server says.
class YK2_FreeGame : public SlotFreeGame {
 public:
  Ref<YK2_MainGame> MainGame;
  Ref<YK2_ResultShowMgr> Wins;
  Ref<YK2_BattleGame> Battle;
  Ref<YK2_TurnFreeUI> TurnFreeUI;
  Ref<YK2_FreeBGM> FreeBGM;
  Ref<YK2_OddsTable> OddsTable;
  Ref<Object> m_goRecoverHint;  // asks for Start where no announcement does

  int32_t m_iHitFree = 0;  // of the last main spin

  YK2_FreeGame() { rules = {.music = "", .spinSound = "", .isHushed = true, .bannerWait = 2}; }
  void reset() override;
  void take(const FreeSpinAck&);  // throws at a battle that can't be
  int32_t index() const { return m_iFreeIndex; }

  FIELDS_ON(SlotFreeGame, MainGame, Wins, Battle, TurnFreeUI, FreeBGM, OddsTable, m_goRecoverHint)

 protected:
  void onCreate() override;
  Routine turnIn() override;
  void showRecovered() override;
  void onStartClick(bool isRecovered) override;
  Routine enter() override;
  Routine enterAgain() override { co_await seconds(1); }
  Routine beforeSpin() override;
  Routine stopReels() override;
  Routine showResult() override;
  Routine beforeTotal() override;
  Routine turnOut() override;

 private:
  void checkIndex();
  Routine showLineWin(int32_t win);

  YK2_BattleInfo m_BattleInfo;
  int32_t battleWin = 0;
  int32_t m_iFreeIndex = 0;  // the server's, of the last spin
  int32_t m_iTime = 0;       // spins that were shown
};

}  // namespace YK2
