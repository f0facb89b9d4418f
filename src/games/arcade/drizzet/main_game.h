#pragma once

#include "framework/game/round/round_link.h"
#include "framework/game/round/time_out_chk.h"
#include "games/arcade/common/climb/rules/fake_server.h"
#include "games/arcade/common/climb/table/bet_main_game_ctrl.h"
#include "games/arcade/drizzet/rules/protocol.h"

class CheatKeys;
class Drizzet_BetCountDown;
class Drizzet_HintCtrl;
class Drizzet_Receive;

// Drizzet's rounds, by the server's clock: betting, the race, the win. Every wait for the server has its time-out.
class Drizzet_BetMainGameCtrl : public climb::BetMainGameCtrl {
 public:
  using enum betting::RoundLink::EM_GAME_STATE;

  Ref<Drizzet_Receive> m_Receive;
  Ref<Drizzet_BetCountDown> m_BetCountDown;
  Ref<Drizzet_HintCtrl> m_HintCtrl;
  Ref<betting::TimeOutChk> m_TimeOutCheck;
  Ref<CheatKeys> m_CheatKey;
  Ref<Label> m_uilPlayerNum;
  climb::fakeServer m_fakeServer;
  float DEF_DELAY_WAIT_NEXT = 120, DEF_DELAY_WAIT_BETTING = 45, DEF_DELAY_WAIT_STOP_BETTING = 60,
        DEF_DELAY_WAIT_DRAWING = 30, DEF_DELAY_WAIT_RESULTING = 30;

  FIELDS_ON(BetMainGameCtrl, m_Receive, m_BetCountDown, m_HintCtrl, m_TimeOutCheck, m_CheatKey, m_uilPlayerNum,
            m_fakeServer, DEF_DELAY_WAIT_NEXT, DEF_DELAY_WAIT_BETTING, DEF_DELAY_WAIT_STOP_BETTING,
            DEF_DELAY_WAIT_DRAWING, DEF_DELAY_WAIT_RESULTING)

 protected:
  void open() override;
  Routine run() override;
  void ConfirmClick() override;

 private:
  betting::RoundData& round() const;
  void _WaitForNextGame(bool hasSkipped);
  Routine waitForBetting();
  void _BetStart();
  Routine inviteBets();
  Routine _BetWait();
  Routine _BetExit();
  Routine _ShowIntoClimb();
  Routine _ShowYouWin();
  void sendFinalBet();
  void report(bet_result::Tables::BET_REQ_TYPE);
  void keepHeld();
  void showHeld();
  void showRoomBets();
  void guard(float secs, std::string_view state, double dueAfter = Patience::kNever);

  bool m_hasRoom = false;
  bool m_bIsSendBetReq = false;     // the final bet has gone
  bool m_bChangeAtShowWin = false;  // the history gets its rounds as they are won
};
