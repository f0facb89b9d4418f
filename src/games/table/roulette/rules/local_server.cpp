#include "games/table/roulette/rules/local_server.h"

#include "engine/core/number.h"

namespace {

using enum pX07_Protocol::Command;
using namespace roulette_table::offline;

const roulette_table::Numbers kTopWins{3060000, 2520000, 2510000, 93300, 45800, 37100};

}  // namespace

Roulette_LocalSever::Roulette_LocalSever() {
  m_iLocalMoney = kCredit;
  on<pX07_RollReq>(ROU_U2G_ROLL_REQ, {this, [this](const pX07_RollReq& bet) {
    m_iLocalMoney -= bet.m_iTotalBet;
    _Send_BetAck();
  }});
}

void Roulette_LocalSever::join() {
  constexpr int32_t kIdleRounds = 150;
  reply(
      ROU_G2U_JOIN_LOBBY_COMPLETE, int32_t(0),
      pX07_RecvJoin{0, kLast, -1, kHot, kCold, m_uiRoundNo, kRollCount, kTopWins, 0, {kRoom, m_iBetTime, kIdleRounds}});
  after(1, &Roulette_LocalSever::_Send_GameBetting);
}

void Roulette_LocalSever::update(float secs) {
  if (m_next && (m_wait -= secs) <= 0) (this->*m_next)();
}

void Roulette_LocalSever::_Send_BetAck() {
  reply(ROU_G2U_ROLL_ACK, pX07_RollAck{.m_uiRoundNo = m_uiRoundNo});
  m_bSendRoolAck = true;
}

void Roulette_LocalSever::_Send_GameBetting() {
  reply(ROU_G2U_GAME_BETTING, pX07_RecvBetting{{6, 459, 25, 440, 7, 380, 13, 360, 23, 360, 11, 340},
                                               {16, 160, 20, 160, 12, 180, 19, 180, 8, 220, 10, 220},
                                               ++m_uiRoundNo,
                                               {28, 488, 484, 518, 454, 488, 484, 334, 302, 336, 456, 212, 332},
                                               kTopWins});
  m_bSendRoolAck = false;
  after(float(m_iBetTime + 2), &Roulette_LocalSever::_Send_GameStopBetting);
}

void Roulette_LocalSever::_Send_GameStopBetting() {
  reply(ROU_G2U_GAME_PREPARE_DRAWING, m_uiRoundNo);
  after(1, &Roulette_LocalSever::_Send_GameDrawing);
}

void Roulette_LocalSever::_Send_GameDrawing() {
  if (!m_bSendRoolAck) _Send_BetAck();
  eng::Random& chance = eng::Random::global();
  reply(ROU_G2U_GAME_DRAWING,
        pX07_RecvDrawing{{chance.range(0, 37), chance.range(0, 6), chance.range(1000, 3001)}, kFrameNum, m_uiRoundNo});
  after(16, &Roulette_LocalSever::_Send_GameResulting);
}

void Roulette_LocalSever::_Send_GameResulting() {
  m_iLocalMoney += kWin;
  reply(ROU_G2U_GAME_RESULTING, pX07_RecvResulting{.m_iTotalWin = kWin, .m_uiRoundNO = m_uiRoundNo});
  after(12, &Roulette_LocalSever::_Send_GameBetting);
}
