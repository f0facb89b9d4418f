#pragma once

#include "engine/engine.h"
#include "engine/motion/clips.h"
#include "engine/motion/skeleton.h"
#include "engine/query/query.h"

namespace climb {

// One climber, with all that belongs to its lane. Its object stands at its height.
class MonkeyCtrl : public Component {
 public:
  ENUM(MonkeyAnimName, uint8_t, ReadyGo, Climb, ClimbYa, Fall, Scare, JumpDown, Yaya, Lose)

  Ref<Skeleton> m_aniMonkey;
  Ref<Collider> m_Collider;
  Ref<Object> m_aniMonkeySweat;
  Ref<Clips> m_CloudAnim;                                // comes for it when it is free
  Ref<Object> m_goOriginBalloom, m_goExplodeBalloom;     // at the top of its pole
  float m_fCrossfadeWaitTime = 0.3f, m_fFreeHeight = 0;  // where it waits for the others when it is free
  Ref<Object> m_CloudWinMonkey;  // its likeness on a cloud, which waits in its place; may be none

  void InitPosition();
  void AniChange(MonkeyAnimName pose) { play(pose, 0); }
  void CrossfadeAniChange(MonkeyAnimName pose) { play(pose, m_fCrossfadeWaitTime); }
  bool isPlaying(MonkeyAnimName) const;
  void PlayArriveEffect();
  void showCloud();
  void FreePosition();  // the cloud has carried it off
  float height() const { return object().pos().y; }
  void setHeight(float y) { object().setPos({object().pos().x, y}); }
  FIELDS(m_aniMonkey, m_Collider, m_aniMonkeySweat, m_CloudAnim, m_goOriginBalloom, m_goExplodeBalloom,
         m_fCrossfadeWaitTime, m_fFreeHeight, m_CloudWinMonkey)

 private:
  void play(MonkeyAnimName, float blend);
};

// The finish: counts the first two that enter its collider.
class ClimbEndPointCtrl : public Component {
 public:
  Event<int /*place, from 0*/> arrived;

  void ResetEndCounter() { m_iEndCounter = 0; }
  bool isOver() const { return m_iEndCounter == kPlaces; }
  void onEntered();
  METHODS(onEntered)

 private:
  static constexpr int kPlaces = 2;
  int m_iEndCounter = kPlaces;
};

// Scenery whose clip runs along with the race, at a speed that eases towards a target: background, poles, distance.
class ScrollCtrl : public Component {
 public:
  Ref<Clips> m_aniScroll;
  float m_fSpeed = 1, m_fOriSpeed = 1;  // the target, and the speed at the start
  float m_fStepUp = 0.02f, m_fStepDown = 0.01f;

  void ResetAnim();  // it stands at its first frame
  void PlayAnim();
  void AllAnimPause() { speed() = m_target = 0; }
  void ResumeAnim() { speed() = m_target = m_running; }
  void AllAnimStop();
  void setTarget(float target) { m_target = m_running = target; }
  FIELDS(m_aniScroll, m_fSpeed, m_fOriSpeed, m_fStepUp, m_fStepDown)

 protected:
  void onFixed() override;

 private:
  float& speed() { return m_aniScroll->state().speed; }

  float m_target = 0, m_running = 0;  // now, and but for a pause
  bool m_isPlaying = false;
};

}  // namespace climb
