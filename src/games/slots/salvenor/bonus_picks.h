#pragma once

#include "engine/motion/animator.h"
#include "engine/motion/skeleton.h"
#include "games/slots/salvenor/bonus_scene.h"

// The first three scenes of the treasure hunt.

// A knife flies at one of five maps, and always finds something.
class Salvenor_BonusScene1Crl : public Salvenor_BounsSceneBase {
 public:
  Ref<Object> m_knife;
  Vec3 m_v3StartPos, m_v3Angle;
  Vec3 m_v3Stuck;  // on a map

  void Init() override;

  FIELDS_ON(Salvenor_BounsSceneBase, m_knife, m_v3StartPos, m_v3Angle, m_v3Stuck)

 protected:
  Routine act(int32_t win) override;
};

// One of five forts fires at the ship.
class Salvenor_BonusScene2Crl : public Salvenor_BounsSceneBase {
 public:
  Ref<Animator> m_ship;  // Sail, Sink
  Ref<Object> m_ball, m_vecFortFire, m_vecWater;
  Vec3 m_v3Missed;  // from the ship to where a ball falls into the sea

  void Init() override;

  FIELDS_ON(Salvenor_BounsSceneBase, m_ship, m_ball, m_vecFortFire, m_vecWater, m_v3Missed)

 protected:
  Routine act(int32_t win) override;
};

// The captain swings on a rope to one of four crow's nests, and stands there or falls.
class Salvenor_BonusScene3Crl : public Salvenor_BounsSceneBase {
 public:
  Ref<Object> m_ropeAnchor, m_rider;  // he hangs on it
  Ref<Skeleton> m_man;                // when he has let go: Fall, Win
  Ref<Object> m_vecWater;
  Vec3 m_v3Feet;                             // from where he stands to his middle
  float m_fStartAngle = 0, m_fEndAngle = 0;  // of the rope

  void Init() override;

  FIELDS_ON(Salvenor_BounsSceneBase, m_ropeAnchor, m_rider, m_man, m_vecWater, m_v3Feet, m_fStartAngle, m_fEndAngle)

 protected:
  Routine act(int32_t win) override;

 private:
  void turnRope(float degrees) { m_ropeAnchor->setAngles({0, 0, degrees}); }
};
