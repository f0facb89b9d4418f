#pragma once

#include "framework/game/bars/top_bar.h"

// Keeps the reasons for which the top bar's buttons rest apart, so that the end of one does not lift the others.
class Baccarat_TopButtons : public Component {
 public:
  enum Reason : uint8_t {
    RoadsOpen = 1,  // these two lock all buttons
    InfoOpen = 2,
    HasStake = 4,  // takes Home away
    Drawing = 8    // takes Info and the settings away
  };
  Ref<PX_TopBar> m_TopBar;
  Ref<Object> HomeBtn, InfoBtn, Setting;

  void set(Reason reason, bool holds) {
    m_reasons = holds ? m_reasons | reason : m_reasons & ~reason;
    m_TopBar->SetAllBtnsDisable(m_reasons & (RoadsOpen | InfoOpen));
    if (m_reasons & HasStake) m_TopBar->SetHomeBtnDisable(true);
    if (m_reasons & Drawing) m_TopBar->SetInfoBtnDisable(true), m_TopBar->SetSettingDisable(true);
    HomeBtn->setActive(!(m_reasons & HasStake));
    InfoBtn->setActive(!(m_reasons & Drawing));
    Setting->setActive(!(m_reasons & Drawing));
  }
  FIELDS(m_TopBar, HomeBtn, InfoBtn, Setting)

 private:
  int m_reasons = 0;
};
