#include "games/slots/common/remblo/active_mgr.h"

#include <algorithm>

REGISTER_COMPONENT(RembloActiveMgr)

void RembloActiveMgr::SetActiveAndTopJp(int level) {
  if (level > std::ssize(m_arrActiveAnimtor)) level = m_bUnknownIsDark ? 0 : m_level;
  for (int tier = std::min(level, m_level); tier < std::max(level, m_level); ++tier)
    for (const auto* set : {&m_arrActiveAnimtor, &m_arrActiveAnimtorS})
      set->at(size_t(tier))->play(tier < level ? "Light" : m_sTurnOff);
  m_level = level;
}

void RembloActiveMgr::ShowActiveBar() {
  constexpr float kUp = 200, kShowTime = 2;
  slide(kUp, 0.5f);
  invoke({this, &RembloActiveMgr::HideActiveBar}, kShowTime);
}

void RembloActiveMgr::HideActiveBar() { slide(0, 1); }

void RembloActiveMgr::slide(float up, float secs) {
  cancelInvokes();
  tween::killOn(m_rtActiveObjRoot);
  tween::move(m_rtActiveObjRoot, m_ActiveObjStartPosition + Vec3{0, up, 0}, secs);
  m_goWheelDark->setActive(up > 0);
}
