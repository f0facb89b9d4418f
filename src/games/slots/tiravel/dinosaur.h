#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/motion/skeleton.h"
#include "games/slots/tiravel/rules/result.h"

class GameSoundMgr;
class Tiravel_LineShow;

// The dinosaur runs across the reels, and where he has stamped symbols turn wild. Now and then he only walks by.
class Tiravel_Dinosaur : public Component {
 public:
  Ref<Tiravel_LineShow> LineShow;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goShaken;
  Ref<Animator> m_aniWay;            // where he goes: "Run" and "Walk"
  Ref<Skeleton> DinosaurAnimation;   // himself
  Ref<Object> m_goPerch;             // where he stands at other times
  std::vector<Ref<Object>> BombBox;  // by cell: dust where he has hit

  Routine Show(tiravel::Result, bool isFree);  // he comes, or not
  void init();

  FIELDS(LineShow, SndMgr, m_goShaken, m_aniWay, DinosaurAnimation, m_goPerch, BombBox)

 protected:
  void onStart() override { init(); }

 private:
  struct Step {
    const char *sound, *pose;
    double secs;
  };
  bool drawWalk(size_t eggs, bool isFree);
  Routine go(std::string_view way, std::vector<Step>);
  Routine setDinosaurWild(std::vector<int> entries);

  int32_t m_iDinosaurWalkCount = 0;  // spins of the main game without him
  bool m_bDinosaurWalkFirst = true;
};
