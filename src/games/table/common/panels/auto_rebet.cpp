#include "games/table/common/panels/auto_rebet.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(table::AutoRebet)

namespace table {

using betting::BetSeat;

void AutoRebet::take(BetSeat& seat, const betting::BetBook& book) {
  m_seat = &seat, m_book = &book;
  seat.stepped.add({this, [this](BetSeat::Step step) {
    const bool hasBets = m_book->total() > 0;
    show(m_btnAutoValue && hasBets && step > BetSeat::Step::ChipsBack, hasBets || m_book->canRebet(m_seat->money()));
  }});
  seat.answered.add({this, &AutoRebet::onAnswer});
}

void AutoRebet::begin() {
  const bool canRebet = m_book->canRebet(m_seat->money());
  show(canRebet && m_btnAutoValue && m_AutoTimes > 0, canRebet || m_book->total() > 0);
  if (m_btnAutoValue) m_seat->act(BetSeat::Step::Rebet);
}

void AutoRebet::onSwitched() {
  if (!m_seat || m_seat->isClosed()) return;
  SndMgr->Play("_undo");
  if (m_btnAutoValue && m_book->total() == 0 && m_book->canRebet(m_seat->money())) m_seat->act(BetSeat::Step::Rebet);
  bar->setAutoStatus(m_btnAutoValue);
}

void AutoRebet::onAnswer(BetSeat::Answer answer) {
  if (answer == BetSeat::Answer::Taken && m_btnAutoValue && m_AutoTimes > 0 && m_AutoTimes != kEndless) --m_AutoTimes;
  showTimes();
  if (answer >= BetSeat::Answer::Refused || m_AutoTimes == 0) show(false, true);
  CloseAutoBtn();
}

void AutoRebet::show(bool isOn, bool canBeUsed) {
  SetAutoRebet(isOn, canBeUsed);
  bar->setAutoStatus(isOn);
}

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
  onSwitched();
}

void AutoRebet::BtnStopAuto() {
  SetAutoRebet(false, true);
  onSwitched();
}

void AutoRebet::showTimes() {
  m_AutoTime->text = text::number(m_AutoTimes);
  m_AutoTime->object().setActive(m_AutoTimes != kEndless);
  m_AutoTimeInfinity->setActive(m_AutoTimes == kEndless);
}

}  // namespace table
