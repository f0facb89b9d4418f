#pragma once

#include "framework/game/round/round_link.h"
#include "games/arcade/drizzet/rules/protocol.h"

// Drizzet's commands both ways, with what the server has said last.
class Drizzet_Receive : public betting::RoundLink {
 public:
  std::unique_ptr<LocalServer> m_local;  // until it opens
  DzThemeInfo m_ThemeSetting;
  int32_t m_iWaitTime = 0, m_iNumOfPlayer = 0;
  climb::Numbers m_vecOddsTable;
  std::vector<DzGameHistory> m_vecHistoryData;  // the newest first
  bool m_hasNewHistory = false;                 // by the round's opening
  climb::Draw draw;
  DzBetInfo m_multiBetInfo;  // of the whole room

  void Send_Bet(BET_REQ_TYPE, const betting::BetBook&) override;
  void Send_DrawingAck() override { link->send(DrizzetProtocol::DRIZZET_U2G_GAME_DRAWING_ACK, round.m_uiRoundNo); }
  void Send_ResultAck() override { link->send(DrizzetProtocol::DRIZZET_U2G_GAME_RESULTING_ACK, round.m_uiRoundNo); }
  void Send_CheatReq(int32_t cheatKey) { link->send(DrizzetProtocol::DRIZZET_U2G_CHEAT_REQ, cheatKey); }
  void Send_ClientMessage(std::string sMessage);

 private:
  void route() override;
  void Recv_JoinLobbyComplete(int32_t result, const DzThemeInfo&);
  void Recv_JoinRoomAck(Va2::Common::Command&);
  void Recv_GameBetting(const DzGameBetting&);
  void take(const DzGameBetting&);
  void Recv_GameStopBetting(uint32_t roundNo);
  void Recv_GameDrawing(uint32_t roundNo, const climb::Draw&);
  void Recv_GameResulting(const DzGameResulting&);
  void Recv_UpdateBetState(uint32_t roundNo, const DzBetInfo&, int32_t bettingTime);
  void Recv_BetAck(const DzBetAck&);
};
