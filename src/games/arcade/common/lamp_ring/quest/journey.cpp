/*
 * Moves the scene inside the ring: a background whose texture window slides, a hero led through
 * his animations by a table, and a curtain that fades. The end of one animation calls setShow with
 * the next state, so the hero goes on by himself until a state loops or has no record.
 */
#include "games/arcade/common/lamp_ring/quest/journey.h"

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::BackgroundHnd)
REGISTER_COMPONENT(lamp_ring::MonkeyFlyHnd)
REGISTER_COMPONENT(lamp_ring::ChgStageAniHnd)

namespace lamp_ring {
namespace {

constexpr float DEF_FADE_TIME = 0.5f;

}  // namespace

void BackgroundHnd::onUpdate() {
  float& left = m_textureBg->window.x;
  left -= m_fSpeed * Clock::dt();
  // A whole picture further on the view is the same, provided that the texture repeats: -0.01
  // becomes 0.99.
  if (left <= 0) left += 1;
}

void MonkeyFlyHnd::onCreate() {
  m_place = m_aniMonkey->object().pos();
  m_aniMonkey->object().setActive(false);
}

void MonkeyFlyHnd::setShow(FlyStu stu) {
  if (stu == m_fsStu) return;
  if (std::exchange(m_fsStu, stu) == NONE) _showIntoStage();
  const auto info = std::ranges::find(m_vecFlyStuInfo, stu, &FlyStuInfo::m_fsStu);
  // A state that the table lacks hides him and counts as NONE, so the next one makes him fly in
  // again.
  if (info == m_vecFlyStuInfo.end()) {
    m_fsStu = NONE;
    return m_aniMonkey->object().setActive(false);
  }
  const FlyStu next = info->m_fsNextStu;
  m_aniMonkey->play(0, info->m_szName, next == stu).done.set({this, [this, next] { setShow(next); }});
  m_shadow->setActive(info->m_bShadow);
}

// For a looping state this waits until another call changes the state.
Routine MonkeyFlyHnd::play(FlyStu stu) {
  setShow(stu);
  while (m_fsStu == stu) co_await frame();
}

void MonkeyFlyHnd::_showIntoStage() {
  constexpr float DEF_START_X = 380, DEF_INTO_TIME = 2;
  Object& monkey = m_aniMonkey->object();
  tween::killOn(monkey);
  monkey.setActive(true);
  monkey.setPos({DEF_START_X, m_place.y});
  tween::move(monkey, m_place, DEF_INTO_TIME);
  m_aniMonkey->clear();
  m_aniMonkey->color.a = 0;
  fadeTo(m_aniMonkey, 1, DEF_FADE_TIME);
}

void ChgStageAniHnd::fadeIn() {
  m_Ani->alpha = 0;
  m_Ani->object().setActive(true);
  fadeTo(m_Ani, 1, DEF_FADE_TIME);
}

void ChgStageAniHnd::fadeOut() {
  fadeTo(m_Ani, 0, DEF_FADE_TIME).onDone({this, [this] { m_Ani->object().setActive(false); }});
}

}  // namespace lamp_ring
