#pragma once

#include "games/arcade/common/caldrith_machine/show/draw_show.h"

namespace caldrith_machine {

// The ground, which another one covers during a dragon round.
class BgCtl : public Component {
 public:
  void StartBgParticle() { m_normalPt->setActive(true); }
  void ShowSpecialBg(bool beShow);
  FIELDS(m_normalBg, m_normalPt, m_specialBg)

 private:
  Ref<Object> m_normalBg, m_normalPt, m_specialBg;  // the special one has its mask and its particles below it
};

// The show of the machines with a dragon's head: its beam, fireworks, dragons that circle the ring, and one that rises
// from the position on which the light has stopped.
class DragonShow : public DrawShow {
 public:
  void tableUp() override { m_bgCtl->StartBgParticle(); }
  Routine dragonOpening() override;
  Routine PlayLazer() override;
  Routine dragonLanded(int pos) override;
  void dragonPaid() override;
  Routine StopLazer() override;
  void resultEnds() override;
  void Reset() override;
  FIELDS_ON(DrawShow, m_bgCtl, m_dragonOMgt, m_dragonHeadLazerAnim, m_bigPrizeAnimBg, m_smoke, m_dragonS)

 protected:
  void aim(int32_t soundDelay);  // what goes before every beam

 private:
  Routine playSmoke();
  Routine _playFireworkSound(int counts);

  Ref<BgCtl> m_bgCtl;
  Ref<DragonOMgt> m_dragonOMgt;
  Ref<Object> m_dragonHeadLazerAnim, m_bigPrizeAnimBg, m_dragonS;
  std::vector<Ref<Object>> m_smoke;
};

}  // namespace caldrith_machine
