#include "games/fish/brindor2/grounds/bg_ctrl_mgr.h"

#include <algorithm>

#include "games/fish/brindor2/rules/own_sounds.h"

REGISTER_COMPONENT(BD2::BD2_bgCtrlMgr)
REGISTER_COMPONENT(BD2::BD2_bgCrabCtrl)
REGISTER_COMPONENT(BD2::BD2_ChgStgMgr)
REGISTER_COMPONENT(BD2::BD2_kingWarning)

namespace BD2 {

void BD2_bgCtrlMgr::onUpdate() {
  if (m_shown && !m_rests) m_shown->MapUpdate(Clock::dt(), m_FishSystem->clock().local());
}

void BD2_bgCtrlMgr::release() {
  m_rests = false;
  m_king = ScriptStatusID::Normal;
  if (const Ref<SeaMap> last = std::exchange(m_shown, {})) last->MapRelease();
}

void BD2_bgCtrlMgr::chgBG(int32_t index) {
  release();
  m_sea->setActive(true);
  LoadScene(index);
}

void BD2_bgCtrlMgr::setKingBgPrepare(ScriptStatusID king) {
  const auto info = std::ranges::find(m_vecBgCtrlInfo, king, &BgCtrlInfo::m_kingStatus);
  const bool isAnnounced =
      info != m_vecBgCtrlInfo.end() && info->m_bgCtrl == m_shown && m_king == ScriptStatusID::Normal;
  if (info == m_vecBgCtrlInfo.end() || isAnnounced) return;
  release();
  m_sea->setActive(false);
  m_shown = info->m_bgCtrl;
  m_shown->MapInitialize();
}

void BD2_bgCtrlMgr::setKingBgPrepareToShow(ScriptStatusID king) {
  setKingBgPrepare(king);
  m_king = king;
  if (m_shown) m_shown->MapTransform(false);
}

void BD2_bgCtrlMgr::setKingBgShow(ScriptStatusID king) {
  setKingBgPrepare(king);
  m_king = king;
  if (m_shown) m_shown->MapTransform(true);
}

void BD2_bgCtrlMgr::setKingBgHide() {
  m_rests = m_king != ScriptStatusID::Normal && m_king != ScriptStatusID::Lantern;
  if (m_rests && m_shown) m_shown->stopAll();
}

void BD2_bgCtrlMgr::hearWaves() { m_waves.Play(*m_FishSystem->stage.sound, OwnSfx::WAVES, fish::Channel::BonusLoop); }

// --- the crab's lair

void BD2_bgCrabCtrl::MapInitialize() {
  SeaMap::MapInitialize();
  stopAll();
  start(breathe(m_v3PrepareScaleTo, m_v3PrepareScaleFrom));
}

void BD2_bgCrabCtrl::MapTransform(bool) {
  stopAll();
  start(breathe(m_v3ShowScaleTo, m_v3ShowScaleFrom));
}

Routine BD2_bgCrabCtrl::breathe(Vec3 one, Vec3 other) {
  constexpr float DEF_TWEEN_SCALE_TIME = 2;
  for (;;)
    for (const Vec3 scale : {one, other})
      co_await tween::scale(m_tfScale, scale, DEF_TWEEN_SCALE_TIME).ease(Ease::Linear);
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
  for (const auto& [image, pictures] : {std::pair{m_sprite, &m_kings}, {m_name, &m_names}}) {
    if (index < pictures->size()) image->picture = (*pictures)[index];
    image->nativeSize();
    image->setEnabled(index < pictures->size());
  }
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
    const float by = i == 0 ? kTilt : i % 2 ? -2 * kTilt : 2 * kTilt;
    co_await tween::turn(m_banner, {0, 0, by}, kSwing).relative().ease(Ease::InOutSine);
  }
  tween::turn(m_banner, {0, 0, kTilt}, 0.2f).relative();
  co_await tween::move(m_banner, {kOutside, 0}, 0.5f).ease(Ease::InBack);
  m_banner->setActive(false);
}

}  // namespace BD2
