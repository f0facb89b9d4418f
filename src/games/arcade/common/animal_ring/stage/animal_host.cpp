/*
 * Poses one animal and lights the ice below it. pose is the common base of the states: it shows
 * the body again and puts the gold effect out, so ReadyRotateState lights that effect only
 * afterwards.
 */
#include "games/arcade/common/animal_ring/stage/animal_host.h"

REGISTER_COMPONENT(animal_ring::AnimAnimalHost)

namespace animal_ring {

void AnimAnimalHost::pose(std::string_view name) {
  m_body->setActive(true);
  _goldPartical->setActive(false);
  _oriAnimal->play(0, name, true);
}

void AnimAnimalHost::AllClose() {
  stopAll();
  cancelInvokes();
  // A leap still under way would carry the body off again after the reset, so it ends first.
  tween::killOn(m_body);
  m_body->setPos({});
  pose("Stand");
  for (const Ref<Object>& plane : PlaneShine) plane->setActive(false);
}

void AnimAnimalHost::ReadyRotateState(float idleAfter) {
  pose("Halt");
  _goldPartical->setActive(_oriAnimal->skin == "gold");
  invoke({this, [this] { _oriAnimal->play(0, Random::global().range(0, 2) ? "Prepare_1" : "Prepare_2", true); }},
         idleAfter);
}

void AnimAnimalHost::JustStopState(int color) {
  pose("Halt");
  // A colour without a plane gives null, and the animal just halts.
  if (const Ref<Object> plane = numbered(PlaneShine, color)) start(ShinePlaneAnim(plane));
}

void AnimAnimalHost::stepOut(Vec3 by) {
  constexpr float kLeapTime = 0.48f;
  _oriAnimal->play(0, "Win_scale", false);
  tween::move(m_body, by, kLeapTime).ease(Ease::Linear);
}

Routine AnimAnimalHost::ShinePlaneAnim(Ref<Object> plane) {
  constexpr float kPhase = 0.2f;
  // Lit for 0.4 seconds, then dark, lit and dark for 0.2 each, so blinked fires after one second.
  for (const bool isLit : {true, true, false, true, false}) {
    plane->setActive(isLit);
    co_await seconds(kPhase);
  }
  plane->setActive(true);
  blinked();
}

}  // namespace animal_ring
