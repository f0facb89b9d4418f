#include "games/arcade/quorrel_single/join.h"

#include <numeric>

REGISTER_COMPONENT(Quorrel3DSp_Join)

using namespace animal_ring;

void Quorrel3DSp_Join::route() {
  using Self = Quorrel3DSp_Join;
  link->admits = {this, [this](uint8_t type) { return type == m_due; }};
  link->on<int8_t, pX34_ThemeInfo, PreviousRounds, Colors>(QR_G2U_JOIN_LOBBY_COMPLETE,
                                                           {this, &Self::Recv_JoinLobbyComplete});
  link->on<uint8_t, PrizeInfo, int32_t, int32_t>(QR_G2U_BET_ACK, {this, &Self::Recv_BetAck});
  link->on<int8_t, Colors, Odds>(QR_G2U_SETTLE_ACK, {this, &Self::Recv_SettleAck});
  join(3815, "PX_QuorrelSP", {{QR_U2G_BET_REQ, "QR_U2G_BET_REQ"}, {QR_U2G_SETTLE_REQ, "QR_U2G_SETTLE_REQ"}});
}

void Quorrel3DSp_Join::Recv_JoinLobbyComplete(int8_t, const pX34_ThemeInfo& theme, const PreviousRounds& before,
                                              const Colors& colors) {
  m_due = kNothing;
  enterRoom(theme.limits.scaled(1, 10), theme.m_unitBet, 0, before, colors);
}

void Quorrel3DSp_Join::Send_Bet(BET_REQ_TYPE, const betting::BetBook& book) {
  m_due = QR_G2U_BET_ACK;
  m_sent = book.as<int32_t>();
  link->request(QR_U2G_BET_REQ, BetInfo::of(book.bets()), int32_t(book.total()));
}

// Who was refused sees the drawing all the same.
void Quorrel3DSp_Join::Recv_BetAck(uint8_t code, const PrizeInfo& prize, int32_t, int32_t totalWin) {
  m_due = kNothing;
  data.m_prizeInfo = prize;
  data.m_iTotalWin = totalWin;
  takeBetAck(round.m_uiRoundNo, code == BET_RESULT_SUCCESS ? BetAnswer::Taken : BetAnswer::Refused,
             std::accumulate(m_sent.begin(), m_sent.end(), 0), m_sent);
  round.reach(betting::RoundData::Drawn);
}

void Quorrel3DSp_Join::Send_ResultAck() {
  m_due = QR_G2U_SETTLE_ACK;
  link->request(QR_U2G_SETTLE_REQ);
}

void Quorrel3DSp_Join::Recv_SettleAck(int8_t, const Colors& colors, const Odds& odds) {
  m_due = kNothing;
  data.m_preTurnListColor = colors;
  data.odds = odds;
  NewRound();
}
