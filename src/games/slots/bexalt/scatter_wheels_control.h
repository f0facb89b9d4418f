#pragma once

#include "engine/motion/animator.h"
#include "games/slots/bexalt/wheels_control.h"
#include "games/slots/common/reels/result_reel_ctrl.h"

// The three wheels that a sun calls: the ground quakes, and a slab with them comes down over the board.
class Bexalt_ScatterWheelsControl : public Bexalt_WheelsControl {
 public:
  Ref<Animator> m_Group;                            // the slab: In, Out
  Ref<Animator> m_MainGame;                         // what shakes: Quake
  std::vector<Ref<Slot_ResultReelCtrl>> m_vecGlow;  // over the wheels

  Routine ScatterWheelsIn(slot::Face);  // until they are at rest; three alike cheer
  void ScatterWheelsOut(float waitSecs) { m_out = start(leave(waitSecs)); }

  FIELDS_ON(Bexalt_WheelsControl, m_Group, m_MainGame, m_vecGlow)

 protected:
  void onStart() override { Clear(); }
  void onLand(int wheel, How) override;
  void onRest(int wheel, How) override;
  void onClear() override;

 private:
  Routine leave(float waitSecs);
  void hideGlow();
  Run m_out;
};
