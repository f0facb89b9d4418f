#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

namespace wobblin {

// One lamp of the ring.
class RunItem : public Component {
 public:
  void setLight(float light);  // 0 to 1
  float light() const { return m_light; }
  void Reset() { m_shine->setActive(false); }
  Routine Flash(int32_t counts);
  void Anima();  // it has won: it shines until the next Reset
  void Burst() { m_sparks->play(); }
  FIELDS(m_dark, m_shine, m_sparks)

 private:
  Ref<Image> m_dark;    // lies over the lamp
  Ref<Object> m_shine;  // moves by itself
  Ref<Particles> m_sparks;
  float m_light = 1;
};

}  // namespace wobblin
