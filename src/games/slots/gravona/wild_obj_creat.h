#pragma once

#include "engine/engine.h"

class GV_WildObjMgr;
class GV_WildStopObjToBowl;

// The source of one cell's coins.
class GV_WildObjCreat : public Component {
 public:
  bool m_isLeft = false;  // they swing out to the left

  void ShowWildStopObj(GV_WildObjMgr&, bool trailIsLeft);
  void SetCoinCount(int32_t num) { m_iCoinCount = num; }
  bool GetComplete() const { return m_bComplete; }

  FIELDS(m_isLeft)
  bool needsRect() const override { return true; }

 protected:
  void onStart() override { setEnabled(false); }
  void onUpdate() override;

 private:
  void CoinCopy();
  Ref<GV_WildObjMgr> m_manager;
  int32_t m_iCoinCount = 10;
  float m_fNowTimes = 0;                                        // towards the next coin
  std::vector<Ref<GV_WildStopObjToBowl>> m_vecCoinScriptsList;  // the first is the oldest
  bool m_bShowCoin = false, m_bComplete = true;                 // coins still come out; no flight is running
  bool m_bPlaySound = false;                                    // the first coin has arrived
};
