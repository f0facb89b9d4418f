#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/run_light_mgr.h"
#include "games/slots/yarnock/rules/bonus_ring.h"

// The ring of lamps in the bonus game. A light with a tail runs round it, from where it has last stopped, and comes to
// rest on the lamp that it is told.
class YrnK_BonusLampMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_vecLamp;  // clockwise from the top's middle, each with a "Shade" and a pulse
  std::vector<float> m_vecfStartSpeed, m_vecfEndSpeed;  // seconds before each step; the second from the stop on
  float m_fRunSpeed = 0;

  void LampAllInit();  // all shine, and none pulses
  void LampScaling(int lamp);
  void StartSpin();
  Routine StopSpin(yarnock::BonusSymbol);  // on one of its lamps
  int stopLamp() const { return m_iStopLoc; }

  FIELDS(SndMgr, m_vecLamp, m_vecfStartSpeed, m_vecfEndSpeed, m_fRunSpeed)

 protected:
  void onCreate() override;
  void onUpdate() override { m_run.update(Clock::now()); }
  void onDisable() override;  // a lost connection may have ended the game while the light ran

 private:
  void step(int lamp);
  void _showLight(int head, float change);
  void tick() { SndMgr->Play("MarioRun"); }

  RunLightMgr m_run;
  int m_iLightIndex = 0, m_iStopLoc = 0;
  int m_iCurrTailLen = 1, m_slowSteps = 0;
  yarnock::BonusSymbol m_symbol{};
};
