#pragma once

#include "framework/game/info/info_pages.h"

namespace YK2 {

// What jackpot mode 12 changes on Yarnock 2's pages: the bull's pays stand out from the other enemies'.
class YK2_InfoMgr : public Component {
 public:
  Ref<InfoOdds> m_goBattleOdds_Cow;
  std::vector<Ref<Font>> m_vecFont;  // of its pays: as the others', and set off

  void SetInfoPage(int32_t jackpotMode);  // after the pages' own

  FIELDS(m_goBattleOdds_Cow, sized(m_vecFont, 2))

 protected:
  void onCreate() override { m_rest = m_goBattleOdds_Cow->object().pos(); }

 private:
  Vec3 m_rest;
};

}  // namespace YK2
