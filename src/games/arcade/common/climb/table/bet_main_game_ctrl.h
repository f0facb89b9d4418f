#pragma once

#include "engine/engine.h"
#include "games/arcade/common/climb/rules/records.h"

class GameLink;
class PX_TopBar;

namespace climb {

class AudioManager;
class BetPanelAllHnd;
class BetPanelRecord;
class BtnBarMgr;
class HistoryAllHnd;
class InfoCtrl;
class MonkeyGameCtrl;
class ShowWin;

// The steps of a round that both Drizzet games take. Each derives its flow, and strings them together in run().
class BetMainGameCtrl : public Component {
 public:
  Ref<GameLink> link;
  Ref<BetPanelRecord> record;
  Ref<BetPanelAllHnd> m_BetPanelAllHnd;
  Ref<BtnBarMgr> m_BtnBarMgr;
  Ref<HistoryAllHnd> m_HistoryAllHnd;
  Ref<ShowWin> m_ShowWin;
  Ref<AudioManager> m_AudioManager;
  Ref<InfoCtrl> m_InfoCtrl;
  Ref<MonkeyGameCtrl> m_MonkeyGameCtrl;
  Ref<PX_TopBar> m_TopBar;
  Ref<Object> m_goBtnBar, m_goBetPanel, m_goClimbUI;
  Ref<Label> m_uilMinBet, m_uilMaxBet;
  FIELDS(link, record, m_BetPanelAllHnd, m_BtnBarMgr, m_HistoryAllHnd, m_ShowWin, m_AudioManager, m_InfoCtrl,
         m_MonkeyGameCtrl, m_TopBar, m_goBtnBar, m_goBetPanel, m_goClimbUI, m_uilMinBet, m_uilMaxBet)

 protected:
  void onStart() override;
  virtual void open() = 0;    // the link
  virtual Routine run() = 0;  // from waiting for the join on
  void beginAnew();           // after a reconnection, or when a round's end was lost
  virtual void ConfirmClick() = 0;

  void _Init(const ThemeInfo&, const std::vector<GameHistory>&, const Numbers& odds);
  void _BetInit(const Numbers& odds);
  // Clouds, the race, and clouds again. `hasResult` is asked once the race is over.
  Routine playRace(Draw, float cloudTime, Callback<bool()> hasResult);
  Routine waitShowWin(Draw, int32_t win, Callback<void()> changeHistory);
  Routine _onWaitMoneyTake(int32_t win);

 private:
  void showBoard(bool);
  void _ShootMoneyAudio();
};

}  // namespace climb
