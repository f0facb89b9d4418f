#pragma once

#include "games/fish/common/forts/cannon_base.h"

namespace fish {

// Locks on the fish that the player has touched, and holds a beam on it. When that one is gone it goes on to the next
// of its kind. With none, it does not fire by touch, and automatic fire takes the greatest fish in sight.
class Cannon_Targeted : public CannonBase {
 public:
  Cannon_Targeted(Fort&, int32_t type, float cooldown, float afterglow = 0, Cue hum = Sfx::SFX_SHOOT_02);
  void Initialize() override;
  void Release() override;
  void Reset() override { OnUserHitFish(-1, enumFishKind::NONE), m_Focused = {}; }
  void Update(float deltaTime) override;
  void Rotate(Vec2) override {}
  void Shoot(Vec2 position) override;
  void Shoot(const SyncBulletData&) override;
  std::string AnimationTag() const override;

 protected:
  BulletBase& spawnLocal(Vec2 position) override;
  virtual void searchTarget();
  virtual void choose(int32_t sid, enumFishKind kind) { OnUserHitFish(sid, kind); }  // by a touch, with any cannon
  virtual Ref<Object> aimPoint(Vec2 cannon) { return m_Focused->GetFocusedTransform(cannon); }
  virtual bool holdsBeam() const { return false; }  // beyond its time
  void lockOn(FishBase*);
  FishBase* greatestInSight() const;
  void endBeam();
  void endSound() { m_hum.Stop(); }

  Ref<FishBase> m_Focused;
  enumFishKind m_FocusedKind = enumFishKind::NONE;  // also once that fish is gone

 private:
  enum ENUM_STATUS { NONE, SHOOT, FADE_OUT };

  void OnUserHitFish(int32_t sid, enumFishKind);
  void strike(BulletBase&);
  void showBeam();
  void fadeBeam(float deltaTime);

  Object &m_electric, &m_electricRenderer, &m_TargetBall;
  Ref<Object> m_targetedTransform;
  int32_t m_FocusedSID = -1;
  const float m_afterglow;  // how long the beam outlasts the cool-down
  float m_beamTimer = 0;
  ENUM_STATUS m_Status = NONE;
  const Cue m_humming;
  SoundLoop m_hum;
};

}  // namespace fish
