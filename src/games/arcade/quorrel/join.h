#pragma once

#include "games/arcade/common/animal_ring/table/join.h"

// The commands of Quorrel in a room, both ways.
class Quorrel3D_Join : public animal_ring::Join {
 public:
  int32_t m_iBetTime = 0;  // of a round, in seconds
  animal_ring::HistoryItem m_lastHisoryItem;

  void Send_Bet(BET_REQ_TYPE, const betting::BetBook& book) override { sendBet(book.bets()); }
  void Send_DrawingAck() override { link->send(animal_ring::ANIMAL_U2G_GAME_DRAWING_ACK, shownRound()); }
  void Send_ResultAck() override { link->send(animal_ring::ANIMAL_U2G_GAME_RESULTING_ACK, shownRound()); }
  void Send_Cheat(int32_t cheatKey) override { link->send(animal_ring::ANIMAL_U2G_CHEAT_REQ, int8_t(cheatKey)); }
  void report(const std::string& trouble) override;

 private:
  void route() override;
  void Recv_JoinLobbyComplete(const animal_ring::pX08_ThemeInfo&);
  void Recv_JoinRoomAck(uint32_t roundNo, uint32_t roomID, uint32_t machineID, const animal_ring::PreviousRounds&);
  void Recv_GameBetting(const animal_ring::pX08_GameBetting&);
  void Recv_Drawing(uint32_t roundNo, const animal_ring::PrizeInfo&, int8_t bonusTotalOdds);
  void Recv_Resulting(uint32_t roundNo, int32_t totalWin);
  void Recv_BetAck(uint32_t roundNo, uint8_t result, const animal_ring::BetInfo&, int32_t total, int8_t betState);
  void sendBet(const std::vector<int64_t>&);

  animal_ring::pX08_ThemeInfo m_ThemeSettingAck;
};
