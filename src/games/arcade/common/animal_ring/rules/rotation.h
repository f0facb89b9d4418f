#pragma once

#include "engine/core/number.h"

namespace animal_ring {

// The angle of the ring or of the pointer through a run, step by step: it speeds up, may hold its speed while the
// result is not known, turns some more, and slows down along a curve that ends exactly on the target. All angles are
// degrees.
class RatateObjControl {
 public:
  enum RotateShowModal : uint8_t { Forward, Reversion };  // two extra turns at a raised speed; one at full speed
  static constexpr float fFixedDeltaTime = 0.05f;         // seconds a step

  // The curve gives the step angle by the seconds of the slow-down. The speed must divide 360.
  void SetInitial(eng::Curve, RotateShowModal, int fSpeed, int uSlowTime);
  void SetVirtualPlay();          // begins a run that holds its speed
  void SetPlay(bool bFastModal);  // releases that one, or else begins a whole run
  void SetStop(float fAngle);
  void RunRotateObject(float target);

  bool isPlay() const { return nWorkStatus != Stop; }
  float GetAllRotateAngle() const { return AllRotateAngle; }
  float nextStep() const { return isPlay() ? fSpeed : 0; }

 private:
  enum Status : uint8_t {
    Stop,
    Initial,
    SpeedUp,
    FullSpeed,
    WaitVirtualOrder,
    MoreRotateSpeed,
    LowMoreRotateSpeed,
    SlowSpeed
  };
  void buildRamp();
  void lockOnto(float target);
  void enter(Status status, int count = 0) { nWorkStatus = status, fRateCount = count; }

  eng::Curve animCurve;
  RotateShowModal nShowModal = Forward;
  Status nWorkStatus = Stop;
  int nFastSpeed = 10, uSlowModalWaitTime = 10, fRateCount = 0;
  float fSpeed = 0, AllSlowAngle = 0, AllRotateAngle = 0, MoreAngle = 0;
  std::vector<float> SlowSpeedList;
  bool m_VirtualModal = false, m_SetVirtualModalStop = false;
};

}  // namespace animal_ring
