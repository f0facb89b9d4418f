#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/motion/players.h"
#include "framework/game/ui/sprite_animation.h"

// Plays an object's atlas pictures once every some seconds, as a sparkle or a blink; or all the time.
class PX_AnimationAtlas : public Component {
 public:
  Ref<Object> m_gameObject;
  int32_t playOnceAfterTime = 0;    // seconds between two plays; 0: none
  int32_t delayTimeAfterStart = 0;  // seconds before the first
  int32_t framesPerSecond = 30;
  std::string namePrefix;
  bool loop = false;
  bool m_bCreateAnimation = true;  // false: the object has its animation already
  FIELDS(m_gameObject, playOnceAfterTime, delayTimeAfterStart, framesPerSecond, namePrefix, loop, m_bCreateAnimation)

 protected:
  void onStart() override;
  void onFixed() override;

 private:
  Ref<pX_UISpriteAnimation> m_AnimationScript;
  bool m_bNeedPlayOnce = false, m_bFirstPlay = true;
  double m_dPassTime = 0;
};

// A symbol's effect: plays the atlas animation beside it once, then hides its object.
class SymbolEffectlVersion00 : public Component {
 public:
  bool PlayAnimation();  // false: it still runs
  bool IsPlaying() const { return m_AnimationScript && m_AnimationScript->enabled() && m_AnimationScript->isPlaying(); }
  void setPause();

 protected:
  void onCreate() override { m_AnimationScript = object().get<pX_UISpriteAnimation>(); }
  void onUpdate() override;

 private:
  Ref<pX_UISpriteAnimation> m_AnimationScript;
  bool bEnablePlay = false;
};

// An animator's state with its particles, from the start each time; hidden when stopped.
class ParticleAnimationEffect : public Component {
 public:
  Ref<Animator> EffectAnimation;
  std::vector<Ref<Particles>> EffectParticleSystemList;
  void Play();  // while it plays: nothing
  void Stop();
  FIELDS(EffectAnimation, EffectParticleSystemList) METHODS(Play, Stop)
};
