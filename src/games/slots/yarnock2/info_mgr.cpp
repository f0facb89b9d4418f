#include "games/slots/yarnock2/info_mgr.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_InfoMgr)

void YK2_InfoMgr::SetInfoPage(int32_t jackpotMode) {
  constexpr int32_t kOtherWheel = 12;
  constexpr float kRise = 11;
  const bool standsOut = jackpotMode == kOtherWheel;
  m_goBattleOdds_Cow->object().setPos(m_rest + Vec3{0, standsOut ? kRise : 0});
  for (const Ref<Label>& pay : m_goBattleOdds_Cow->m_txtOdds) pay->font = m_vecFont[standsOut];
}

}  // namespace YK2
