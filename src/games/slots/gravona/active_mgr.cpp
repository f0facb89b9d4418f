/*
 * Slides the bar between two heights, darkening the wheel while it is shown; showing it also
 * schedules the hiding.
 */
#include "games/slots/gravona/active_mgr.h"

REGISTER_COMPONENT(GV_ActiveMgr)

namespace {

constexpr float kBarShown = -165.5f, kBarHidden = -260;
constexpr Vec3 kBarScale{0.8f, 0.8f, 1};

}  // namespace

void GV_ActiveMgr::onCreate() {
  m_rtActiveObjRoot->setScale({0, 0, 1});
  tween::scale(m_rtActiveObjRoot, kBarScale, 0.3f).ease(Ease::Linear);
}

void GV_ActiveMgr::slideTo(float height) {
  // Drops a hide still pending from an earlier show, which would cut this one short.
  cancelInvokes();
  tween::killOn(m_rtActiveObjRoot);
  // The opening growth may have been killed halfway.
  m_rtActiveObjRoot->setScale(kBarScale);
  tween::move(m_rtActiveObjRoot, {0, height}, 1).only('y');
  m_goWheelDark->setActive(height == kBarShown);
}

void GV_ActiveMgr::ShowActiveBar() {
  slideTo(kBarShown);
  invoke({this, &GV_ActiveMgr::HideActiveBar}, 2);
}

void GV_ActiveMgr::HideActiveBar() { slideTo(kBarHidden); }
