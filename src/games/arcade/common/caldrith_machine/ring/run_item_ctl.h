#pragma once

#include <optional>

#include "framework/kit/anim/tween_line.h"

namespace caldrith_machine {

struct Edition;

// One position of the ring: a figure on a coloured seat that floats while bets are taken. After each pass of its motion
// the figure goes on cheering or resting, so that none is cut off in the middle.
class RunItemCtl : public Component {
 public:
  void Init(int index, const Edition&);
  void PlayAnim(bool beWin);
  void playAnimAtRandom(bool beWin);  // from the middle of a pass, out of step with the others
  void SetContinuePlay(bool bePlayWin) { m_beContinuePlayWinAnim = bePlayWin; }
  void PlayHitAnim();
  Routine PlayDragonSStartAnim();  // the figure leaves its seat, and stays away
  Routine PlayDragonSEndAnim();

  void PlaySeatIdle();
  Routine SeatBackToReadyPos();

  void PlaySeatLight();
  void StopSeatLight() { m_seatLight->setActive(false); }
  void PlayTrigerEffect();  // as the light passes

  FIELDS(m_container, m_animal, m_seat, m_hitAnim, m_seatLight, m_runFocus, m_seatColors)

 protected:
  void onUpdate() override;

 private:
  void drift();

  Ref<Object> m_container, m_hitAnim, m_seatLight, m_runFocus;
  Ref<Image> m_animal, m_seat;
  std::vector<Color> m_seatColors;
  std::array<std::string, 2> m_sprites;  // at rest, cheering
  kit::TweenLine m_pass;
  std::optional<Vec2> m_drift;  // its speed
  bool m_beContinuePlayWinAnim = false;
};

}  // namespace caldrith_machine
