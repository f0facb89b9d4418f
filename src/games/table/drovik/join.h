#pragma once

#include "framework/game/round/round_link.h"
#include "games/table/common/rules/card_records.h"
#include "games/table/drovik/rules/protocol.h"

struct Drovik_GameData {
  pX24_ThemeInfo m_ThemeSetting;
  pX24_RecordInfo m_roomRecordInfo;
  std::vector<int32_t> m_vecOdds;
  std::vector<int32_t> m_vecDiceHistory;  // the room's at the join, and each drawing since
  pX24_Drawing drawing;
};

// The game's commands both ways. What comes passes the guard of the order, is stored, and is told to whoever listens.
class Drovik_Join : public betting::RoundLink {
 public:
  Drovik_GameData data;

  void Send_Bet(table::BET_REQ_TYPE, const betting::BetBook&) override;
  void Send_DrawingAck() override { link->send(DrovikProtocol::SICBO_U2G_GAME_DRAWING_ACK, round.m_uiRoundNo); }
  void Send_ResultAck() override { link->send(DrovikProtocol::SICBO_U2G_GAME_RESULTING_ACK, round.m_uiRoundNo); }
  void report(const std::string& trouble) override;  // to the server, too

 private:
  void route() override;

  void Recv_JoinLobbyComplete(const pX24_ThemeInfo&);
  void Recv_JoinRoomAck(const pX24_JoinRoomAck&);
  void Recv_GameBetting(const pX24_GameBetting&);
  void Recv_GameRollDice(const pX24_RollDice&);
  void Recv_Drawing(const pX24_Drawing&);
};
