#pragma once

#include "engine/engine.h"

class Deposit_AudioMgr;

// The date of a bank transfer: a field that unfolds a month, in which the days up to today can be chosen.
class DepositCalendar : public Component {
 public:
  void reset();  // the field says today; the month that is shown stays
  const std::string& date() const { return calendar_date_text->text; }  // "2024-05-05"

  void Awake_calendar();
  void Calendar_Left_Btn_Click() { leaf(-1); }
  void Calendar_Right_Btn_Click() { leaf(1); }
  void date_chosen(int32_t cell);

  Ref<Deposit_AudioMgr> AudioMgr;
  Ref<Object> calendar;  // with its mask
  Ref<Button> calendar_right_btn;
  Ref<Label> calendar_year_month_text, calendar_date_text;
  std::vector<Ref<Button>> days_obj;  // six weeks, Sunday first
  FIELDS(AudioMgr, calendar, calendar_right_btn, calendar_year_month_text, calendar_date_text, days_obj)
  METHODS(Awake_calendar, Calendar_Left_Btn_Click, Calendar_Right_Btn_Click, date_chosen)

 private:
  void leaf(int months);
  void days_setting();
  int m_year = 0, m_month = 0;  // that is shown
  int m_firstCell = 0;
};
