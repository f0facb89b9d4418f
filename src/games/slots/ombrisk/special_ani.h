#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "games/slots/ombrisk/rules/pandas.h"

class GameSoundMgr;

// Pandas that cross the screen while Ombrisk's reels turn: a cub with a flag or after a ball, and his elders.
class Ombrisk_SpecialAniMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> SpecialBlackBg;
  Ref<Object> m_goShaken;
  Ref<Skeleton> m_YoungPanda, m_OldPanda;
  Ref<Object> m_Ball, m_HeldBall;  // it rolls by itself; the cub carries it
  Ref<Object> m_PandaRollBall;     // the cub on top of it
  Ref<Object> m_OldPandasRun;      // a whole crowd

  // Until the scene has told its story; the last ones are still on their way off then.
  Routine play(ombrisk::Scene);
  void brighten();  // the first reels lie
  void init();

  FIELDS(SndMgr, SpecialBlackBg, m_goShaken, m_YoungPanda, m_OldPanda, m_PandaRollBall, m_Ball, m_HeldBall,
         m_OldPandasRun)

 protected:
  void onStart() override { init(); }

 private:
  Routine FlagSuccess();
  Routine chase();
  Routine flagDefeat();
  Routine PickUpBall();
  Routine StepOnBall();
  Routine stampede(double after);
  Wait go(Ref<Object>, float x, float speed);
  void leave(Ref<Object>, float x, float speed);
  Wait act(Ref<Skeleton>, std::string_view state);
  void enter(Ref<Object>, float x);
  void stamp(int32_t times, float offset, float decrease);
  void RunShake();
  Run m_scene;
};
