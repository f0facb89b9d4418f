#pragma once

#include "games/fish/common/steering/steering.h"

namespace fish {

// Curves run over one pass of the fish's swim clip.
struct SwingParameters {
  int32_t numOfSprite;  // frames of that clip
  float framesPerSecond, moveSpeed, rotAngle;
  eng::Curve moveCurve, rotCurve, animCurve;  // shares of the speed, of the turn, and of the clip's own pace
  float firstSide = 1;                        // 1: to the left
  float grace = 0;                            // seconds that it may stay outside at first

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
  float m_side = 1, m_startRot = 0;
};

// Straight on at one speed, past a point near the middle that the seed chooses.
class ElectricFishSteering : public Steering {
 public:
  ElectricFishSteering(const Start& start, const SeaField& field, float grace = 0)
      : Steering(start, field), m_grace(grace) {}

 protected:
  void begin() override;
  bool step(float dt) override;

 private:
  const float m_grace;  // as above
};

}  // namespace fish
