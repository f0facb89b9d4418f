#include "games/slots/yarnock/camera_shake.h"

REGISTER_COMPONENT(YrnK_CameraShake)

void YrnK_CameraShake::onCreate() {
  for (const Ref<Object>& each : m_vecShaken) m_vecRest.push_back(each->pos());
}

void YrnK_CameraShake::ShowShakeEft(bool isBonus) {
  isBonus ? swing({0.6f, 1}, 16, 5, 0.35f) : swing({0.4f, 1}, 8, 4, 0.25f);
}

void YrnK_CameraShake::push(Vec2 way) { swing(way, 26, 7, 0.8f); }

void YrnK_CameraShake::swing(Vec2 way, float length, int swings, float secs) {
  ShakeAniInit();
  for (size_t i = 0; i < m_vecShaken.size(); ++i) {
    Sequence shake;
    for (int left = swings; left > 0; --left) {
      const float by = length * float(left) / float(swings) * (left % 2 == swings % 2 ? 1.0f : -1.0f);
      shake.then(tween::move(m_vecShaken[i], m_vecRest[i] + Vec3{way.x * by, way.y * by}, secs / float(swings + 1)));
    }
    shake.then(tween::move(m_vecShaken[i], m_vecRest[i], secs / float(swings + 1)));
  }
}

void YrnK_CameraShake::ShakeAniInit() {
  for (size_t i = 0; i < m_vecShaken.size(); ++i) {
    tween::killOn(m_vecShaken[i]);
    m_vecShaken[i]->setPos(m_vecRest[i]);
  }
}
