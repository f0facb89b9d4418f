#include "games/slots/torvane/strike.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/shake_effect.h"

REGISTER_COMPONENT(Torvane_Strike)

constexpr Vec3 kBesideAJar{-96, -8, 0};

void Torvane_Strike::reset() {
  stopAll();
  tween::killOn(TorvaneAni->object());
  TorvaneAni->object().setActive(false);
  m_Perch->object().setActive(true);
  for (const Ref<Object>& each : vec_explosionSymbolAni) each->setActive(false);
}

Wait Torvane_Strike::runTo(Vec3 place) {
  constexpr float kSpeed = 1500, kLeast = 0.12f;
  const float time = std::max(length(place - TorvaneAni->object().pos()) / kSpeed, kLeast);
  TorvaneAni->play(0, "Charge", true);
  tween::move(TorvaneAni->object(), place, time).ease(Ease::Linear);
  return seconds(time);
}

Routine Torvane_Strike::PlayTorvane(std::set<int> jars, Callback<void()> atTheLast) {
  constexpr double kUntilTheBlow = 0.28, kAfterIt = 0.3, kProud = 1;
  SndMgr->Play("OUTS_TORVANE", 0.5f);
  m_Perch->object().setActive(false);
  TorvaneAni->object().setActive(true);
  TorvaneAni->object().setPos({-m_fFarAway, 0, 0});
  for (size_t left = jars.size(); const int jar : jars) {
    co_await runTo(vec_explosionSymbolAni.at(size_t(jar))->pos() + kBesideAJar);
    TorvaneAni->play(0, "Knock", false);
    co_await seconds(kUntilTheBlow);
    SndMgr->Play("OUTS_KNOCK", 0.5f);
    explode(jar);
    shake(--left > 0 ? 6 : 14);
    if (left == 0) atTheLast();
    co_await seconds(kAfterIt);
  }
  TorvaneAni->play(0, "Cheer", false);
  co_await seconds(kProud);
  co_await runTo({m_fFarAway, TorvaneAni->object().pos().y, 0});
  TorvaneAni->object().setActive(false);
  m_Perch->object().setActive(true);
}

void Torvane_Strike::explode(int entry) {
  Object& burst = *vec_explosionSymbolAni.at(size_t(entry));
  burst.setActive(false);
  burst.setActive(true);
}

void Torvane_Strike::shake(int32_t offset) {
  pX_ShakeEffectEx::Instance().doShake(m_goShaken, 2, float(offset), 0.9f, 1, true);
}

void Torvane_Strike::cheer() {
  if (!m_Perch->object().active()) return;
  m_Perch->play(0, "Cheer", false);
  m_Perch->queue(0, "Rest", true);
}
