#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "framework/game/round/bet_book.h"

namespace table {

// The buttons of the automatic rebet, from the template table/auto_rebet: one opens a menu of 3, 5, 10 or endless
// rounds, the other shows what is left of them and stops it. The betting state places the bets.
class AutoRebet : public Component {
 public:
  static constexpr int kEndless = 999;

  Ref<Button> m_btnAutoMenu, m_btnAuto;
  Ref<Object> m_AutoSetting, m_AutoTimeInfinity;
  Ref<Label> m_AutoTime;
  Ref<Sound> _TopBarClickOpen;
  Callback<void()> m_autoBtnCallback;  // the player has started or stopped it

  bool isOn() const { return m_btnAutoValue; }
  int GetAutoTimes() const { return m_AutoTimes; }
  void SetAutoRebet(bool bIsToggle, bool blShow);           // blShow: the button that shows can be used
  void UpdateAutoTimes();                                   // a round was bet
  void offerAgain(const betting::BetBook&, int64_t money);  // after the draw, if the same bet can be paid
  void CloseAutoBtn();

  void OpenAutoSetting();
  void CloseAutoSetting() { m_AutoSetting->setActive(false); }
  void setAutoTimes(int rounds);
  void BtnStopAuto();

  FIELDS(m_btnAutoMenu, m_btnAuto, m_AutoSetting, m_AutoTimeInfinity, m_AutoTime, _TopBarClickOpen)
  METHODS(OpenAutoSetting, CloseAutoSetting, setAutoTimes, BtnStopAuto)

 protected:
  void onCreate() override { SetAutoRebet(false, false); }

 private:
  void showTimes();
  bool m_btnAutoValue = false;
  int m_AutoTimes = 0;
};

}  // namespace table
