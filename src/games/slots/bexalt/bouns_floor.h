#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/bexalt/rules/define.h"

// One floor of the temple: totems or statues, each an Animator with the states Closed, Glow, Star, Sun and Exit, and a
// Button.
class Bexalt_Bouns_GameControl : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Animator>> m_vecPiece;
  Ref<Animator> m_GateAnime;  // Shut, Open
  Ref<Object> m_KeyObj;       // falls beside the piece that held it

  void LevelBegin(const std::vector<int32_t>& pieces);  // what they have become; none: all are closed
  void hide() { object().setActive(false); }
  void UnLockAllBtn();  // and the closed ones glow in turns
  void LockAllBtn();
  bool isClosed(int32_t piece) const;
  Routine ShowEffect(int32_t piece, int32_t symbol);
  Routine OpenGate();
  Vec3 placeOf(int32_t piece) const { return m_vecPiece.at(size_t(piece))->object().pos(); }

  FIELDS(SndMgr, m_vecPiece, m_GateAnime, m_KeyObj)

 private:
  Routine AnimNormalSwitch();
  void offer(bool);
  std::vector<int32_t> m_pieces;
  Run m_glow;
};
