#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/number.h"
#include "games/fish/common/rules/motion.h"

namespace fish {

// What the scene shows and sounds on a steered fish's way.
enum class Moment { Enters, Bounces, Roars, LeftFoot, RightFoot, Bites, HasBitten, Calls };

// Moves a fish that follows no script. It goes in steps of a fiftieth of a second of the level's clock and draws its
// chances from the server's seed, so all seats and the backend see it at the same place, whoever came late too.
class Steering : public Motion {
 public:
  struct Start {
    int32_t seed = 0;
    Vec2 at, lookAt;
    float time = 0;
  };
  static constexpr float kStep = 0.02f;

  Steering(const Start& start, const SeaField& field) : m_start(start), m_field(field), m_chance(start.seed) {}
  bool update(float gameTime) final;
  void sync(float gameTime) final;
  const std::vector<Moment>& moments() const { return m_moments; }  // of the last update

 protected:
  // A clip's frames as they pass.
  struct Frames {
    int32_t count = 2;
    float perSecond = 30, time = 0;
    int32_t index() const { return int32_t(time * perSecond); }
    float share() const { return float(std::min(index(), count - 1)) / float(count - 1); }  // of the way to the last
    bool hasEnded() const { return index() >= count; }
  };
  struct Pose {
    Vec2 at;
    float turn = 0;  // degrees; the head is at the lower end

    Vec2 ahead() const { return RotateXY({0, -1}, turn); }
    void face(Vec2 heading) { turn = UpAngle(heading) + 180; }
    void advance(float distance) { at = at + ahead() * distance; }
  };

  virtual void begin() = 0;         // anew, at the start; the chances are new, too
  virtual bool step(float dt) = 0;  // false: it has left
  void tell(Moment moment) { m_moments.push_back(moment); }
  float time() const { return m_time; }  // of the level, after this step
  bool isHere(float grace = 0) const {   // or it has not been on its way for longer than that
    return time() - m_start.time <= grace || m_field.isInsideBigBounds(m_pose.at);
  }

  const Start m_start;
  const SeaField m_field;
  eng::Random m_chance;
  Pose m_pose;

 private:
  void restart();

  Pose m_before;
  float m_time = 0;
  int32_t m_steps = -1;  // taken; -1: it has not begun
  bool m_hasLeft = false;
  std::vector<Moment> m_moments;
};

}  // namespace fish
