#pragma once

#include "framework/game/round/round_link.h"
#include "games/table/kordane/rules/game_data.h"

// The game's commands both ways. What comes passes the guard of the order, is stored, and is told to whoever listens.
class Kordane_Join : public betting::RoundLink {
 public:
  Kordane_GameData data;
  Event<> dgRanking;
  Event<const std::vector<Kordane_ChatInfo>&> dgChat;

  static int32_t runningGameID();  // as the lobby has opened it
  void Send_Bet(BET_REQ_TYPE, const betting::BetBook&) override;
  void Send_DrawingAck() override { link->send(table::GAME_DRAWING, round.m_uiRoundNo); }
  void Send_ResultAck() override { link->send(table::GAME_RESULTING, round.m_uiRoundNo); }
  void Send_CheatKey(KordaneProtocol::CheatItem, table::Card dragon, table::Card tiger);
  void Send_Chat(int32_t iChatType, int32_t iChatData) { link->send(KordaneProtocol::CHAT, iChatType, iChatData); }

 private:
  using Amounts = std::vector<int32_t>;
  void route() override;
  bool showsRound() const override { return true; }

  void Recv_JoinLobbyComplete(const table::ThemeInfo&, const std::vector<table::RoomInfo>&);
  void Recv_JoinRoomAck(const Kordane_JoinRoomAck&);
  void Recv_GameBetting(const Kordane_GameBetting&);
  void Recv_UpdateBetState(uint32_t, const Amounts& bets, const Amounts& players, int32_t millisecondsLeft);
  void Recv_Drawing(const Kordane_GameDrawing&);
  void Recv_Resulting(uint32_t roundNo, int32_t totalWin, const Amounts& wins);
};
