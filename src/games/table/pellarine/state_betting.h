#pragma once

#include "framework/game/round/banners.h"
#include "framework/game/round/bet_seat.h"
#include "framework/game/round/count_down.h"
#include "framework/game/round/round_game.h"
#include "framework/game/round/saved_bets.h"
#include "games/table/common/panels/auto_rebet.h"
#include "games/table/pellarine/model_ctrl.h"

// One betting phase: the bar comes in, the other seats' bets fly in, and two seconds before the end the table closes.
class Pellarine_StateBetting : public betting::TableState {
 public:
  Ref<Pellarine_Join> join;
  Ref<Pellarine_BetBtnMgr> m_betBtnMgr;
  Ref<Pellarine_ModelCtrl> m_ModelCtrl;
  Ref<Pellarine_AvatarControl> m_Avatar;
  Ref<Pellarine_InfoPageCtrl> infoPages;
  Ref<table::AutoRebet> autoRebet;
  Ref<betting::BetBar> m_betBarMgr;
  Ref<betting::RingCountDown> m_cdHnd;
  Ref<betting::RoundMessage> message;
  Ref<betting::BetResultBanner> betResult;
  std::vector<Ref<betting::SaveBetBtn>> m_SaveBtn;

  void setUp();
  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override;
  FIELDS_ON(TableState, join, m_betBtnMgr, m_ModelCtrl, m_Avatar, infoPages, autoRebet, m_betBarMgr, m_cdHnd, message,
            betResult, m_SaveBtn)

 protected:
  void onStart() override;

 private:
  using Seat = betting::BetSeat;
  void begin();
  Routine invite();
  void onPress(int area);
  void onAnswer(Seat::Answer);
  Routine FlyCoin();

  Seat m_seat{*this};
};
