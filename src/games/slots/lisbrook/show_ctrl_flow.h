#pragma once

#include "games/slots/common/shells/win_show.h"

// Lisbrook shows all that has won at once, and goes on. Only while the player spins by hand do the lines then come one
// by one. It also greets scatters that land.
class Lisbrook_ShowCtrlFlow : public ShellWinShow {
 public:
  void PlayScatterInAnim(int reel);
  void Clear() override;

 protected:
  Routine cycle() override;
  void enableLine(const shells::WinLine&) override;

 private:
  void disableAll();
};
