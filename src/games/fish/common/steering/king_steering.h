#pragma once

#include "games/fish/common/steering/steering.h"

namespace fish {

// Rushes in inside its shell, bounces off three edges, slides to a halt and spits fire towards the middle. Only then
// can it be hit, while it stamps away.
class KingTurtleSteering : public Steering {
 public:
  using Steering::Steering;

 protected:
  void begin() override;
  bool step(float dt) override;

 private:
  enum ENUM_STEERING_STATE { ENTER, SLIDE, WAIT, MOVE };

  void enter(ENUM_STEERING_STATE);
  void rush(float dt);
  void stamp(float dt);

  ENUM_STEERING_STATE m_state = ENTER;
  Frames m_frames;
  Vec2 m_slideStart;
  float m_timer = 0;
  int m_boundTimes = 0;
  bool m_isEnter = false;
};

// Crosses the middle; or, one time in three, goes for a seat, snaps at it and swims on.
class KingCrocodileSteering : public Steering {
 public:
  using Steering::Steering;

 protected:
  void begin() override;
  bool step(float dt) override;

 private:
  enum ENUM_STEERING_STATE { MOVE, BITE_MOVE, BITE, BITE_END };

  void crossAnywhere();
  void goForASeat();

  ENUM_STEERING_STATE m_state = MOVE;
  const eng::Curve* m_moveCurve = nullptr;
  Frames m_bite;
  Vec2 m_initPosition, m_bitten;
  float m_endTime = 0;
};

// Flies one winding pass, in one of four directions.
class DragonSteering : public Steering {
 public:
  using Steering::Steering;
  static constexpr float kFlight = 20;  // seconds

 protected:
  void begin() override;
  bool step(float dt) override;

 private:
  float m_quarter = 0;
};

}  // namespace fish
