#include "lobby/minigames/poker/local_server.h"

#include "engine/engine.h"

namespace MGPoker {

static constexpr int32_t kLocalPool = 12'345'678;

static int32_t drawClass() {
  static constexpr struct {
    int32_t below, first, last;
  } kBands[] = {{640, 0, 0}, {840, 1, 3}, {940, 4, 5}, {990, 6, 8}};
  const int32_t drawn = Random::global().range(0, 1000);
  for (const auto& band : kBands)
    if (drawn < band.below) return Random::global().range(band.first, band.last + 1);
  return CARD_TYPE_STRAIGHT_FLUSH_WITH_J;
}

MGPoker_LocalServer::MGPoker_LocalServer() {
  m_iLocalMoney = 1500;
  on<int32_t, int32_t>(MGPOKER_U2G_MAIN_GAME_SPIN_REQ, {this, &MGPoker_LocalServer::spin});
  on<int32_t>(MGPOKER_U2G_MAIN_GAME_SETTLE_REQ, {this, &MGPoker_LocalServer::settle});
  on<int32_t>(MGPOKER_U2G_CHEAT_REQ, [](int32_t key) {  // the next hand is drawn all the same
    log::write(log::Info, text::format("收到CheatKey = {0}", {key}));
  });
}

void MGPoker_LocalServer::join() {
  const MGPoker_ThemeInfo theme{{kLocalPool}, {100, 1000, 10'000}, {kUsualOdds.begin(), kUsualOdds.end()}, {}};
  reply(MGPOKER_G2U_JOIN_LOBBY_COMPLETE, 0,
        JoinComplete{1, 10'000, theme, {GAME_STU_MAINGAME, {50, 11, 0, 43, 35}, 1, 0}});
}

void MGPoker_LocalServer::spin(int32_t counter, int32_t wished) {
  const bool isTaken = wished <= m_iLocalMoney;
  if (isTaken) m_iLocalMoney -= bet = wished;
  const int32_t prize = drawClass();
  const MainSpinAck ack = outcomeOf(handOf(prize), prize, bet, kLocalPool);
  m_iWin = ack.m_iTotalWin;
  reply(MGPOKER_G2U_MAIN_GAME_SPIN_ACK, int32_t(!isTaken), counter, ack);
}

void MGPoker_LocalServer::settle(int32_t counter) {
  m_iLocalMoney += m_iWin;
  reply(MGPOKER_G2U_MAIN_GAME_SETTLE_ACK, 0, counter, GAME_STU_MAINGAME);
}

}  // namespace MGPoker
