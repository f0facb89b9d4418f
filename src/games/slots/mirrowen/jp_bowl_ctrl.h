#pragma once

#include "engine/motion/skeleton.h"
#include "games/slots/common/egg_bowl/jp_bowl_ctrl.h"

// Mirrowen's bowl is a golden pot with three looks: for level 0, for 1 and 2, and for 3.
class Mrwn_JpBowlCtrl : public EggBowlCtrl {
 public:
  Ref<Skeleton> m_SklGloden_Pot;

  void BowlRootInit(int32_t level) override;
  void SetBowlBotPic(int32_t level) override;
  void JpBowlBon();
  void JpGoldenPotClose() { GlodenPotCtrl(look() + "_Close"); }
  Routine ShowIntoJp() override;
  void BowlInitInJp() override { start(goToTheEggs()); }
  void OpenBowlCover() override;

  FIELDS_ON(EggBowlCtrl, m_SklGloden_Pot)

 private:
  void GlodenPotCtrl(const std::string& once, const std::string& thenLoops = "");
  void rest();
  std::string look() const { return m_iNowBowlBotPicNum > 2 ? "Lv03" : m_iNowBowlBotPicNum > 0 ? "Lv02" : "Lv01"; }
  Routine goToTheEggs();
  int32_t m_iNowBowlBotPicNum = 0;
  bool m_bWaitJpin = false;  // no level has been shown since the join
};
