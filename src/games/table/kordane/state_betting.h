#pragma once

#include "framework/game/round/banners.h"
#include "framework/game/round/bet_seat.h"
#include "framework/game/round/count_down.h"
#include "framework/game/round/round_game.h"
#include "framework/game/round/saved_bets.h"
#include "games/table/common/panels/auto_rebet.h"
#include "games/table/common/panels/sliding_pages.h"
#include "games/table/kordane/bet_btn_mgr.h"
#include "games/table/kordane/history_ui_mgr.h"
#include "games/table/kordane/model_ctrl.h"

// One betting phase: the panel tilts up, and the dealer clears the table, deals and invites. The player's bets are the
// seat's business; here is what Kordane shows of them.
class Kordane_StateBetting : public betting::TableState {
 public:
  Ref<Kordane_Join> join;
  Ref<Kordane_BetBtnMgr> m_betBtnMgr;
  Ref<Kordane_ModelCtrl> m_ModelCtrl;
  Ref<Kordane_HistoryUIMgr> history;
  Ref<table::SlidingPages> infoPages;
  Ref<table::AutoRebet> autoRebet;
  Ref<betting::BetBar> m_betBarMgr;
  Ref<betting::CountDown> m_cdHnd;
  Ref<betting::RoundMessage> message;
  Ref<betting::BetResultBanner> betResult;
  std::vector<Ref<betting::SaveBetBtn>> m_SaveBtn;

  void setUp();
  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override;
  FIELDS_ON(TableState, join, m_betBtnMgr, m_ModelCtrl, history, infoPages, autoRebet, m_betBarMgr, m_cdHnd, message,
            betResult, m_SaveBtn)

 protected:
  void onStart() override;

 private:
  using Seat = betting::BetSeat;
  void begin();
  Routine invite();
  bool isClosing() const;
  Routine Dealer();
  void onPress(int area);
  void onAnswer(Seat::Answer);

  Seat m_seat{*this};
};
