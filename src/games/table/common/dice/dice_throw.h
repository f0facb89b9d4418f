#pragma once

#include "engine/engine.h"
#include "engine/ui/die.h"

namespace table {

// Three dice on the floor of a bowl or a dish (x and z of their parent), from the template dice/three_dice. Each
// path has a pose of its own in which they come to rest, with known sides on top; the drawn faces are put on those.
class DiceThrow : public Component {
 public:
  struct Motion {
    float secs = 2, height = 100;  // of the first bounce
    int laps = 1, spins = 4;       // round the middle; of each die round itself
    FIELDS(secs, height, laps, spins)
  };
  std::vector<Ref<Die>> dice;
  std::vector<Ref<Object>> shadows;
  std::vector<int32_t> NumberAfterRolling;  // by path, which wraps: the sides on top, a digit for each die
  float radius = 88;

  void rest(uint32_t path);
  Tween roll(uint32_t path, Motion);  // from where they lie
  void finish() { m_roll.finish(); }
  void lineUp();
  void show(int faces);  // on top, once they rest; a digit that is no face leaves its die as it is
  int facesOnTop() const;
  FIELDS(dice, shadows, NumberAfterRolling, radius)

 protected:
  void onLate() override;

 private:
  struct Pose {
    Vec3 place;
    Quat turn;
  };
  std::vector<Pose> choose(uint32_t path);
  int m_sides = 111;
  Tween m_roll;
};

}  // namespace table
