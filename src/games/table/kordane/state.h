#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/round/banners.h"
#include "framework/game/round/bet_bar.h"
#include "framework/game/round/count_down.h"
#include "framework/game/round/time_out_chk.h"
#include "games/table/kordane/bet_btn_mgr.h"
#include "games/table/kordane/history_ui_mgr.h"
#include "games/table/kordane/join.h"
#include "games/table/kordane/model_ctrl.h"
#include "games/table/kordane/top_bar_ui_mgr.h"

// What the main game and the states of a round all work with. The scene has one of each.
class Kordane_Table : public Component {
 public:
  Ref<Kordane_Join> join;
  Ref<PX_TopBar> TopBar;
  Ref<Kordane_TopBarUIMgr> topButtons;
  Ref<Kordane_BetBtnMgr> m_betBtnMgr;
  Ref<betting::BetBar> m_betBarMgr;
  Ref<betting::RingCountDown> m_cdHnd;
  Ref<betting::TimeOutChk> TimeOutChk;
  Ref<GameSoundMgr> SndMgr;
  Ref<betting::RoundMessage> message;
  Ref<betting::WaitLabel> waitLabel;
  Ref<Kordane_ModelCtrl> m_ModelCtrl;
  Ref<Kordane_HistoryUIMgr> history;
  FIELDS(join, TopBar, topButtons, m_betBtnMgr, m_betBarMgr, m_cdHnd, TimeOutChk, SndMgr, message, waitLabel,
         m_ModelCtrl, history)

 protected:
  Kordane_GameData& data() const { return join->data; }
  betting::BetBook& book() const { return m_betBtnMgr->book; }
  int32_t money() const;           // the session's, which knows nothing of chips that were not sent yet
  static int32_t runningGameID();  // as the lobby has opened it
};

// One phase of a round. The main game runs one at a time, and goes on to `m_next` when its routine has ended; whatever
// else it has started is stopped then, and so is the watchdog.
class Kordane_State : public Kordane_Table {
 public:
  virtual Routine run() = 0;
  virtual void clear() {}
  virtual void onRecvBetting() {}
  virtual void onRecvBetUpdate() {}
  virtual void onRecvBetAck(bool /*bSucess*/) {}
  KordaneProtocol::EM_GAME_STATE m_next = KordaneProtocol::GAME_STATE_WAIT;

 protected:
  Routine waitFor(Callback<bool()> isThere);  // on at once if it holds, and as long as the watchdog allows
  void joinNewRound();
};

// Until a round can be joined, or watched from where it is.
class Kordane_StateWait : public Kordane_State {
 public:
  Routine run() override;
  void onRecvBetting() override { join->followRound(), m_bRecvBetting = true; }

 private:
  bool m_bRecvBetting = false;
};
