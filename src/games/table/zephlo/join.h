#pragma once

#include "framework/game/round/round_link.h"
#include "games/table/zephlo/rules/protocol.h"

struct Zephlo_GameData {
  Zephlo_ThemeInfo m_ThemeSetting;
  int32_t m_iRoomID = 0;
  std::vector<int32_t> m_vecOdds, m_vecPlayerBetAmount;  // by area; the second of all players
  std::vector<int32_t> m_vecDiceHistory;                 // the newest first
  Zephlo_DrawingInfo m_DrawingInfo;
};

// The game's commands both ways. What comes passes the guard of the order, is stored, and is told to whoever listens.
class Zephlo_Join : public betting::RoundLink {
 public:
  Zephlo_GameData data;

  void Send_Bet(table::BET_REQ_TYPE, const betting::BetBook&) override;
  void Send_DrawingAck() override { link->send(ZephloProtocol::GAME_DRAWING, round.m_uiRoundNo); }
  void Send_ResultAck() override { link->send(ZephloProtocol::GAME_RESULTING, round.m_uiRoundNo); }
  void Send_CheatKey(int16_t sDiceNum, int16_t sLuckyPos) { link->send(ZephloProtocol::CHEAT, sDiceNum, sLuckyPos); }

 private:
  using Amounts = std::vector<int32_t>;
  void route() override;
  bool showsRound() const override { return true; }

  void Recv_JoinLobbyComplete(const Zephlo_ThemeInfo&, const std::vector<Zephlo_RoomInfo>&);
  void Recv_JoinRoomAck(const Zephlo_JoinRoomAck&);
  void Recv_GameBetting(uint32_t roundNo, int32_t bettingTime, const Zephlo_RecordInfo&);
  void Recv_UpdateBetState(uint32_t, const Amounts& ofAll, int32_t bettors, int32_t timeLeft);
  void Recv_Drawing(uint32_t roundNo, const Zephlo_DrawingInfo&);
  void Recv_Resulting(uint32_t roundNo, int32_t totalWin, const Amounts& wins, const Zephlo_DrawingInfo&);
};
