#pragma once

#include "engine/engine.h"
#include "engine/ui/touch.h"
#include "framework/game/sound/game_sound_mgr.h"

// A scene of the treasure hunt: a light wanders over its places until the player picks one. Then it plays what happens
// there, and shows what all places were worth. The object beside it is the whole scene.
class Salvenor_BounsSceneBase : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Button>> m_vecTarget;    // the places
  std::vector<Ref<Object>> m_vecSelect;    // their lights
  std::vector<Ref<Widget>> m_vecScore;     // labels; none: it has another end
  std::vector<Ref<Widget>> m_vecGameOver;  // by place, for those that are worth nothing; there may be none

  virtual void Init();
  Routine showTarget();  // until one is picked
  int picked() const { return m_iSelIndex; }
  Routine showResult(int32_t win, std::vector<int32_t> scores);

  FIELDS(SndMgr, m_vecTarget, m_vecSelect, m_vecScore, m_vecGameOver)

 protected:
  void onStart() override;
  virtual void prepare() {}                          // before each pick
  void light(int place);                             // -1: none
  virtual Routine act(int32_t win) = 0;              // what happens at the place
  Vec3 placeOf(int target, const Object& in) const;  // as a position in there

 private:
  Routine _showScore(int32_t win, std::vector<int32_t> scores);
  int m_iSelIndex = -1;
  bool m_bIsSelected = true;  // no more picks
};
