#pragma once

#include "engine/engine.h"

// Coins that fly from wilds into the bowl, each stream with a trail; from the template bowl/wild_coins.
class BowlWildObjMgr : public Component {
 public:
  Ref<Object> m_goCoinOri, m_goWildParticleOri;  // templates
  Ref<Object> m_goCoinGroup, m_goGoal;
  std::vector<Ref<Object>> m_vecWildObjCreat;   // where they come from, by cell
  int32_t m_iCellsOnTheLeft = 9;                // theirs swing out to the left, the others' to the right
  float m_fCoinSide = 450, m_fTrailSide = 450;  // towards this x
  bool m_bTrailSwingsWide = false;              // the further, the nearer to that side it begins

  Event<> firstLanded;  // of each stream
  Event<> allLanded;    // also each time that landed() finds them so

  void ShowWildStopObj(int32_t cell);
  void SetCoinCount(int32_t num) { m_iCoinCount = num; }  // of each stream
  bool GetAllComplete() const { return m_streams == 0; }
  Routine landed();

  FIELDS(m_goCoinOri, m_goWildParticleOri, m_goCoinGroup, m_goGoal, sized(m_vecWildObjCreat, 15), m_iCellsOnTheLeft,
         m_fCoinSide, m_fTrailSide, m_bTrailSwingsWide)

 private:
  Routine stream(Vec2 from, float sign);
  Routine coin(Vec2 from, float side, bool isFirst);
  Routine trail(Vec2 from, float side);
  Vec2 placeOf(const Object& o) const { return vec2(m_goCoinGroup->toLocal(o.worldPos())); }
  int32_t m_iCoinCount = 10, m_streams = 0;
};
