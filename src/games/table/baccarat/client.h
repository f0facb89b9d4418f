#pragma once

#include "framework/game/round/round_link.h"
#include "games/table/baccarat/rules/game_data.h"

// The game's commands both ways. What comes passes the guard of the order, is stored, and is told to whoever listens.
class Baccarat_Client : public betting::RoundLink {
 public:
  Baccarat_GameData data;
  Event<> cbGameDrawing, cbGameResulting;

  bool hasBet() const { return round.m_iTotalBet > 0; }  // that the server has accepted in this round

  void Send_Bet(BET_REQ_TYPE, const betting::BetBook&) override;
  void Send_DrawingAck() override { link->send(table::GAME_DRAWING, shownRound()); }
  void Send_ResultAck() override { link->send(table::GAME_RESULTING, shownRound()); }
  void Send_CheatReq(Baccarat_Protocol::CheatItem, const std::vector<int32_t>& vecBanker,
                     const std::vector<int32_t>& vecPlayer);
  void tellServer(const std::string& message);

  static std::string localTime();

 private:
  using Amounts = std::vector<int32_t>;
  void route() override;
  void onLobby(const table::ThemeInfo&, const std::vector<table::RoomInfo>&);
  void onRoom(GameLink::Command&);
  void onBetting(const Baccarat_GameBetting&);
  void onDrawing(const Baccarat_GameDrawing&);
  void onResult(uint32_t roundNo, int32_t totalWin, const Amounts& wins);
  void onBetState(uint32_t roundNo, const Amounts& totals, const Amounts& players, int32_t time);
  void onBetAck(const Baccarat_Bet&, int32_t result, int32_t type);

  bool m_hasClosed = false;  // the final bet has gone
};
