/*
 * Switches the animal bar between a small and a large layout, and lights the board of a won
 * jackpot. layOut moves everything to either state with short tweens; ShowActiveBar enlarges the
 * bar and books HideActiveBar, which shrinks it and takes the message away.
 */
#include "games/slots/pommeral/active_mgr.h"

REGISTER_COMPONENT(Pommeral_ActiveMgr)

namespace {

// The width shrinks more than the height, so the small layout stretches the symbols by 1.5: 0.33 ×
// 1.5 is about 0.5, close to the 0.54 of the height.
constexpr Vec3 kSmall{0.33f, 0.54f, 1};

}  // namespace

void Pommeral_ActiveMgr::onStart() {
  layOut(true);
  // layOut has just begun to scale the root; that tween has to go before the bar can grow from
  // nothing.
  tween::killOn(*m_rtActiveObjRoot);
  m_rtActiveObjRoot->setScale({0, 0, 1});
  tween::scale(*m_rtActiveObjRoot, kSmall, 0.3f).ease(Ease::Linear);
}

void Pommeral_ActiveMgr::layOut(bool isSmall) {
  static constexpr float kSmallX[] = {-202.2f, -95.1f, 6.6f, 106.8f, 209.3f},
                         kLargeX[] = {-68.9f, 1.1f, 71.1f, 141.1f, 211.1f};
  SmallSymBolBar->setActive(isSmall);
  m_goLargeBar->setActive(!isSmall);
  m_goWheelDark->setActive(!isSmall);
  tween::scale(*m_rtActiveObjRoot, isSmall ? kSmall : Vec3{1, 1, 1}, 0.2f);
  tween::move(*m_rtActiveObjRoot, isSmall ? Vec3{-374, -241.5f, 0} : Vec3{0, -170.5f, 0}, 0.2f);
  for (size_t i = 0; i < Active_symbol.size(); ++i) {
    tween::scale(*Active_symbol[i], {isSmall ? 1.5f : 1, 1, 1}, 0.1f);
    tween::move(*Active_symbol[i], {(isSmall ? kSmallX : kLargeX)[i], 0, 0}, 0.1f);
  }
}

void Pommeral_ActiveMgr::ShowActiveBar() {
  layOut(false);
  // A change while the bar is large drops the earlier booking, so the two seconds start again.
  cancelInvokes();
  invoke({this, &Pommeral_ActiveMgr::HideActiveBar}, 2);
}

void Pommeral_ActiveMgr::HideActiveBar() {
  layOut(true);
  cancelInvokes();
  m_MsgMgr->HideMsg();
}

void Pommeral_ActiveMgr::SetTopJpShow(int32_t entry) {
  for (size_t i = 0; i < m_vecTopJpBlack.size(); ++i) {
    m_vecTopJpBlack[i]->color = {0, 0, 0, m_fTopJpAlphaBlack};
    // The other boards stay dark, and an entry outside the list lights none.
    if (int32_t(i) != entry) continue;
    tween::color(m_vecTopJpBlack[i], {1, 1, 1, 0}, 0.5f).ease(Ease::Linear);
    tween::fade(m_vecTopJpGlow[i], 1, 0.5f).ease(Ease::Linear);
    m_vecTopJpParticle_loop[i]->setActive(true);
  }
}

void Pommeral_ActiveMgr::clearTopJp() {
  for (size_t i = 0; i < m_vecTopJpBlack.size(); ++i) {
    m_vecTopJpBlack[i]->color.a = m_vecTopJpGlow[i]->color.a = 0;
    m_vecTopJpParticle_loop[i]->setActive(false);
  }
}
