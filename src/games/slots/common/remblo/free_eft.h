#pragma once

#include "engine/motion/players.h"
#include "games/slots/common/remblo/scatter_anim_mgr.h"

// The flights of the free games. In the normal one, red values go into their sum, and green ones into the Remblo value.
// Step by step, scatters stay, green and golden ones collect from the others, symbols add spins, and at last all values
// go into the Remblo value.
class RembloFreeEft : public Component {
 public:
  struct Flight {  // seconds: of the way, until what it carries arrives, and after that
    float way = 0, arrival = 0, rest = 0;
    FIELDS(way, arrival, rest)
  };

  Ref<RembloWheelMgr> WheelMgr;
  Ref<RembloScatterAnimMgr> ScatterAnimMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<Label> m_txtGreenOdds, m_txtRembloValue;  // the sum of the red values, which each green scatter is worth
  Ref<Label> m_txtFly;
  Ref<Particles> m_psFlyParticle, m_psFlyEndParticle;
  Ref<Object> m_goAddSpin, m_trnsFlyTarget_AddSpin;
  float Wait = 0.5f, ScatterWait = 0.25f, JUMP_POWER = 0;
  Flight m_Red{0.25f, 0.5f, 0.375f}, m_Green{0.5f, 0.5f, 0.75f}, m_Step{0.5f, 0.5f, 0.25f};
  Flight m_AddSpin{1, 1, 0.5f}, m_Collect{0.25f, 0.5f, 0.5f};
  float m_fRecvTime = 0.3f;  // of a step's flight, until the ring
  float m_fAddSpinEndTime = 2;
  bool m_bRingsAreGolden = false, m_bAddSpinSoundsFirst = false;

  void Init();
  void SetRecoverScatterOdds(int32_t allRed, int32_t value);
  int32_t rembloValue() const { return m_iRembloValue; }

  Routine _RedScatterFly(remblo::Values red, Callback<void()> allGone);
  Routine _GreenScatterFly(remblo::Values green);

  void SetKeepScatter(const remblo::Scatters&, bool bFirst);
  Routine SetAddSpin(slot::Face, Callback<void()> arrives);
  Routine SetStepScatter(remblo::Scatters);
  Routine SetCollectRemblo(remblo::Scatters);

  FIELDS(WheelMgr, ScatterAnimMgr, SndMgr, m_txtGreenOdds, m_txtRembloValue, m_txtFly, m_psFlyParticle,
         m_psFlyEndParticle, m_goAddSpin, m_trnsFlyTarget_AddSpin, Wait, ScatterWait, JUMP_POWER, m_Red, m_Green,
         m_Step, m_AddSpin, m_Collect, m_fRecvTime, m_fAddSpinEndTime, m_bRingsAreGolden, m_bAddSpinSoundsFirst)

 private:
  using Type = RembloWheelMgr::ScatterType;
  Routine _ScatterAddFly(int from, int to, Type, int32_t value);
  Routine collect(int cell, Type, int32_t value, Flight, float shrinksTo, float shrinkTime, float popTime);
  void fly(Object&, int cell, const Object& target, float secs, float height);
  void send(int cell, const Object& target, float secs, float height);
  void burstAt(const Object&);

  std::array<bool, slot::kCells> m_arrScatterNow{}, m_arrNewScatter{};  // kept; and has not collected yet
  int32_t m_iRembloValue = 0, m_iStepOdds = 0;
};
