#pragma once

#include "games/fish/common/steering/king_steering.h"

namespace Brindor4 {

// Crosses the sea at an even pace; one time in three past a seat, at which it snaps.
class CrocodileSteering : public fish::Steering {
 public:
  using Steering::Steering;

 protected:
  void begin() override;
  bool step(float dt) override;

 private:
  void cross(fish::Vec2 from, fish::Vec2 to);
  void snap(float dt);

  float m_duration = 0;
  fish::Vec2 m_startPos, m_endPos;
  std::optional<fish::Vec2> m_bitePos;  // until it has snapped
  Frames m_bite;                        // none: it doesn't
};

}  // namespace Brindor4
