#pragma once

#include "games/slots/common/shells/round.h"

class PX_U_GameDownBar;

// Lisbrook's round: music always plays, and each spin adds a lick of the fiddle.
class Lisbrook_MainGame : public ShellRound {
 public:
  Ref<PX_U_GameDownBar> SlotBar;
  Ref<Object> JPTitle;  // while a jackpot game is played

  Lisbrook_MainGame();
  Routine showBanner(int tier, int32_t win, bool stopsMusic) override;  // none for a win of 0

  FIELDS_ON(ShellRound, SlotBar, JPTitle)

 protected:
  void setUp() override;
  void onRest() override;
  Routine showYouWin() override;
  Routine jackpotGame() override;
};
