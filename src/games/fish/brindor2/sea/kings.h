#pragma once

#include "games/fish/common/sea/boss_base.h"

// The kings, each on a stage of its own, and the dragon.
namespace BD2 {

using namespace fish;

// Looks out of a hole of the ring, under a sight that marks where it can be hit.
class BD2_fishTacoKingHnd : public BossBase {
 public:
  BD2_fishTacoKingHnd(const FishPlan&, fish::BD2Plus_FishSystem&);

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;
  void ToGetting() override;

 private:
  bool m_isRetracting = false;
};

// Walks sideways, and loses its claws under fire.
class BD2_fishCrabKingHnd : public BossBase {
 public:
  BD2_fishCrabKingHnd(const FishPlan&, fish::BD2Plus_FishSystem&);
  void setBeHit();                                              // a hit that has not killed it
  static float Facing(Vec2 position, float along, float last);  // degrees, from 0 to 360

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;

 private:
  float m_fBefRot = 0;
  int32_t m_iHitTimes = 0;
};

// Lights its dark stage with its lantern.
class BD2_lanternKingHnd : public JellyfishKing {
 public:
  BD2_lanternKingHnd(const FishPlan&, fish::BD2Plus_FishSystem&);
};

// Leaps and bites when it dashes, once in a crossing.
class BD2_fishCrcdlKingHnd : public BossBase {
 public:
  BD2_fishCrcdlKingHnd(const FishPlan&, fish::BD2Plus_FishSystem&);

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;

 private:
  int32_t m_iCountV = 0;
};

// A chain of fish on one line, of which the first is the head. Whichever is caught, all are.
class BD2_dragonHnd : public BossBase {
 public:
  BD2_dragonHnd(const FishPlan&, fish::BD2Plus_FishSystem&);
  void followToDeath(const BlastData&);  // of another piece
  bool isCaught() const;                 // this piece or another one

 protected:
  void OnSpawned() override;
  void ToGetting() override;
  void ToDying() override;

 private:
  std::vector<BD2_dragonHnd*> others() const;
  bool m_isFollowing = false;
};

}  // namespace BD2
