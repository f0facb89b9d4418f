/*
 * Keeps the energy button in step with the lottery's data and runs the page that offers the
 * energy. Taking it, from the button or from the page, first starts folding the panel away and
 * then sends the request. When the fold ends, onFolded() closes the window and puts each moved or
 * scaled part back for the next opening.
 */
#include "lobby/lottery/first/th_activity.h"

#include "lobby/lottery/first/th_control.h"
#include "lobby/lottery/first/th_panel.h"

REGISTER_COMPONENT(THActivityBtnControl)

void THActivityBtnControl::onUpdate() {
  const THLottery_LotteryInfo* main = THLottery_Data::Instance().info(true);
  if (!main) return;
  const bool waits = main->m_ucAlreadGet == 0;
  // The button's own state serves as the memory of what was shown last, so the icon and its light
  // are touched just when the value changes.
  if (waits == m_MainActivityEnergyBtn->interactable) return;
  m_MainActivityEnergyBtn->interactable = m_EnergyPageIcon->interactable = waits;
  m_EnergyPageIcon->object().get<ScaleTween>()->setEnabled(waits);
  m_EnergyBtnIconLgt->setActive(waits);
}

void THActivityBtnControl::_OpenDailyEnergyPage() {
  for (const Ref<Object>& part : {m_GetActivityAwardPage, m_GetActivityAwardPageMask, m_EnergyBigIcon})
    part->setActive(true);
  tween::scale(m_GetActivityAwardPage, kUnfolded, 0.3f);
}

void THActivityBtnControl::_CloseDailyEnergyPage() {
  for (const Ref<Object>& part : {m_GetActivityAwardPage, m_GetActivityAwardPageMask, m_EnergyBigIcon})
    part->setActive(false);
}

void THActivityBtnControl::OnClickEnergyPageBtn() {
  m_UIChangeScript->AudioMgr->Play(LotteryAudioMgr::openrules);
  _Seq_Complete();
  THLottery_Control::Instance().SendActivityInfoReq();
}

void THActivityBtnControl::OnClickGetActivityBtn() {
  m_EnergyBigIcon->setActive(true);
  _Seq_Complete();
  m_UIChangeScript->OnCliekGetActivityBtn();
}

void THActivityBtnControl::OnClickGetActivityLaterBtn() {
  LotteryAudioMgr::click();
  // The page is folded but stays active; opening it scales it up again.
  tween::scale(m_GetActivityAwardPage, kFoldedAway, 0.3f);
  m_GetActivityAwardPageMask->setActive(false);
}

void THActivityBtnControl::_Seq_Complete() {
  m_MainActivityTakeBtn->interactable = m_MainActivityLaterBtn->interactable = false;
  m_GetActivityAwardPageMask->setActive(false);
  // Moved out of the panel, so that the icon does not shrink with it.
  m_EnergyBigIcon->setParent(m_UILotteryMainPanel->parent(), Keep::Local);
  // A scale tween still running there would work against the new one.
  tween::killOn(m_UILotteryMainPanel);
  tween::scale(m_UILotteryMainPanel, kFoldedAway, 0.25f).onDone({this, &THActivityBtnControl::onFolded});
}

// Also when the window has been closed meanwhile, which would have ended a routine.
void THActivityBtnControl::onFolded() {
  m_UIChangeScript->CloseLotteryUI();
  m_GetActivityAwardPage->setScale(kFoldedAway);
  // The panel gets its full size back here, or the next opening would show it folded.
  m_UILotteryMainPanel->setScale(kUnfolded);
  m_EnergyBigIcon->setParent(m_GetActivityAwardPage, Keep::Local);
  m_EnergyBigIcon->setPos(m_EnergyBigIconBg_Trans->pos());
  m_MainActivityTakeBtn->interactable = m_MainActivityLaterBtn->interactable = true;
  _CloseDailyEnergyPage();
}
