#include "games/fish/brindor2/grounds/bg_ctrl_mgr.h"

REGISTER_COMPONENT(BD2::BD2_bgCtrlMgr)
REGISTER_COMPONENT(BD2::BD2_ChgStgMgr)
REGISTER_COMPONENT(BD2::BD2_kingWarning)

namespace BD2 {

BD2_bgCtrl* BD2_bgCtrlMgr::only(ScriptStatusID king) {
  BD2_bgCtrl* shown = nullptr;
  for (const BgCtrlInfo& info : m_vecBgCtrlInfo) {
    info.m_bgCtrl->object().setActive(info.m_kingStatus == king);
    if (info.m_kingStatus == king) shown = info.m_bgCtrl.get();
  }
  m_sea->setActive(king == ScriptStatusID::Normal);
  return shown;
}

void BD2_bgCtrlMgr::chgBG(int32_t index) {
  m_cNowBgStatus = ScriptStatusID::Normal;
  only(m_cNowBgStatus);
  LoadScene(index);
}

void BD2_bgCtrlMgr::show(ScriptStatusID king, ScriptStatusID onStage, void (BD2_bgCtrl::*how)()) {
  m_cNowBgStatus = onStage;
  if (BD2_bgCtrl* ground = only(king)) (ground->*how)();
}

void BD2_bgCtrlMgr::setKingBgHide() {
  for (const BgCtrlInfo& info : m_vecBgCtrlInfo)
    if (info.m_kingStatus == m_cNowBgStatus) info.m_bgCtrl->Hide();
}

// --- the curtain

void BD2_ChgStgMgr::fade(float from, float to) {
  constexpr float DEF_FG_FADE_TIME = 2;
  m_fade.kill();
  object().setActive(true);
  object().get<Panel>()->alpha = from;
  m_fade = tween::fade(object().get<Panel>(), to, DEF_FG_FADE_TIME);
}

void BD2_ChgStgMgr::fadeInFG() { fade(0, 1); }

void BD2_ChgStgMgr::fadeOutFg() {
  fade(1, 0);
  m_fade.onDone({this, &BD2_ChgStgMgr::clear});
}

void BD2_ChgStgMgr::clear() {
  m_fade.kill();
  object().setActive(false);
}

// --- the warning

void BD2_kingWarning::Show(ScriptStatusID king) {
  Hide();
  const auto index = size_t(king) - 1;
  if (index < m_kings.size()) m_sprite->picture = m_kings[index];
  m_sprite->nativeSize();
  m_sprite->setEnabled(index < m_kings.size());
  m_banner->setActive(true);
  start(swing());
}

void BD2_kingWarning::Hide() {
  stopAll();
  tween::killOn(m_banner);
  m_banner->setActive(false);
}

Routine BD2_kingWarning::swing() {
  constexpr float kOutside = 1100, kSwing = 0.35f, kTilt = 7;
  constexpr int kTimes = 3;
  m_banner->setPos({-kOutside, 0});
  m_banner->setAngles({});
  co_await tween::move(m_banner, {}, 0.6f).ease(Ease::OutBack);
  for (int i = 0; i < 2 * kTimes; ++i) {
    m_banner->setScale({1.12f, 1.12f, 1});
    tween::scale(m_banner, {1, 1, 1}, kSwing);
    co_await tween::turn(m_banner, {0, 0, i % 2 ? -kTilt : kTilt}, kSwing).ease(Ease::InOutSine);
  }
  tween::turn(m_banner, {}, 0.2f);
  co_await tween::move(m_banner, {kOutside, 0}, 0.5f).ease(Ease::InBack);
  m_banner->setActive(false);
}

}  // namespace BD2
