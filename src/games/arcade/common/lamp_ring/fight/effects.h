#pragma once

#include "engine/engine.h"

// The effects of a fight that move many pictures.
namespace lamp_ring {

// Its children are flames that rise, grow and fade, each by its own curve, for as long as they are shown.
class FireScript : public Component {
 public:
  std::vector<Curve> Big_Curve;
  FIELDS(Big_Curve)

 protected:
  void onEnable() override { m_began = Clock::now(); }
  void onUpdate() override;

 private:
  double m_began = 0;
};

// Pieces that fly from one point to where the scene has put them.
class Burst : public Component {
 public:
  std::vector<Ref<Image>> m_vecPiece;
  FIELDS(m_vecPiece)

 protected:
  void onCreate() override;
  void hidePieces();
  void spread(size_t piece, Vec3 from, float share);

 private:
  std::vector<Vec3> m_StartPos;
};

// A block of ice falls, its shards fly, and it melts away.
class IceScript : public Burst {
 public:
  Ref<Object> IceObject;
  Curve FadeIn_Curve, Move_Curve, Ice_Down, Ice_FadeOut_Curve;

  Routine Play();
  FIELDS_ON(Burst, IceObject, FadeIn_Curve, Move_Curve, Ice_Down, Ice_FadeOut_Curve)

 protected:
  void onCreate() override;

 private:
  Tween fall();
  void moveShards(float share);
  void fadeShards(float alpha);

  Vec3 IceStartPos;
};

// Drops of poison spray out in two waves.
class Growing : public Burst {
 public:
  Curve m_Curve;

  Routine Play();
  FIELDS_ON(Burst, m_Curve)

 private:
  Tween wave(size_t first, size_t end);
};

}  // namespace lamp_ring
