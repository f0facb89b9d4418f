#pragma once

#include "engine/motion/skeleton.h"
#include "games/slots/common/shells/pick.h"
#include "games/slots/lisbrook/flight.h"

// What Lisbrook adds to the pick of its jugs: the green man brings the player there, snaps his fingers at each jug and
// waves at the totals; and an item flies to its counter before that counts.
class Lisbrook_BonusView : public Component {
 public:
  Ref<ShellPick> Pick;
  Ref<Animator> m_aniTransFree;  // Come, and Loop while the player picks
  Ref<Skeleton> m_aniMan;
  Ref<Panel> m_cg;
  Ref<Lisbrook_Flight> m_psSpins, m_psMultiplier;

  Routine PlayTransition();
  Routine FadeOutBonus();

  FIELDS(Pick, m_aniTransFree, m_aniMan, m_cg, m_psSpins, m_psMultiplier)

 protected:
  void onStart() override;
  void onEnable() override;
  void onDisable() override { stopAll(); }

 private:
  Routine bring(int shell, shells::Item);
  Routine wave();
};
