#pragma once

#include "games/slots/common/shells/free_game.h"
#include "games/slots/lisbrook/bonus_view.h"

// Lisbrook's free games, in the evening. More spins are told on a board, and fly from there to their counter.
class Lisbrook_FreeGame : public ShellFreeGame {
 public:
  Ref<Lisbrook_BonusView> BonusView;
  Ref<Panel> m_cgFreeBG;  // over the day's ground
  Ref<Panel> m_MoreFreeSpins;
  Ref<Label> m_txtTimes;
  Ref<Lisbrook_Flight> m_psMoreSpins;

  void reset() override;

  FIELDS_ON(ShellFreeGame, BonusView, m_cgFreeBG, m_MoreFreeSpins, m_txtTimes, m_psMoreSpins)

 protected:
  Routine transit() override;
  void leaveShells() override;
  Routine announce(int32_t more) override;
  Routine showWin() override;
  Routine turnOut() override;

 private:
  Routine fadeBoard();
};
