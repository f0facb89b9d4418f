#pragma once

#include "games/fish/common/rules/route.h"
#include "games/fish/common/steering/steering.h"

namespace fish {

// Rushes in inside its shell, bounces off a few edges, slides to a halt and spits fire towards the middle. Only then
// can it be hit, while it stamps away.
class KingTurtleSteering : public Steering {
 public:
  struct Manner {
    float enterSpeed = 900, fireTime = 1.8f, moveSpeed = 62;
    int bounces = 3;
    bool reachesEdges = false;  // it leaps the last bit to an edge; else it turns a little before
    bool stamps = true;         // else it walks on evenly
  };
  KingTurtleSteering(const Start& start, const SeaField& field) : KingTurtleSteering(start, field, {}) {}
  KingTurtleSteering(const Start& start, const SeaField& field, const Manner& manner)
      : Steering(start, field), m_manner(manner) {}

 protected:
  void begin() override;
  bool step(float dt) override;

 private:
  enum ENUM_STEERING_STATE { ENTER, SLIDE, WAIT, MOVE };

  void enter(ENUM_STEERING_STATE);
  void rush(float dt);
  void stamp(float dt);

  const Manner m_manner;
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
  static constexpr Vec2 PLAYER_POSITIONS[] = {{-220, -380}, {220, -380}, {220, 380}, {-220, 380}};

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

// Flies one winding pass, in one of a few directions.
class DragonSteering : public Steering {
 public:
  struct Flight {
    int32_t directions = 4;
    float duration = 20;
    float calls = 2;             // as a share of the flight; above 1: never
    const Route* way = nullptr;  // none: a dragon's
  };
  DragonSteering(const Start& start, const SeaField& field) : DragonSteering(start, field, {}) {}
  DragonSteering(const Start& start, const SeaField& field, const Flight& flight)
      : Steering(start, field), m_flight(flight) {}

 protected:
  void begin() override;
  bool step(float dt) override;

 private:
  float share(float time) const { return (time - m_start.time) / m_flight.duration; }

  const Flight m_flight;
  float m_direction = 0;
};

}  // namespace fish
