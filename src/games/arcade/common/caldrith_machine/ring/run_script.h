#pragma once

#include <optional>

#include "framework/kit/anim/tween_line.h"

namespace caldrith_machine {

float wrapped(float degrees);  // into [0, 360)

// The angle of the running light, frame by frame: it speeds up, cruises, and once it is told where to stop it eases in
// exactly there. A bonus run is at full speed at once and knows its stop from the start.
class RunScript : public Thing {
 public:
  void Play(float head);
  void PlayBonus(float head, float stopPos, bool beHalfTurnEarly);
  void Stop(float stopPos) { m_stopPos = stopPos; }
  bool Update(float& head);  // once a frame; false: the light stands

 private:
  struct Profile {
    float loopSpeed, preStopPos, minStopSpeed, lerpStopPercent;
    bool beBonus = false;
  };
  Routine _play();
  Routine stop(Profile);

  float m_head = 0, _startSpeed = 0;
  std::optional<float> m_stopPos;
  kit::PSJob m_runJob;
};

}  // namespace caldrith_machine
