#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/common/dice/dice_throw.h"
#include "games/table/drovik/rules/protocol.h"

// The dice under their glass. It stands behind the table, comes forward for a throw, and is shaken as hard as the
// server says.
class GameDiceController : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<table::DiceThrow> dice;
  Ref<Object> stage, cup;
  Ref<Image> DiceBG;
  Vec3 forward;
  std::vector<table::DiceThrow::Motion> motions;  // light, normal, heavy

  void rest(int diceNum);
  void MoveCameraIn() { moveCamera(forward, 1, 0.8f); }
  void MoveCameraOut() { moveCamera(m_back, m_smallness, 0); }
  Routine StartRolling(pX24_Drawing);      // ends when they lie
  void DiceShowEndAnimation(int diceNum);  // also of a roll that never began
  FIELDS(SndMgr, dice, stage, cup, DiceBG, forward, motions)

 protected:
  void onCreate() override { m_back = stage->pos(), m_smallness = stage->scale().x; }

 private:
  void moveCamera(Vec3 to, float size, float shade);
  Vec3 m_back;
  float m_smallness = 1;
  Tween m_shock;
};
