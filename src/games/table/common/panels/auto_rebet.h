#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "framework/game/round/bet_bar.h"
#include "framework/game/round/bet_seat.h"
#include "framework/game/sound/game_sound_mgr.h"

namespace table {

// The automatic rebet, from the template table/auto_rebet: one button opens a menu of 3, 5, 10 or endless rounds, the
// other shows what is left of them and stops it. Until then it lays the last bets again at its seat, as soon as bets
// are open. A chip laid by hand ends it, and so does an empty table.
class AutoRebet : public Component {
 public:
  static constexpr int kEndless = 999;

  Ref<Button> m_btnAutoMenu, m_btnAuto;
  Ref<Object> m_AutoSetting, m_AutoTimeInfinity;
  Ref<Label> m_AutoTime;
  Ref<Sound> _TopBarClickOpen;
  Ref<betting::BetBar> bar;
  Ref<GameSoundMgr> SndMgr;

  void take(betting::BetSeat&, const betting::BetBook&);
  void begin();  // bets are open

  void SetAutoRebet(bool bIsToggle, bool blShow);           // blShow: the button that shows can be used
  void offerAgain(const betting::BetBook&, int64_t money);  // after the draw, if the same bet can be paid
  void CloseAutoBtn();

  void OpenAutoSetting();
  void CloseAutoSetting() { m_AutoSetting->setActive(false); }
  void setAutoTimes(int rounds);
  void BtnStopAuto();

  FIELDS(m_btnAutoMenu, m_btnAuto, m_AutoSetting, m_AutoTimeInfinity, m_AutoTime, _TopBarClickOpen, bar, SndMgr)
  METHODS(OpenAutoSetting, CloseAutoSetting, setAutoTimes, BtnStopAuto)

 protected:
  void onCreate() override { SetAutoRebet(false, false); }

 private:
  void show(bool isOn, bool canBeUsed);  // and the bar's buttons rest while it is on
  void onSwitched();
  void onAnswer(betting::BetSeat::Answer);
  void showTimes();

  betting::BetSeat* m_seat = nullptr;
  const betting::BetBook* m_book = nullptr;
  bool m_btnAutoValue = false;
  int m_AutoTimes = 0;
};

}  // namespace table
