#pragma once

#include "games/arcade/common/animal_ring/stage/showing.h"

namespace animal_ring {

// One animal of the ring, with the lights on the ice below it.
class AnimAnimalHost : public Component {
 public:
  Ref<Skeleton> _oriAnimal;
  Ref<Object> m_body;                   // the animal and its shadow, which leave their place together
  std::vector<Ref<Object>> PlaneShine;  // by SYMBOL_COLOR
  Ref<Object> _goldPartical;
  Event<> blinked;  // the light stays on from now

  void AllClose();  // it stands in its place, unlit
  void ReadyRotateState(float idleAfter);
  void JustStopState(int color);  // halts; in a SYMBOL_COLOR that light blinks
  void stepOut(Vec3 by);
  void WinDisappear() { m_body->setActive(false); }
  FIELDS(_oriAnimal, m_body, sized(PlaneShine, 3), _goldPartical)

 private:
  Routine ShinePlaneAnim(Ref<Object> plane);
  void pose(std::string_view name);
};

}  // namespace animal_ring
