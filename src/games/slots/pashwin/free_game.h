#pragma once

#include "games/slots/common/splash/splash_free_game.h"

class PW_ShowResult;
class PW_WheelMgr;

// Pashwin's free games: two reels are a wall of water, from one to the other of which a dolphin leaps.
class PW_FreeGameCtrl : public SplashFreeGame {
 public:
  Ref<PW_WheelMgr> Reels;
  Ref<PW_ShowResult> m_ShowResult;
  std::vector<Ref<Panel>> m_SparyComeAnim;  // the walls
  Ref<Object> m_DolpinJumpAnim;
  Ref<Object> m_TitleObj;

  void reset() override;

  FIELDS_ON(SplashFreeGame, Reels, m_ShowResult, m_SparyComeAnim, m_DolpinJumpAnim, m_TitleObj)

 protected:
  void onStart() override;
  Routine turnIn() override;
  void showRecovered() override;
  bool mayHurry() const override { return true; }
  Routine leave() override;

 private:
  void showWalls();
  Routine jump();
  Run m_jumps;
};
