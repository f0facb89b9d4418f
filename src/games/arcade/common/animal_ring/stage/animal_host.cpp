#include "games/arcade/common/animal_ring/stage/animal_host.h"

#include "games/arcade/common/animal_ring/rules/protocol.h"

REGISTER_COMPONENT(quorrel::AnimAnimalHost)

namespace quorrel {

void AnimAnimalHost::dress(Ref<Picture> picture, bool isGold) {
  _oriAnimal->object().get<Image>()->picture = picture;
  m_isGold = isGold;
}

void AnimAnimalHost::AllClose() {
  stopAll();
  cancelInvokes();
  JustStopState(COLOR_ERROR);
  PlaneShine->setEnabled(false);
}

void AnimAnimalHost::ReadyRotateState(float idleAfter) {
  _goldPartical->setActive(m_isGold);
  invoke({this, [this] { _oriAnimal->play(Random::global().range(0, 2) ? "Prepare_1" : "Prepare_2"); }}, idleAfter);
}

void AnimAnimalHost::JustStopState(int color) {
  replay(*_oriAnimal, "Halt");
  _goldPartical->setActive(false);
  if (!isColor(color)) return;
  PlaneShine->color = hueOf(color);
  stopAll();
  start(ShinePlaneAnim());
}

void AnimAnimalHost::jump(bool loops) {
  _oriAnimal->state("Jump").loops = loops;
  replay(*_oriAnimal, "Jump");
}

Routine AnimAnimalHost::ShinePlaneAnim() {
  constexpr float kPhase = 0.2f;
  for (const bool isLit : {true, true, false, true, false}) {
    PlaneShine->setEnabled(isLit);
    co_await seconds(kPhase);
  }
  PlaneShine->setEnabled(true);
  blinked();
}

}  // namespace quorrel
