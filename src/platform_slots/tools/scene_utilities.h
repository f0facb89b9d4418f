#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/motion/players.h"
#include "engine/scene/scene.h"

namespace QEB_GAME_EX {

// Goes back to its pool, or hides, so long after it was enabled.
class AutoDespawnObj : public Component {
 public:
  void SetPool(Ref<Pool> pool) { m_Pool = pool; }
  void ResetExistTime(float secs);  // 0 or less: never
  void CallCompleteEvent();

  float m_ExistTime = -1;
  FIELDS(m_ExistTime)
  METHODS(ResetExistTime, CallCompleteEvent)

 protected:
  void onEnable() override { ResetExistTime(m_ExistTime); }
  void onDisable() override { cancelInvokes(); }

 private:
  Ref<Pool> m_Pool;
};

// When it is enabled, switches objects and animators off, and each on again after its time.
class DelayActiveObj : public Component {
 public:
  struct GameObjectOption {
    Ref<Object> m_Gobj;
    float m_fDelayTime = 0;
    FIELDS(m_Gobj, m_fDelayTime)
  };
  struct AnimatorOption {
    Ref<Animator> m_Animator;
    float m_fDelayTime = 0;
    FIELDS(m_Animator, m_fDelayTime)
  };
  std::vector<GameObjectOption> m_GameObjectOptionAry;
  std::vector<AnimatorOption> m_AnimatorOptionAry;
  FIELDS(m_GameObjectOptionAry, m_AnimatorOptionAry)

 protected:
  void onEnable() override;
  void onDisable() override { cancelInvokes(); }
};

// Shakes its object, less with every frame, and puts it back where it stood at the start.
class CameraShake : public Component {
 public:
  void Shake() { shakeBy(m_shake_intensity, m_range, m_shake_decay); }
  void shakeBy(float intensity, float range, float decay);  // intensity times range is added to the turn's quaternion
  void End();
  void ResetToEnd() { setEnabled(false); }

  float m_shake_decay = 0, m_shake_intensity = 0, m_range = 0.2f;
  bool m_IsRotate = true;
  FIELDS(m_shake_decay, m_shake_intensity, m_range, m_IsRotate)
  METHODS(Shake, End, ResetToEnd)

 protected:
  void onCreate() override { originPosition = object().pos(), originRotation = object().turn(); }
  void onUpdate() override;
  void onDisable() override { End(); }

 private:
  Vec3 originPosition, newPosition;
  Quat originRotation, newRotation;
  float m_intensity = 0;
};

class ParticleScaler : public Component {  // the particles below it take the scale of another object, too
 public:
  Ref<Object> m_GameObjectRoot;
  FIELDS(m_GameObjectRoot)

 protected:
  void onStart() override;
};

class ParticleSystemSimulateEmiter : public Component {  // they show as if they had been running for a while
 public:
  float m_fSimulateTime = 0;
  std::vector<Ref<Particles>> m_ParticleSystemAry;
  FIELDS(m_fSimulateTime, m_ParticleSystemAry)

 protected:
  void onEnable() override;
};

}  // namespace QEB_GAME_EX
