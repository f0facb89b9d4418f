#pragma once

#include <deque>

#include "games/arcade/common/lamp_ring/fight/fight_scene.h"
#include "games/arcade/common/lamp_ring/fight/schedule.h"
#include "games/arcade/common/lamp_ring/panel/sound_mgr.h"

namespace lamp_ring {

// Plays the scripts of a fight from a queue, one after the other.
class FightGameFlow : public FightScene {
 public:
  Ref<SoundMgr> SndMgr;
  int ShowEnemyName = ENEMY_SPIDER;

  void add(ScheduleKind kind) { m_PlayScheduleList.push_back(kind); }
  Run Play();  // until the queue is empty
  bool isPlaying() const { return m_playing.running(); }
  void Stop();
  FIELDS_ON(FightScene, SndMgr)

 protected:
  void onStart() override { Stop(); }

 private:
  Routine playQueue();
  Routine scriptOf(ScheduleKind);

  Routine fightIn();
  Routine lunge(Ref<Fighter> striker, Ref<Fighter> struck, float way);
  Routine stars(Ref<Fighter> struck);
  Routine fire();
  Routine ice();
  Routine threeWind();
  Routine spiderPoison();
  Routine wind();
  Routine sticks(bool overlap);
  Routine strike(Ref<Object> stick, bool fadesEffect);
  Routine gray(Ref<Fighter>);
  Routine lose(Ref<Fighter>, float way);
  Routine win();
  Routine mad(bool isRewind);
  Routine scratch(Ref<Image> marks, float goesOnAfter);
  Routine trial(ScheduleKind);
  Tween swing();
  void hitInit();

  std::deque<ScheduleKind> m_PlayScheduleList;
  Run m_playing;
};

}  // namespace lamp_ring
