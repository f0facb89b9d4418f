#include "games/arcade/common/lamp_ring/join.h"

// The player is alone at the table: each step comes because he has asked for it, and is taken as it comes.
class JWPSP_Join : public lamp_ring::Join {
 protected:
  void Recv_GameBetting(const lamp_ring::GameBetting& opening) override {
    data.m_RecvBetting = opening;
    data.initNewRound();
  }

  void Recv_StopBetting(uint32_t) override { data.m_bRecvStopBet = true; }

  void Recv_Drawing(lamp_ring::Drawing<lamp_ring::PrizeInfo> drawing) override {
    store(drawing);
    data.m_bRecvStopBet = true;  // if that word was lost
  }

  void Recv_Resulting(uint32_t, const lamp_ring::Wins& wins) override {
    data.m_wins = wins;
    data.m_bRecvResulting = true;
  }

  void Recv_BetAck(uint32_t, lamp_ring::Protocol::EM_BET_RESULT_TYPE result, const lamp_ring::Bet& bet) override {
    if (result != lamp_ring::Protocol::BET_RESULT_SUCCESS) link->stopWaiting();
    takeBetAck(result, bet);
  }

  void send(const GameLink::Command& command, lamp_ring::G2U whatFollows) override {
    link->request(command).answeredBy({whatFollows});
  }
};

REGISTER_COMPONENT(JWPSP_Join)
