#pragma once

#include "engine/engine.h"

class GV_WildObjCreat;

// Coins that fly from wilds into the tree's bowl. When all have arrived the tree may grow.
class GV_WildObjMgr : public Component {
 public:
  Ref<Object> m_goCoinOri, m_goWildParticleOri;  // templates
  Ref<Object> m_goCoinGroup;
  std::vector<Ref<GV_WildObjCreat>> m_vecWildObjCreat;  // by cell, reel * 3 + row

  std::vector<int32_t> m_vecWaitToRunCoin;  // cells whose coins are to fly

  void ShowWildStopObj();
  void SetCoinCount(int32_t num);  // of each wild
  bool GetAllComplete();           // asking acts: the tree may grow
  Vec2 PlaceOf(const Object& cell) const { return vec2(m_goCoinGroup->toLocal(cell.worldPos())); }

  FIELDS(m_goCoinOri, m_goWildParticleOri, m_goCoinGroup, sized(m_vecWildObjCreat, 15))

 protected:
  void onStart() override { setEnabled(false); }
  void onUpdate() override { GetAllComplete(); }
};
