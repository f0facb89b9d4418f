#pragma once

#include "games/fish/common/stage/screens.h"

namespace fish {

struct ShakeProperties {
  float frequency = 0;
  float mangnitude = 0;  // its full width
  float duration = 0;
  Vec2 offsetAt(float time) const;
  FIELDS(frequency, mangnitude, duration)
};

// Stands on the game's camera: turns it for the upper seats, shakes it, and switches what covers the field.
class BD2Plus_CameraManager : public Component {
 public:
  enum ENUM_SHAKE_TYPE { SHAKE_BIG_FISH, SHAKE_BOMB_FISH, SHAKE_BONUS_FROZEN, SHAKE_BONUS_ELECTRIC, SHAKE_BOSS_EXPRO };

  void Shake(ENUM_SHAKE_TYPE);                    // takes the place of one that runs
  void ForceCamera(Vec2 direction, float power);  // a push there and back; lost while one runs
  void ReverseGameCamera(bool reverse) { object().setAngles({0, 0, reverse ? 180.f : 0}); }
  float upright() const { return object().angles().z; }  // the turn at which a thing on the field looks upright
  void InitCameraEffects();
  void Alarm(bool isOn) { _alarmScreenEffect->Alarm(isOn); }
  void FrozenScreen(Callback<void()> thawed = [] {}) { _frozenScreenEffect->Frozen(std::move(thawed)); }
  void Blur(Vec2 position) { _blurScreenEffect->Apply(position); }

  FIELDS(m_Shaking, m_LongerGoOn, m_IsDiagonal, _frozenScreenEffect, _alarmScreenEffect, _blurScreenEffect)

 protected:
  void onCreate() override { m_position = object().pos(); }
  void onUpdate() override;

 private:
  std::vector<ShakeProperties> m_Shaking;  // by ENUM_SHAKE_TYPE
  bool m_LongerGoOn = false;               // one that runs for longer than the next keeps its place
  bool m_IsDiagonal = false;               // it shakes along one line
  Ref<fish::FrozenScreen> _frozenScreenEffect;
  Ref<AlarmScreen> _alarmScreenEffect;
  Ref<BlurScreen> _blurScreenEffect;

  const ShakeProperties* m_shake = nullptr;
  float m_timer = 0;
  Tween m_force;
  Vec3 m_position;  // at rest
};

}  // namespace fish
