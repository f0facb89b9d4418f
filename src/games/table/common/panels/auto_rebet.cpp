#include "games/table/common/panels/auto_rebet.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(table::AutoRebet)

namespace table {

void AutoRebet::SetAutoRebet(bool bIsToggle, bool blShow) {
  m_btnAutoValue = bIsToggle;
  m_btnAuto->object().setActive(bIsToggle);
  m_btnAutoMenu->object().setActive(!bIsToggle);
  m_btnAuto->interactable = m_btnAutoMenu->interactable = blShow;
}

void AutoRebet::offerAgain(const betting::BetBook& book, int64_t money) {
  const int64_t stake = book.total();
  if (stake > 0 && stake <= money && book.limits.gate(money) == betting::Refusal::None)
    m_btnAuto->interactable = m_btnAutoMenu->interactable = true;
}

void AutoRebet::CloseAutoBtn() {
  m_btnAuto->interactable = m_btnAutoMenu->interactable = false;
  CloseAutoSetting();
}

void AutoRebet::OpenAutoSetting() {
  plexaslib::SoundManager::Instance().PlaySound(_TopBarClickOpen);
  m_AutoSetting->setActive(true);
}

void AutoRebet::setAutoTimes(int rounds) {
  m_AutoTimes = rounds;
  showTimes();
  SetAutoRebet(true, true);
  CloseAutoSetting();
  if (m_autoBtnCallback) m_autoBtnCallback();
}

void AutoRebet::BtnStopAuto() {
  SetAutoRebet(false, true);
  if (m_autoBtnCallback) m_autoBtnCallback();
}

void AutoRebet::UpdateAutoTimes() {
  if (m_AutoTimes > 0 && m_AutoTimes != kEndless) --m_AutoTimes;
  showTimes();
}

void AutoRebet::showTimes() {
  m_AutoTime->text = text::number(m_AutoTimes);
  m_AutoTime->object().setActive(m_AutoTimes != kEndless);
  m_AutoTimeInfinity->setActive(m_AutoTimes == kEndless);
}

}  // namespace table
