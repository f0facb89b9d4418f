#pragma once

#include "framework/game/chips/table_game_bar.h"
#include "framework/game/round/bet_board.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/common/rules/sic_bo.h"

namespace table {

class SicBoArea : public betting::BetArea {
 public:
  Ref<Label> m_OriOdds;
  virtual void lost() {}  // the dice have fallen otherwise
  FIELDS_ON(BetArea, m_OriOdds)
};

// The fifty areas of a sic bo, as art/families/dice.py lays them out, and what the dice do to their chips: lost ones
// go to the bank, from where the net win comes to the table's edge and then, with the stakes that won, to the player.
class SicBoBoard : public betting::BetBoard {
 public:
  Ref<betting::ChipStack> m_WinBetCoinRoot;
  Ref<Object> m_GiveCoinMoveTarget;
  Ref<GameSoundMgr> SndMgr;
  Ref<pX_TableGameBarManager> m_TableGameBarMgr;
  float DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN = 2, DEF_WAIT_MOVE_COIN_TIME_NO_WIN = 2, DEF_WAIT_MOVE_WIN_COIN_TIME = 3.5f;
  float DEF_WAIT_MOVE_WIN_COIN_TIME_2 = 1, DEF_COIN_MOVE_TIME = 0.5f;
  bool soundsEachMove = false;

  SicBoSpots spots;
  std::vector<int32_t> odds;  // what a bet wins beside its stake

  void SetOdds(SicBoSpots, std::vector<int32_t>);
  std::string oddsText(size_t area) const;  // "30:1", "1,2,12:1"
  void ShowResult(int dice, int64_t totalWin);
  void clear() override;
  template <class Area>
  Area& area(size_t id) const {
    return dynamic_cast<Area&>(*m_vecBetBtn.at(id));
  }
  FIELDS_ON(BetBoard, m_WinBetCoinRoot, m_GiveCoinMoveTarget, SndMgr, m_TableGameBarMgr,
            DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN, DEF_WAIT_MOVE_COIN_TIME_NO_WIN, DEF_WAIT_MOVE_WIN_COIN_TIME,
            DEF_COIN_MOVE_TIME, soundsEachMove)

 private:
  Routine MoveLoseCoin(float delay);
  Routine MoveWinCoin(int64_t totalWin);
};

// The faces from the smallest up, or the triple, a second from now. The answer is when the last word has been heard.
float PlayDiceResultSound(GameSoundMgr&, int diceNum);

}  // namespace table
