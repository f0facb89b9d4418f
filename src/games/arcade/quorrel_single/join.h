#pragma once

#include "games/arcade/common/animal_ring/table/join.h"

// The commands of Quorrel for one player: each answer comes because he has asked for it, and brings all that is new.
class Quorrel3DSp_Join : public animal_ring::Join {
 public:
  void Send_Bet(BET_REQ_TYPE, const betting::BetBook&) override;
  void Send_ResultAck() override;
  void Send_Cheat(int32_t cheatKey) override { link->send(animal_ring::QR_U2G_CHEAT_REQ, int16_t(cheatKey)); }

 private:
  void route() override;
  void Recv_JoinLobbyComplete(int8_t, const animal_ring::pX34_ThemeInfo&, const animal_ring::PreviousRounds&,
                              const animal_ring::Colors&);
  void Recv_BetAck(uint8_t result, const animal_ring::PrizeInfo&, int32_t bonusTotalOdds, int32_t totalWin);
  void Recv_SettleAck(int8_t, const animal_ring::Colors&, const animal_ring::Odds&);

  static constexpr int kNothing = -1;
  int m_due = animal_ring::QR_G2U_JOIN_LOBBY_COMPLETE;  // the one command that is let through
  std::vector<int32_t> m_sent;                          // the bets
};
