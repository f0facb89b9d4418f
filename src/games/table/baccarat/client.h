#pragma once

#include "framework/game/client/game_link.h"
#include "framework/game/round/round_guard.h"
#include "framework/game/round/time_out_chk.h"
#include "games/table/baccarat/rules/game_data.h"

// The game's commands both ways. What comes is stored in `data`, and told if it belongs to the round that the table
// follows. None for too long ends the game.
class Baccarat_Client : public Component, public betting::RoundGuard {
 public:
  Ref<GameLink> link;
  Ref<betting::TimeOutChk> m_TimeOutCheck;
  float DEF_DELAY_WAIT_NEXT = 130, DEF_DELAY_WAIT_STOP_BETTING = 90;
  float DEF_DELAY_WAIT_DRAWING = 60, DEF_DELAY_WAIT_RESULTING = 60;
  Baccarat_GameData data;

  Event<> cbJoinRoom, cbGameBetting, cbGameStopBetting, cbGameDrawing, cbGameResulting, cbBetUpdate;
  Event<const Baccarat_Bet&, bool /*accepted*/> cbBetAck;  // of a final bet
  Event<> cbRoundLost;                                     // its draw or result never came, and the next one opens

  void open();
  int32_t _getUsrMoney() const;  // in the top bar's unit; it knows nothing of chips that were not sent yet
  int32_t toCents(int64_t credits) const;
  int64_t credits() const;
  bool hasBet() const { return blConfirmFlag; }  // that the server has accepted in this round
  void followRound();                            // the one that has opened last
  void roundIsOver() { m_isInRound = false; }

  // In place of the wait that is armed.
  void StartCD(float delayTime, std::string_view state, double dueAfter = Patience::kNever);
  void StopCD() { m_TimeOutCheck->Stop(); }

  void Send_BetReq(const std::vector<int32_t>& bets, table::BET_REQ_TYPE);
  void Send_GameDrawingAck() { link->send(table::GAME_DRAWING, data.m_uiRoundNoForChk); }
  void Send_GameResultingAck() { link->send(table::GAME_RESULTING, data.m_uiRoundNoForChk); }
  void Send_CheatReq(Baccarat_Protocol::CheatItem, const std::vector<int32_t>& vecBanker,
                     const std::vector<int32_t>& vecPlayer);

  static std::string roomErrorText(int32_t result);
  static std::string localTime();
  FIELDS(link, m_TimeOutCheck, DEF_DELAY_WAIT_NEXT, DEF_DELAY_WAIT_STOP_BETTING, DEF_DELAY_WAIT_DRAWING,
         DEF_DELAY_WAIT_RESULTING)

 private:
  Standing standing() const override {
    return {data.m_uiRoundNoForChk, m_isInRound ? "in round" : "waiting", m_isInRound};
  }
  void report(const std::string& trouble) override { log::write(log::Warning, trouble); }
  void breakOff() override { cbRoundLost(); }
  void onLobby(const table::ThemeInfo&, const std::vector<table::RoomInfo>&);
  void onRoom(GameLink::Command&);
  void onBetting(const Baccarat_GameBetting&);
  void onStopBetting(uint32_t roundNo);
  void onDrawing(const Baccarat_GameDrawing&);
  void onResult(uint32_t roundNo, int32_t totalWin, const std::vector<int32_t>& wins);
  void onBetState(uint32_t roundNo, const std::vector<int32_t>& totals, const std::vector<int32_t>& players,
                  int32_t time);
  void onBetAck(const Baccarat_Bet&, int32_t result, int32_t type);
  void Send_ClientMessage(std::string_view);

  bool m_isInRound = false, blConfirmFlag = false;
};
