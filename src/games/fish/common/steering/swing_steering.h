#pragma once

#include "games/fish/common/steering/steering.h"

namespace fish {

// Curves run over one pass of the fish's swim clip.
struct SwingParameters {
  int32_t numOfSprite;  // frames of that clip
  float framesPerSecond, moveSpeed, rotAngle;
  eng::Curve moveCurve, rotCurve, animCurve;  // shares of the speed, of the turn, and of the clip's own pace

  static const SwingParameters flatFish, turtle;
};

// Swims on in a zigzag: in each pass of its clip it turns to one side, in the next to the other.
class SwingSteering : public Steering {
 public:
  SwingSteering(const Start&, const SeaField&, const SwingParameters&);

 protected:
  void begin() override;
  bool step(float dt) override;

 private:
  void turnTo(float side);

  const SwingParameters& m_parameters;
  Frames m_frames;
  float m_side = 1, m_startRot = 0;  // side 1: to the left
};

// Straight on at one speed, past a point near the middle that the seed chooses.
class ElectricFishSteering : public Steering {
 public:
  using Steering::Steering;

 protected:
  void begin() override;
  bool step(float dt) override;
};

}  // namespace fish
