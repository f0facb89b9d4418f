#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/harrowind/rules/records.h"

namespace Harrowind {

// The oven that smiles. A dish goes in, it works with a red glow and a ticking timer, and opens on what it has made.
class KitchenOven : public Component {
 public:
  Ref<Object> m_ovenOpen, m_ovenClose;
  Ref<Animator> m_ovenResult;         // what lies in it: "In" and "Out"; with an Image
  Ref<Animator> m_ovenLight;          // "On", which goes on to "Work", and "Off"
  Ref<Animator> m_failedAnima;        // smoke: "Smoke"
  Ref<Animator> m_itemWin;            // "Rise"; with a Label
  std::vector<Ref<Picture>> m_foods;  // the lid first
  Ref<GameSoundMgr> SndMgr;

  void ReadyWithOpen();
  Routine PlayClose();  // until it works
  Routine PlayOpen(int32_t food, int32_t win);
  void HideItemWin() { m_itemWin->object().setActive(false); }
  FIELDS(m_ovenOpen, m_ovenClose, m_ovenResult, m_ovenLight, m_failedAnima, m_itemWin, m_foods, SndMgr)

 private:
  void showOpen(bool);
};

// What each food pays. The one that has come out blinks.
class KitchenOdds : public Component {
 public:
  std::vector<Ref<Object>> m_rows;  // by food, each with a Label

  void Reset(const Odds&);
  Routine Play(int32_t food);
  FIELDS(m_rows)
};

}  // namespace Harrowind
