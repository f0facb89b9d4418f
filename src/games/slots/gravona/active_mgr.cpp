#include "games/slots/gravona/active_mgr.h"

#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/wild_obj_mgr.h"

REGISTER_COMPONENT(GV_ActiveMgr)

namespace {

constexpr float kBarShown = -165.5f, kBarHidden = -260, kLockedAlpha = 0.7f;

}  // namespace

void GV_ActiveMgr::onCreate() {
  for (size_t i = 0; i < m_vecTopJpBlack.size(); ++i) {
    m_jackpots.push_back({m_vecTopJpBlack[i], m_vecTopJpParticle[i], kLockedAlpha, 0, 0.5f});
    m_symbols.push_back({m_vecActiveSymGoldImg[i], m_vecActiveParticle[i], 0, 1, 1});
  }
  for (const auto* row : {&m_jackpots, &m_symbols})
    for (const Unlocked& u : *row) {
      u.cover->color = {1, 1, 1, u.alphaOff};
      u.burst->object().setActive(false);
    }
  m_rtActiveObjRoot->setScale({0, 0, 1});
  tween::scale(m_rtActiveObjRoot, {0.8f, 0.8f, 1}, 0.3f).ease(Ease::Linear);
  m_goWheelDark->setActive(false);
}

void GV_ActiveMgr::SetActiveAndTopJp(int32_t type, bool bNow) {
  const bool known = type >= 0 && type <= int32_t(m_symbols.size());
  if (!known) return;
  GV_GlobalRes::Instance()->m_WildObjMgr->SetCoinCount(2 + 2 * type);
  for (auto* row : {&m_jackpots, &m_symbols})
    for (size_t i = 0; i < row->size(); ++i) set((*row)[i], int32_t(i) < type, bNow);
}

void GV_ActiveMgr::set(Unlocked& u, bool on, bool now) {
  if (std::exchange(u.isOn, on) == on) return;
  tween::killOn(u.cover);
  u.ending.stop();
  u.burst->object().setActive(on && !now);
  const Color color{1, 1, 1, on ? u.alphaOn : u.alphaOff};
  if (now) {
    u.cover->color = color;
    return;
  }
  const float secs = on ? u.secsOn : 0.5f;
  tween::color(u.cover, color, secs).ease(Ease::Linear);
  if (on) u.ending = start(endBurst(u.burst, secs));
}

Routine GV_ActiveMgr::endBurst(Ref<Particles> burst, float after) {
  co_await seconds(after);
  burst->stop();
  co_await seconds(burst->life);
  burst->object().setActive(false);
}

void GV_ActiveMgr::slideTo(float height) {
  tween::killOn(m_rtActiveObjRoot);
  m_rtActiveObjRoot->setScale({0.8f, 0.8f, 1});
  tween::move(m_rtActiveObjRoot, {0, height}, 1).only('y');
  m_goWheelDark->setActive(height == kBarShown);
}

void GV_ActiveMgr::ShowActiveBar() {
  slideTo(kBarShown);
  m_hiding.stop();
  m_hiding = start(hideLater());
}

void GV_ActiveMgr::HideActiveBar() { slideTo(kBarHidden); }

Routine GV_ActiveMgr::hideLater() {
  co_await seconds(2);
  HideActiveBar();
}
