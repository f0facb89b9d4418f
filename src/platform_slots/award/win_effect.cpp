/*
 * Plays one spawned win effect and reports its end through StopEffect, which a finished count, a
 * short wait or the platform's text event can bring about. The running wait is kept in
 * m_WinEffectCoroutine, so whichever end comes first cancels it. Subscriptions and delayed calls
 * are dropped on disable, and WinEffectCtrl sets its starting state again on enable.
 */
#include "platform_slots/award/win_effect.h"

#include "engine/motion/players.h"
#include "platform_slots/core/slot_base_func.h"
#include "platform_slots/tools/number_animation.h"

REGISTER_COMPONENT(QEB_GAME_EX::WinEffectBase)
REGISTER_COMPONENT(QEB_GAME_EX::WinEffectCtrl)

namespace QEB_GAME_EX {

void WinEffectBase::onDisable() {
  m_heard.clear();
  cancelInvokes();
}

Routine WinEffectBase::stopAfter(Wait wait) {
  co_await std::move(wait);
  // The handle is let go first, since StopEffect stops what it holds, and that would be this very
  // routine.
  m_WinEffectCoroutine = {};
  StopEffect();
}

void WinEffectBase::ShowWinLabel(double win, float secs) {
  // Without a label no wait is started, so the end has to come from elsewhere, such as the text
  // event.
  if (!m_WinLabel) return;
  m_WinLabel->SetCurrentNumberNow(0);
  m_WinLabel->totalAnimationTime = secs;
  m_WinLabel->SetTargetNumberAnimation(win, true);
  m_WinEffectCoroutine = start(stopAfter(until([label = m_WinLabel] { return label->IsFinishAnim(); })));
}

void WinEffectBase::stopSoon(const Show& show) {
  m_WinEffectCoroutine.stop();
  m_WinEffectCoroutine = start(stopAfter(seconds(show.isSpecialMode ? show.labelTime : 0.001)));
}

// Only the label jumps to its target; StopEffect is left to the wait that watches the label.
void WinEffectBase::ForceSkipEffect() {
  if (m_WinLabel) m_WinLabel->SetNumberNow(m_WinLabel->GetTargetNumber());
}

void WinEffectBase::StopEffect() {
  m_WinEffectCoroutine.stop();
  m_heard.remove(gdk().Event_AssignWinEffectTextFinish);
  invoke({this, &WinEffectBase::CustomPrepareDisableShow}, m_WaitForDelayStop);
  if (Event_WinNumberAnimFinish) Event_WinNumberAnimFinish(*this);
}

void WinEffectCtrl::onEnable() {
  m_heard.add(gdk().Event_AssignWinEffectText, {this, [this](double win) {
    if (m_WinAssignText) m_WinAssignText->text = text::number(win, "N0");
  }});
  for (const Ref<Object>& title : m_GarbageTitle_CVUI) title->setActive(false);
  if (m_DelayToShowObj.m_RootObj) m_DelayToShowObj.m_RootObj->setActive(false);
}

void WinEffectCtrl::PlayEffect(const Show& show) {
  constexpr float kUnitsOfASize = 160;  // a start size of 0.4 is a coin's own
  // This comes before the check of the grade, so the late object appears for a show of any type.
  if (const Ref<Object> late = m_DelayToShowObj.m_RootObj)
    invoke([late] { late->setActive(true); }, m_DelayToShowObj.m_fDelay);
  if (!isSmall(show.type) && !isLarge(show.type)) return;
  isLarge(show.type) ? ShowWinLabel(show.win, show.labelTime) : stopSoon(show);
  if (isSmall(show.type) && show.type != WinType::NormalWin && !m_GarbageTitle_CVUI.empty())
    m_GarbageTitle_CVUI[size_t(Random::global().range(0, int32_t(m_GarbageTitle_CVUI.size())))]->setActive(true);
  stopWithAssignedText();
  if (!m_CoinParticleRender) return;
  const CoinParticleSettingData& coins = CustomSettingData::s_CoinParticleSettingData;
  if (coins.m_Mat) m_CoinParticleRender->material = coins.m_Mat;
  // A start size of 0.4 gives 0.4 * 160 = 64 units.
  m_CoinParticleRender->size = coins.m_fStartSizeMax * kUnitsOfASize;
}

}  // namespace QEB_GAME_EX
