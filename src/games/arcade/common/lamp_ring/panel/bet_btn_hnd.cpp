#include "games/arcade/common/lamp_ring/panel/bet_btn_hnd.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::BetShineEfftHnd)
REGISTER_COMPONENT(lamp_ring::BetBtnHnd)

namespace lamp_ring {
namespace {

constexpr float kFaintShine = 0.1f, kBrightShine = 0.8f;

}  // namespace

void BetShineEfftHnd::clear() {
  tween::killOn(m_sptBg);
  tween::killOn(m_sptFrame);
  m_sptBg->color.a = m_sptFrame->color.a = 0;
}

void BetShineEfftHnd::showBrightBg(bool bShow) {
  clear();
  if (bShow) m_sptBg->color.a = kBrightShine;
}

void BetShineEfftHnd::doShine() {
  m_sptBg->color.a = m_sptFrame->color.a = kFaintShine;
  fadeTo(m_sptBg, kBrightShine, DEF_SHINE_TIME).loops(-1, true);
  fadeTo(m_sptFrame, 1, DEF_SHINE_TIME).loops(-1, true);
}

void BetBtnHnd::onCreate() {
  m_Btn->down.set({this, &BetBtnHnd::onBtnPress});
  m_txtOdds->color = m_oddsColor;
}

void BetBtnHnd::setBet(int64_t credits) {
  m_iBet = credits;
  m_txtBet->text = text::number(inCents(credits));
  m_txtOdds->color = credits ? m_backedOddsColor : m_oddsColor;
}

void BetBtnHnd::setStatus(Status stu) {
  m_Btn->interactable = stu == CAN_CLICK;
  for (const Ref<Widget>& part : m_vecFace) part->tint = stu == LOCK_DARK ? m_darkColor : Color{};
  m_txtBet->color = stu == LOCK_DARK ? m_darkBetColor : m_betColor;
}

void BetBtnHnd::onBtnPress() {
  if (!m_Btn->interactable) return;
  m_shineEfftHnd->showBrightBg(true);
  m_Btn->up.set({this, [this] {
    m_Btn->up.clear();
    stopAll();
    m_shineEfftHnd->showBrightBg(false);
  }});
  m_cbOnBtnPressed();
  if (m_bRepeats) start(repeat());
}

// A finger that slides off the field rests, and begins anew when it comes back.
Routine BetBtnHnd::repeat() {
  constexpr double kFirstWait = 0.4, kWait = 0.1;
  for (double nextTime = Clock::now() + kFirstWait; m_Btn->interactable;) {
    co_await frame();
    if (!m_Btn->held()) {
      nextTime = 0;
    } else if (Clock::now() >= nextTime && m_Btn->interactable) {
      nextTime = Clock::now() + (nextTime == 0 ? kFirstWait : kWait);
      m_cbOnBtnPressed();
    }
  }
}

}  // namespace lamp_ring
