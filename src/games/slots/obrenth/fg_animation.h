#pragma once

#include "engine/engine.h"

// The ring of symbols that circles round the giant. It slows down until the symbol that will grow comes to the front.
class Obrenth_FGAnimation : public Component {
 public:
  std::vector<Ref<Object>> pais;       // by symbol, on the near side of the ring
  std::vector<Ref<Object>> m_vecBack;  // the same from behind, on the far side
  Vec2 m_v2Radius{370, -35};

  Routine StartRotation(int32_t symbol);  // from 1; ends when it is in front

  FIELDS(pais, m_vecBack, m_v2Radius)

 protected:
  void onStart() override { layOut(); }
  void onUpdate() override;

 private:
  float angleOf(size_t item) const;  // 0: in front
  void layOut();

  float m_angle = 0, m_speed = 0;  // radians, and a second
};
