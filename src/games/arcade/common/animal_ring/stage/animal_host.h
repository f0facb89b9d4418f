#pragma once

#include "games/arcade/common/animal_ring/stage/showing.h"

namespace quorrel {

// One animal of the ring, with the light on the ice below it.
class AnimAnimalHost : public Component {
 public:
  Ref<Clips> _oriAnimal;  // beside its Image
  Ref<Image> PlaneShine;
  Ref<Object> _goldPartical;
  Event<> blinked;  // the light stays on from now

  void dress(Ref<Picture>, bool isGold);
  void AllClose();  // it stands still, unlit
  void ReadyRotateState(float idleAfter);
  void JustStopState(int color);  // halts; in a SYMBOL_COLOR its light blinks
  void jump(bool loops);
  void WinDisappear() { _oriAnimal->object().setActive(false); }
  FIELDS(_oriAnimal, PlaneShine, _goldPartical)

 private:
  Routine ShinePlaneAnim();

  bool m_isGold = false;
};

}  // namespace quorrel
