#include "app/effects/behaviours.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/canvas.h"

REGISTER_COMPONENT(activateWithDelay)
REGISTER_COMPONENT(destroyThisTimed)
REGISTER_COMPONENT(moveThis)
REGISTER_COMPONENT(moveThisAdvanced)
REGISTER_COMPONENT(rotateThis)
REGISTER_COMPONENT(AnimatedTextureUV)
REGISTER_COMPONENT(ParticleScale)
REGISTER_COMPONENT(rampDownParticle)
REGISTER_COMPONENT(PrefabGenerator)

namespace {

Vec3 strewn(Vec3 spread) {  // around zero
  const auto part = [](float width) { return Random::global().range(-width / 2, width / 2); };
  return {part(spread.x), part(spread.y), part(spread.z)};
}

void activateAll(Object& o) {
  o.setActive(true);
  for (const Ref<Object>& child : o.children()) activateAll(*child);
}

void moveAlongOwnAxes(Object& o, Vec3 by) { o.setPos(o.pos() + o.turn() * by); }

}  // namespace

void activateWithDelay::onUpdate() {
  delayTime += Clock::dt();
  if (delayTime <= delay) return;
  if (activateThis) activateAll(*activateThis);
  setEnabled(false);
}

void moveThis::onUpdate() { moveAlongOwnAxes(object(), translationSpeed * Clock::dt()); }
void rotateThis::onUpdate() { object().setTurn(object().turn() * turnBy(rotationSpeed * Clock::dt())); }

void moveThisAdvanced::onStart() {
  force = force + strewn(forceRnd);
  translationSpeed = translationSpeed + strewn(translationSpeedRnd);
}

void moveThisAdvanced::onUpdate() {
  const float dt = Clock::dt();
  for (float* v : {&translationSpeed.x, &translationSpeed.y, &translationSpeed.z})
    if (std::abs(*v) < speedTreshold) *v = 0;
  translationSpeed = translationSpeed + force * dt;
  dampeningTime += dt;
  translationSpeed = lerp(translationSpeed, translationSpeed * dampening, dampeningTime);
  moveAlongOwnAxes(object(), translationSpeed * dt);
  gravityAdd += gravity * dt;
  object().setWorldPos(object().worldPos() + Vec3{0, gravityAdd * dt, 0});
}

Vec2 AnimatedTextureUV::tile() const {
  const int64_t columns = std::max(uvAnimationTileX, 1), rows = std::max(uvAnimationTileY, 1),
                index = int64_t(Clock::now() * framesPerSecond) % (columns * rows);
  return {float(index % columns) / float(columns), float(index / columns) / float(rows)};
}

void AnimatedTextureUV::draw(Canvas& canvas) {
  const Rect to = canvas.rect();
  const Vec2 from = tile(),
             size{1.f / float(std::max(uvAnimationTileX, 1)), 1.f / float(std::max(uvAnimationTileY, 1))};
  const std::array<Vertex, 4> corners{{{{to.x, to.y}, {from.x, from.y + size.y}, {}},
                                       {{to.x, to.y + to.h}, from, {}},
                                       {{to.x + to.w, to.y + to.h}, {from.x + size.x, from.y}, {}},
                                       {{to.x + to.w, to.y}, from + size, {}}}};
  constexpr std::array<uint16_t, 6> triangles{0, 1, 2, 0, 2, 3};
  canvas.mesh(picture, corners, triangles);
}

void ParticleScale::onStart() {
  const Ref<Particles> particles = object().get<Particles>();
  particles->size *= particleScale;
  particles->speed *= particleScale;
}

void rampDownParticle::onStart() {
  const Ref<Particles> particles = object().get<Particles>();
  m_rate = particles->rate;
  particles->stop();
}

void rampDownParticle::onUpdate() {
  const Ref<Particles> particles = object().get<Particles>();
  if (delayTime + delayPlusTime > 0) delayTime -= Clock::dt();
  if (delayTime <= 0 && !std::exchange(m_isEmitting, true)) particles->play();
  if (delayTime + delayPlusTime > 0) return;
  particles->rate = m_rate * rampDownTime;
  rampDownTime = std::max(0.f, rampDownTime - Clock::dt());
}

void PrefabGenerator::onUpdate() {
  const float every = overThisTime / float(thisManyTimes);
  timeCounter += Clock::dt();
  if (timeCounter <= every || effectCounter > thisManyTimes || createThis.empty()) return;
  Object& made = createThis[size_t(Random::global().range(0, int32_t(createThis.size())))]->clone(
      detachToWorld ? Ref<Object>() : Ref<Object>(object()));
  if (effectCounter == 0 || !allUseSameRotation) m_turn = strewn(rotMax * 2);
  made.setWorldPos(object().worldPos() + strewn(width));
  made.setWorldTurn(object().worldTurn() * turnBy(m_turn));
  made.setActive(true);
  timeCounter -= every;
  ++effectCounter;
}
