#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"
#include "games/slots/crelix/rules/records.h"

class GameSoundMgr;

// Crelix's own jackpot wheel, of twelve segments. It turns clockwise by fixed steps, and its pins flick the pointer.
// The feature game awaits its steps in turn; angles are degrees, speeds degrees a step.
class Crelix777_JPWheelMgr : public Component {
 public:
  struct Slowing {  // in turns of the wheel; it ends on a whole number
    float durationTime = 1;
    Curve curve;
    FIELDS(durationTime, curve)
  };

  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_tfWholeWheel, m_tfWheel, m_tfPointer, m_tfTrailCircle;
  std::vector<Ref<Object>> m_tfHL;  // two marks, in a parent whose x points at segment 0
  float m_fHLRadius = 0;
  Ref<Object> m_imgJP;
  std::vector<Ref<Label>> m_txtPrize;  // by segment
  Ref<Image> m_imgBlackMask;
  float m_fBlackMaskAlpha = 0.75f;
  Ref<Particles> m_SparkCreater;
  int32_t m_iEmit = 1;
  std::vector<Slowing> m_curve;  // a plain one, and the two that tease
  float m_fLoopSpd = 12, m_fLoopSec = 1;

  void setPrize(const Crelix777_OwnJPOddsInfo&, int32_t totalBet, bool hasJackpot);
  Routine enter();
  Routine spin(Callback<int()> stopPlace);  // asked until it names a segment; below 0: the server has not yet
  void showHighLight();
  Routine leave(Vec3 worldGoal);
  void reset();

  FIELDS(SndMgr, m_tfWholeWheel, m_tfWheel, m_tfPointer, m_tfTrailCircle, m_tfHL, m_fHLRadius, m_imgJP, m_txtPrize,
         m_imgBlackMask, m_fBlackMaskAlpha, m_SparkCreater, m_iEmit, m_curve, m_fLoopSpd, m_fLoopSec)

 protected:
  void onCreate() override;

 private:
  const Slowing& setCurve(int place) const;
  void rotate(float sumAngle, float step);
  void ptrCtrl(float sumAngle, float spd);

  std::vector<int64_t> m_iArrWheelPrizes;
  Vec3 m_v3Pos, m_v3Scale;
  float m_fGoalAngle = 0, m_fPointer = 0;
  int m_iSparkCtr = 0, m_iJPSpinSlowCtr = 0;
};
