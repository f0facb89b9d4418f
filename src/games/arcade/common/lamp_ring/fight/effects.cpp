#include "games/arcade/common/lamp_ring/fight/effects.h"

#include <cmath>

#include "games/arcade/common/lamp_ring/fight/steps.h"
#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::FireScript)
REGISTER_COMPONENT(lamp_ring::IceScript)
REGISTER_COMPONENT(lamp_ring::Growing)

namespace lamp_ring {
namespace {

constexpr Vec3 kZeroPos{0, -80}, kIceRests{0, 40};

}  // namespace

void FireScript::onUpdate() {
  constexpr float kRise = 300;
  const std::vector<Ref<Object>> flames = object().children();
  for (size_t i = 0; i < flames.size(); ++i) {
    const Curve& curve = Big_Curve.at(i);
    const float v = curve.at(std::fmod(float(Clock::now() - m_began), curve.keys.back().t));
    flames[i]->get<Image>()->color.a = 1 - v;
    flames[i]->setScale(evenly(v));
    flames[i]->setPos({flames[i]->pos().x, kRise * (v - 0.5f)});
  }
}

void Burst::onCreate() {
  for (const Ref<Image>& piece : m_vecPiece) m_StartPos.push_back(piece->object().pos());
  hidePieces();
}

void Burst::hidePieces() {
  for (const Ref<Image>& piece : m_vecPiece) piece->object().setActive(false);
}

void Burst::spread(size_t piece, Vec3 from, float share) {
  Object& flying = m_vecPiece[piece]->object();
  flying.setPos(from + (m_StartPos[piece] - from) * share);
  flying.setActive(true);
}

void IceScript::onCreate() {
  Burst::onCreate();
  IceStartPos = IceObject->pos();
}

Routine IceScript::Play() {
  hidePieces();
  co_await fall();
  steps::along(object(), Move_Curve, {this, &IceScript::moveShards});
  const Tween flying = steps::along(object(), FadeIn_Curve, {this, &IceScript::fadeShards});
  co_await flying;
  co_await steps::fade(*IceObject, Ice_FadeOut_Curve);
}

Tween IceScript::fall() {
  steps::place(*IceObject, IceStartPos);
  return steps::along(object(), Ice_Down, [this](float v) { IceObject->setPos(lerp(IceStartPos, kIceRests, v)); });
}

void IceScript::moveShards(float share) {
  for (size_t i = 0; i < m_vecPiece.size(); ++i) {
    spread(i, kZeroPos, share);
    m_vecPiece[i]->object().setScale(evenly(1 + share / 2));
  }
}

void IceScript::fadeShards(float alpha) {
  constexpr float kDegreesAFrame = 5;
  for (const Ref<Image>& shard : m_vecPiece) {
    shard->color.a = alpha;
    shard->object().setAngles(shard->object().angles() +
                              Vec3{0, 0, kDegreesAFrame * steps::kFramesASecond * Clock::dt()});
  }
}

Routine Growing::Play() {
  hidePieces();
  wave(0, m_vecPiece.size() / 2);
  co_await seconds(m_Curve.keys.back().t / 2);
  co_await wave(m_vecPiece.size() / 2, m_vecPiece.size());
  hidePieces();
}

Tween Growing::wave(size_t first, size_t end) {
  return steps::along(object(), m_Curve, [this, first, end](float share) {
    for (size_t i = first; i < end; ++i) spread(i, {}, share);
  });
}

}  // namespace lamp_ring
