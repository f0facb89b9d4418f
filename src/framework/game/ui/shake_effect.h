#pragma once

#include "engine/engine.h"

// One object that shakes: each step moves it along one axis, a little less far than the step before.
struct pX_Shake {
  Ref<Object> m_tf;
  Vec3 m_v3Pos;         // where it rests
  float m_fOffset = 0;  // how far the next step goes
  float m_fDecrease = 0.9f;
  int32_t m_iTimes = -1;  // rounds of four steps; below 1 it ends when the steps are small
  int32_t m_iDoTimes = 0, m_iPreUpdCount = 1, m_iCount = 0;
  Vec2 m_vecOffset;

  void start(int32_t times, float offset, float decrease, int32_t preUpdCount);
  bool step();  // one frame; false: it has ended
  void stop();  // at the next step
  void rest() const;
};

// Shakes the object beside it, usually a camera or the scene's root, or another one. One in a scene.
class pX_ShakeEffect : public Component {
 public:
  static Ref<pX_ShakeEffect> Instance() { return s_instance; }

  // `bReturn`: a running shake goes on instead. `preUpdCount`: frames for each step.
  void doShake(int32_t times = -1, int32_t offset = 2, bool bReturn = false, Ref<Object> shakeTf = {},
               float decrease = 0.9f, int32_t preUpdCount = 1);
  void stopShake() { m_shake.stop(); }

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;

 private:
  void take(Ref<Object>);
  void end();
  pX_Shake m_shake;
  bool m_running = false;
  static inline Ref<pX_ShakeEffect> s_instance;
};

// Shakes any number of objects, each for itself. Made when it is first needed.
class pX_ShakeEffectEx : public Component {
 public:
  static pX_ShakeEffectEx& Instance();

  void doShake(Ref<Object> shakeTf, int32_t times = -1, float offset = 2, float decrease = 0.9f,
               int32_t preUpdCount = 1, bool bReturn = false);
  void stopShake();  // the oldest
  void stopShake(Ref<Object> shakeTf);

 protected:
  void onCreate() override { s_instance = this; }
  void onUpdate() override;

 private:
  std::vector<pX_Shake> m_vecShakeObj;
  static inline Ref<pX_ShakeEffectEx> s_instance;
};
