#include "lobby/cashier/bank/calendar.h"

#include <chrono>

#include "app/text/localization_system.h"
#include "lobby/cashier/bank/cashier_window.h"

REGISTER_COMPONENT(DepositCalendar)

static std::string dateText(int year, int month, int day) {
  return text::format("{0}-{1:D2}-{2:D2}", {year, month, day});
}

void DepositCalendar::reset() {
  const Date today = Clock::local(Clock::unixMs());
  calendar_date_text->text = dateText(today.year, today.month, today.day);
  if (m_year != 0) return;
  m_year = today.year;
  m_month = today.month;
}

void DepositCalendar::Awake_calendar() {
  AudioMgr->Play(Deposit_AudioMgr::Calendar);
  calendar->setActive(!calendar->activeSelf());
  days_setting();
}

void DepositCalendar::leaf(int months) {
  AudioMgr->Play(Deposit_AudioMgr::Month);
  const int count = m_year * 12 + m_month - 1 + months;
  m_year = count / 12;
  m_month = count % 12 + 1;
  days_setting();
}

void DepositCalendar::days_setting() {
  namespace chrono = std::chrono;
  const Date today = Clock::local(Clock::unixMs());
  const bool is_latest_month = m_year == today.year && m_month == today.month;
  calendar_year_month_text->text =
      text::format("{0} {1}", {LocalizationSystem::GetLocalizedValue("id_month_" + std::to_string(m_month)), m_year});
  calendar_right_btn->interactable = !is_latest_month;

  const chrono::year_month shown = chrono::year(m_year) / m_month;
  const auto days = int(unsigned((shown / chrono::last).day()));
  m_firstCell = int(chrono::weekday(chrono::sys_days(shown / 1)).c_encoding());
  for (size_t cell = 0; cell < days_obj.size(); ++cell) {
    const int day = int(cell) - m_firstCell + 1;
    Button& button = *days_obj[cell];
    Label& number = *button.object().children().front()->get<Label>();
    button.object().setActive(day >= 1 && day <= days);
    button.interactable = !is_latest_month || day <= today.day;
    number.text = std::to_string(day);
    number.color.a = button.interactable ? 1 : 0.3f;
  }
}

void DepositCalendar::date_chosen(int32_t cell) {
  AudioMgr->Play(Deposit_AudioMgr::Choice);
  calendar_date_text->text = dateText(m_year, m_month, cell - m_firstCell + 1);
  calendar->setActive(false);
}
