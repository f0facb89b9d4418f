#pragma once

#include "engine/engine.h"

class JP_AwardNum;
class JP_ColliderHnd;
class JP_SoundMgr;
class pX_UISpriteAnimation;

// The wheel of twelve sectors: pools on the even ones, scores on the odd ones. It turns towards falling angles, spins
// up and stops along curves of the scene, so that no two stops look alike, and lights the sector that it rests on.
class JP_WheelCtrl : public Component {
 public:
  ENUM(CureType, int32_t, Normal, Return, SlowNext)  // it runs out; overshoots and comes back; creeps over the last pin
  struct WheelRotInfo {                              // the angle follows AngleRate * Curve(elapsed / DuringTime)
    float DuringTime = 1;
    eng::Curve Curve;
    int32_t AngleRate = 360;
    CureType type = Normal;
    FIELDS(DuringTime, Curve, AngleRate, type)
  };
  struct AwardWheelIndexInfo {
    std::vector<int32_t> WheelIndex;  // the sectors that show one pool
    FIELDS(WheelIndex)
  };

  void SetWheelContent(int32_t winType, std::vector<int32_t> wheelList);  // and chooses the sector to stop on
  void StartSpin();
  void Stop();  // in one of the three ways, by chance
  void Stop(size_t profile);
  bool isFinish() const { return m_State == NONE; }
  void Clear();

  Ref<Object> m_tfWheel;
  Ref<JP_ColliderHnd> m_PointColliderHnd;
  std::vector<AwardWheelIndexInfo> m_vecJpIndexInfo;  // Mini to Grand
  std::vector<Ref<JP_AwardNum>> m_arrAwardNum;        // of the odd sectors
  WheelRotInfo m_StartRotInfo;
  std::vector<WheelRotInfo> m_arrStopRotInfo;  // their curves end at 0
  Ref<pX_UISpriteAnimation> m_aniWinEfft;      // turns about the hub, and is moved onto the sector
  float m_fReturnSitRate = 0.3f;               // where in its sector the wheel rests when it has come back
  Ref<JP_SoundMgr> SndMgr;
  FIELDS(m_tfWheel, m_PointColliderHnd, sized(m_vecJpIndexInfo, 4), sized(m_arrAwardNum, 6), m_StartRotInfo,
         m_arrStopRotInfo, m_aniWinEfft, m_fReturnSitRate, SndMgr)

 protected:
  void onCreate() override;

 private:
  enum WheelState : uint8_t { NONE, START, LOOP, STOPPING, RESULT, WIN_EFFECT };
  Routine spin();
  Routine follow(WheelRotInfo, float fromAngle);
  Routine showWin();
  void turnTo(float angle);
  void _PlayPointSE();

  WheelState m_State = NONE;
  int32_t m_iStopIndex = 0;
  WheelRotInfo m_StopInfo;
  bool m_bChkToStop = false;
  float m_fAngle = 0, m_fStopAngle = 0;
  float m_fSpeed = 0, m_fLoop = 0;  // degrees in the last step; in each step between spinning up and stopping
  float m_fBefSeAngle = 0;
  size_t m_iPointCount = 0;
};
