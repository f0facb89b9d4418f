#pragma once

#include "framework/game/core/singleton.h"
#include "framework/game/downbar/game_down_bar.h"

// Sets the buttons of the newer bottom bar for a state of the game, all at once.
class PX_U_GameDownBarBtnMgr : public pX_Singleton<PX_U_GameDownBarBtnMgr> {
 public:
  using Status = SpinBar::Status;
  using enum SpinBar::Status;
  void SetGameDownBar(Ref<PX_U_GameDownBar>);
  void SetBtnState(Status, bool isAutoSpin = false);

 private:
  Ref<PX_U_GameDownBar> m_GameDownBar;
};
