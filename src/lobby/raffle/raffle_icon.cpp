#include "lobby/raffle/raffle_icon.h"

#include "lobby/news/calm.h"
#include "lobby/raffle/raffle_sounds.h"

REGISTER_COMPONENT(Raffle_Notify)
REGISTER_COMPONENT(Raffle_IconMgr)

using Raffle::sounds;

void Raffle_Notify::ShowNofity(Callback<void()> CB) {
  if (m_ended) return CB();
  m_ended = CB;
  start(slide());
}

Routine Raffle_Notify::slide() {
  constexpr Vec2 kRest{100, -180}, kShown{100 - 750, -180};
  constexpr float DEF_NOTIFY_TIME = 5, kSliding = 0.2f;
  const news::Turn turn;
  sounds().Play(sounds().SE_DrawNotice);
  m_rtfNotifyMove->setAnchored(kRest);
  m_rtfNotifyMove->setActive(true);
  co_await tween::moveAnchored(m_rtfNotifyMove, kShown, kSliding);
  co_await news::stay(DEF_NOTIFY_TIME, 2);
  co_await tween::moveAnchored(m_rtfNotifyMove, kRest, kSliding);
  Hide();
}

void Raffle_Notify::Hide() {
  tween::killOn(m_rtfNotifyMove);
  m_rtfNotifyMove->setActive(false);
  if (const auto ended = std::exchange(m_ended, nullptr)) ended();
  stopAll();
}

void Raffle_IconMgr::SwitchMode(IconMode mode) {
  m_goNormalWord->setActive(mode != CountDown);
  m_goCDTimeRoot->setActive(mode == CountDown);
  m_goNormalWord->get<ColorTween>()->setEnabled(mode != Disabled);
  const float light = mode == Disabled ? 0.5f : 1;
  for (const Ref<Widget>& part : m_tfIconRoot->below<Widget>()) part->tint = {light, light, light, 1};
}

void Raffle_IconMgr::UpdateBarFill(int32_t percent, bool rightNow) {
  tween::killOn(m_imgBar);
  Tween filling = tween::fill(m_imgBar, float(percent) / 100, 0.5f).onDone({this, [=, this] { _CheckFill(percent); }});
  if (rightNow) filling.finish();
}

void Raffle_IconMgr::_CheckFill(int32_t percent) {
  if (percent >= 100) {
    if (!std::exchange(m_bHadFill, true)) sounds().Play(sounds().SE_DrawFull);
  } else if (m_aniFullEffect->enabled()) {
    m_bHadFill = false;
    resetFullEffect();
  }
}

void Raffle_IconMgr::resetFullEffect() {
  m_aniFullEffect->setEnabled(false);
  m_aniFullEffect->show(0);
}

void Raffle_IconMgr::ShowNofity(Raffle_Notify& notice, Callback<void()> CB) {
  m_aniFullEffect->setEnabled(true);
  notice.ShowNofity({this, [this, CB] {
    resetFullEffect();
    if (CB) CB();
  }});
}
