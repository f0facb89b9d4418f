#pragma once

#include "games/arcade/common/lamp_ring/fight/fight_game_flow.h"

namespace lamp_ring {

// Runs one fight between the hero and an enemy. Who wins is the server's word; the seed picks who strikes first and
// the hero's cry. The last picture stays until it is faded out.
class FightMgr : public Component {
 public:
  Ref<FightGameFlow> m_fightHnd;
  Ref<Panel> m_panelFight;

  Routine showFight(int enemyID, int32_t iRandom, bool bMonkeyWin);
  Routine showMadFight(int enemyID);  // which the hero always wins
  void fadeOut();
  void clear();
  FIELDS(m_fightHnd, m_panelFight)

 private:
  Routine enter(int enemyID, std::string firstVoice);
  Routine fightOut(Schedule, bool bMonkeyWin);
};

}  // namespace lamp_ring
