/*
 * Opens and closes a docked panel by tweening its place, scale and background size together, or
 * leaves it standing open where there is no dock. ActiveInit() comes first, since ShowActRoot()
 * does nothing until the panel is docked. The backdrop is shared with others, so it is only
 * cleared when the panel doesn't need it.
 */
#include "games/slots/common/egg_bowl/active_mgr.h"

REGISTER_COMPONENT(EggBowlActiveMgr)

constexpr float kPanelTime = 0.3f;

void EggBowlActiveMgr::ActiveInit(bool docks) {
  m_docks = docks;
  // Set although nothing is open yet, so that ShowActRoot(false) below sees a change and moves the
  // panel to its docked form.
  m_bActRootIsShow = true;
  m_rtActiveObjRoot->setScale({0, 0, 1});
  if (!docks) {
    m_rtActiveObjRoot->setParent(m_trmUndocked, Keep::Local);
    tween::scale(m_rtActiveObjRoot, {1, 1, 1}, kPanelTime).ease(Ease::Linear);
    return;
  }
  m_rtActiveObjRoot->setPos(m_vecForm[0].at);
  ShowActRoot(false);
  m_MsgMgr->m_cbOnMsgMov = {this, &EggBowlActiveMgr::SyncActiveY};
}

void EggBowlActiveMgr::ShowActRoot(bool bShow) {
  if (!m_docks) return;
  // Closing a panel that is already closed leaves the backdrop alone, as someone else may have it
  // up.
  if (bShow || m_bActRootIsShow) ShowBlackBG(bShow);
  if (std::exchange(m_bActRootIsShow, bShow) == bShow) return;
  const Form& form = m_vecForm[bShow];
  tween::killOn(m_rtActiveObjRoot);
  tween::killOn(m_tfActiveObjCntr);
  tween::scale(m_rtActiveObjRoot, form.scale, kPanelTime);
  tween::move(m_rtActiveObjRoot, form.at, kPanelTime);
  tween::move(m_tfActiveObjCntr, bShow ? m_v3ActiveCtnrPos : Vec3{}, kPanelTime);
  m_resize.kill();
  // Starts from the present size, so a change of mind halfway doesn't jump.
  m_resize = tween::value(this, 0, 1, kPanelTime, [this, from = m_rtActiveObjBG->size(), to = form.size](float t) {
    m_rtActiveObjBG->setSize(from + (to - from) * t);
  });
  m_goActicesymbolPic->setActive(bShow);
}

void EggBowlActiveMgr::SyncActiveY(float posY) {
  // Kept while closed too: the next opening moves the container there.
  m_v3ActiveCtnrPos.y = posY;
  if (!m_bActRootIsShow) return;
  tween::killOn(m_tfActiveObjCntr);
  m_tfActiveObjCntr->setPos(m_v3ActiveCtnrPos);
}

void EggBowlActiveMgr::ShowBlackBG(bool show) {
  tween::killOn(m_imgBlackBG);
  tween::fade(m_imgBlackBG, show ? 0.5f : 0, kPanelTime);
}

void EggBowlActiveMgr::clearBlackBG() {
  if (!m_docks || !m_bActRootIsShow) ShowBlackBG(false);
}
