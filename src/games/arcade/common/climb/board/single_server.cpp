#include "games/arcade/common/climb/board/single_server.h"

#include "games/arcade/common/climb/rules/single_protocol.h"

namespace climb {

SingleServer::SingleServer(const fakeServer& fake) : m_fake(fake) {
  on<uint32_t, int32_t, BetInfo>(DRIZZETSP_U2G_BET_REQ, {this, &SingleServer::onBet});
  on<uint32_t>(DRIZZETSP_U2G_SETTLE_REQ, {this, &SingleServer::onSettle});
}

void SingleServer::join() {
  reply(DRIZZETSP_G2U_JOIN_LOBBY_COMPLETE,
        JoinLobbyComplete{1, 0, m_fake.m_ThemeSetting, fakeServer::fakeHistoryData(), m_odds});
}

void SingleServer::onBet(uint32_t roundNo, int32_t total, const BetInfo& bets) {
  m_bets = bets.m_vecBetList;
  m_iLocalMoney -= total;
  m_draw = m_fake.fakeGameResultData();
  reply(DRIZZETSP_G2U_DRAW_ACK, roundNo, m_draw);
}

void SingleServer::onSettle(uint32_t roundNo) {
  const int32_t win = m_draw.winOf(m_bets, m_odds);
  m_iLocalMoney += win;
  const GameHistory round = m_draw.history(roundNo, m_odds);
  m_odds = fakeServer::fakeBetData();
  reply(DRIZZETSP_G2U_SETTLE_ACK, SettleAck{roundNo, m_draw.m_iBonusOdds, win, {}, round, m_odds, roundNo + 1});
}

}  // namespace climb
