#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"
#include "framework/game/ui/image_animation.h"

namespace gravona {

// The way from a wild to the tree's bowl, in 30 steps: out to one side over half the height, then a curve into the
// bowl.
class BowlFlight {
 public:
  BowlFlight() = default;
  BowlFlight(Vec2 from, Vec2 bowl, bool isLeft);

  bool fly(float dt);  // false: it has arrived
  Vec2 place() const;
  float shrunk() const;  // 0 up to the half of the way, 1 at the bowl

 private:
  float way() const;  // 0 to 2; 1 is the end of the swing
  Vec2 m_from, m_bowl;
  float m_swing = 0;  // how far it goes sidewards
  int m_step = 0;
  float m_time = 0;  // towards the next step
};

}  // namespace gravona

// One coin of a wild: it springs out, flies, and vanishes in the bowl.
class GV_WildStopObjToBowl : public Component {
 public:
  Ref<pX_UImageAnimation> m_imgAni;
  float m_fGoalX = 0, m_fGoalY = 0;  // the bowl, in the coin layer

  void Begin(Vec2 from, bool isLeft);
  bool GetCoinInBowl() const { return m_bCoinInBowl; }
  bool GetComplete() const { return m_bComplete; }

  FIELDS(m_imgAni, m_fGoalX, m_fGoalY)

 protected:
  void onUpdate() override;

 private:
  void CoinInBowl();
  gravona::BowlFlight m_flight;
  bool m_bCanMove = false, m_bCoinInBowl = false, m_bComplete = false;
};

// The trail that a wild's coins leave.
class GV_WildParticle : public Component {
 public:
  Ref<Particles> m_particleSys;
  float m_fGoalX = 0, m_fGoalY = 0;  // as the coins'

  void Begin(Vec2 from, bool isLeft);

  FIELDS(m_particleSys, m_fGoalX, m_fGoalY)

 protected:
  void onUpdate() override;

 private:
  gravona::BowlFlight m_flight;
  float m_wait = 0.1f;
};
