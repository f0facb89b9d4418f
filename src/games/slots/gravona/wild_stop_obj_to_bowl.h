#pragma once

#include "framework/game/ui/image_animation.h"
#include "games/slots/gravona/bowl_flight.h"

// One coin on its way from a wild into the bowl: it springs out, flies, and vanishes there.
class GV_WildStopObjToBowl : public Component {
 public:
  Ref<pX_UImageAnimation> m_imgAni;
  float m_fGoalX = 0, m_fGoalY = 230;  // the bowl, in the coin layer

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
