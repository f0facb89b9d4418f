#pragma once

#include <optional>

#include "games/slots/yarnock/bonus_eft.h"
#include "games/slots/yarnock/rules/bonus_ring.h"

class YrnK_BonusLampMgr;
class YrnK_BonusUI;
class YrnK_CameraShake;
class YrnK_MainGame;

// The bonus game: each round the light on the ring names an attack, which the hero then carries out on the king of the
// bulls. It goes on while there are lives. `play` in the source reads from top to bottom.
class YrnK_BonusGame : public Component {
 public:
  Ref<YrnK_MainGame> Round;
  Ref<YrnK_BonusLampMgr> BonusLampMgr;
  Ref<YrnK_BonusUI> BonusUI;
  Ref<YrnK_BonusEft> BonusEft;
  Ref<YrnK_CameraShake> CameraShake;
  std::vector<Ref<Object>> m_goBonusMainObj, m_vecMainObj;  // the stage; what it takes the place of

  Routine delayShowIntoBonus(slot::Face);  // the way there
  Routine play(std::optional<YrnK_RecoverData>);
  void reset();  // the main game's look
  void takeLives(int32_t level, int32_t lives);
  void take(const YrnK_BonusSpinAck&);

  FIELDS(Round, BonusLampMgr, BonusUI, BonusEft, CameraShake, m_goBonusMainObj, m_vecMainObj)

 private:
  void showStage(bool);
  void open(const std::optional<YrnK_RecoverData>&);
  Routine spin();
  Routine fight();
  Routine loseLife();
  Routine fist();
  Routine stick();
  Routine multiStick();
  Routine earthquake();
  Routine ultraSkill();
  Routine levelUp();
  Routine showOdds();  // what the attack pays, in the middle; then the bull stands again
  Routine _delayShowBonusWin();
  void play(int channel, const char* sound, float volume = 0.2f);

  YrnK_BonusSpinAck m_ack;
};
