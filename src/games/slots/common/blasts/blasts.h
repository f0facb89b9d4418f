#pragma once

#include "engine/engine.h"

// Explosions over the cells of a slot's reels, and fuses that burn from one cell to another, from the template
// slots/blasts.
class Slot_Blasts : public Component {
 public:
  std::vector<Ref<Object>> m_listBomb;      // explosions, in the order of a face
  std::vector<Ref<Object>> m_vecFireLine;   // fuses, lying to the right; as many as burn at a time
  std::vector<Ref<Object>> m_vecFireSpark;  // at their heads

  Vec3 placeOf(int entry) const { return m_listBomb.at(size_t(entry))->pos(); }
  void explode(int entry);
  void burn(size_t fuse, int from, int to, float secs);  // nothing if there are no more of them
  void putOut();                                         // the fuses
  void clear();

  FIELDS(m_listBomb, m_vecFireLine, m_vecFireSpark)

 protected:
  void onStart() override { clear(); }
};
