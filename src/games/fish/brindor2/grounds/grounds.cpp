#include "games/fish/brindor2/grounds/grounds.h"

#include "games/fish/brindor2/rules/taco_ring.h"

REGISTER_COMPONENT(BD2::BD2_bgTacoCtrl)
REGISTER_COMPONENT(BD2::BD2_bgLanternCtrl)
REGISTER_COMPONENT(BD2::BD2_bgCrabCtrl)
REGISTER_COMPONENT(BD2::BD2_bgCrcdlCtrl)

namespace BD2 {

// --- octopus

void BD2_bgTacoCtrl::PrepareToShow() {
  constexpr float kCatchesUp = 2;
  m_tacoBgState = PREPARE_TO_SHOW;
  const float from = m_tfRotBg->angles().z, way = std::remainder(RingAngle(ScriptTime() + kCatchesUp) - from, 360.f);
  m_twRot = tween::turn(m_tfRotBg, {0, 0, from + way}, kCatchesUp).ease(Ease::Linear);
}

void BD2_bgTacoCtrl::onLate() {
  if (m_tacoBgState == PREPARE_TO_SHOW && !m_twRot.running()) m_tacoBgState = SHOW;
  if (m_tacoBgState == PREPARE) m_tfRotBg->setAngles({0, 0, RingAnnounced(ScriptTime())});
  if (m_tacoBgState == SHOW) m_tfRotBg->setAngles({0, 0, RingAngle(ScriptTime())});
}

// --- lanternfish

void BD2_bgLanternCtrl::Prepare() {
  m_scrolls = false;
  m_twAlphaMask.kill();
  m_Mask->color.a = 0;
  m_tfScrollCntr->setPos({});
  m_vecTfScroll.at(1)->setActive(false);
}

void BD2_bgLanternCtrl::PrepareToShow() {
  Prepare();
  Show();
}

void BD2_bgLanternCtrl::Show() {
  m_vecTfScroll.at(1)->setActive(true);
  m_twAlphaMask = tween::fade(m_Mask, 1, 2);
  m_scrolls = true;
}

void BD2_bgLanternCtrl::Hide() { m_twAlphaMask = tween::fade(m_Mask, 0, 2); }

void BD2_bgLanternCtrl::onLate() {
  constexpr float DEF_PRE_BG_SCROLL_TIME = 50;
  if (!m_scrolls) return;
  const float rounds = std::floor(ScriptTime() / DEF_PRE_BG_SCROLL_TIME);
  const bool isSwapped = int(rounds) % 2 != 0;
  for (size_t i = 0; i < 2; ++i) m_vecTfScroll.at(i)->setScale({(i == 0) == isSwapped ? -1.f : 1.f, 1, 1});
  const float width = m_vecTfScroll.front()->size().x;
  m_tfScrollCntr->setPos({-width * (ScriptTime() / DEF_PRE_BG_SCROLL_TIME - rounds), 0});
}

// --- crab

void BD2_bgCrabCtrl::pulse(Vec3 one, Vec3 other) {
  stopAll();
  start(breathe(one, other));
}

Routine BD2_bgCrabCtrl::breathe(Vec3 one, Vec3 other) {
  constexpr float DEF_TWEEN_SCALE_TIME = 2;
  for (;;)
    for (const Vec3 scale : {one, other})
      co_await tween::scale(m_tfScale, scale, DEF_TWEEN_SCALE_TIME).ease(Ease::Linear);
}

// --- crocodile

void BD2_bgCrcdlCtrl::open(float share) {
  m_Left->setPos({-m_openBy * share, 0});
  m_Right->setPos({m_openBy * share, 0});
  m_Dark->color.a = 1 - share;
}

void BD2_bgCrcdlCtrl::Prepare() {
  cancelInvokes();
  m_isShaking = false;
  m_opening.kill();
  open(0);
}

void BD2_bgCrcdlCtrl::PrepareToShow() {
  constexpr float kOpens = 5;
  Prepare();
  m_isShaking = true;
  m_opening = tween::value(this, 0, 1, kOpens, {this, &BD2_bgCrcdlCtrl::open}).ease(Ease::InQuad);
  invoke({this, &BD2_bgCrcdlCtrl::Show}, kOpens);
}

void BD2_bgCrcdlCtrl::Show() {
  m_isShaking = false;
  m_opening.kill();
  open(1);
}

void BD2_bgCrcdlCtrl::onUpdate() {
  constexpr ShakeProperties kRumble{.frequency = 24, .mangnitude = 14};
  m_tfShakeCntr->setPos(vec3(m_isShaking ? kRumble.OffsetAt(float(Clock::now())) : Vec2{}));
}

}  // namespace BD2
