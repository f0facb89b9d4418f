#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/common/trucks/rules/runs.h"

namespace trucks {

std::vector<uint8_t> LocalResult();  // each cell by chance
SpinWins localWins(const std::vector<uint8_t>& face, const Game&);

// Play without a session: random faces, and the lines that win on them. Join and Spin are a game's records.
template <class Join, class Spin>
class LocalServer : public ::LocalServer {
 public:
  explicit LocalServer(const Game& game) : m_game(game) {
    m_iLocalMoney = 123456789;
    if constexpr (isCounted) {
      on<uint16_t, int32_t>(U2G_MAINGAME_SPIN_REQ, {this, [this](uint16_t, int32_t counter) {
        reply(G2U_MAINGAME_SPIN_ACK, int16_t(0), localSpin(), counter);
      }});
      on<int32_t>(U2G_MAINGAME_SETTLE_REQ,
                  {this, [this](int32_t counter) { reply(G2U_MAINGAME_SETTLE_ACK, int16_t(0), counter); }});
    } else {
      on<uint16_t>(U2G_MAINGAME_SPIN_REQ,
                   {this, [this](uint16_t) { reply(G2U_MAINGAME_SPIN_ACK, int16_t(0), localSpin()); }});
      on<>(U2G_MAINGAME_SETTLE_REQ, {this, [this] { reply(G2U_MAINGAME_SETTLE_ACK, int16_t(0)); }});
    }
  }

  void join() override {
    Join join;
    join.m_last.m_vecMainReelFace = LocalResult();
    join.m_themeSetting.m_vecBetLevel = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50};
    join.m_jackpot.m_vecPJPLevel.resize(2);
    if constexpr (isCounted) join.m_count = {1, 10000};
    reply(G2U_JOIN_LOBBY_COMPLETE, int16_t(0), join);
  }

 private:
  static constexpr bool isCounted = requires(Join join) { join.m_count; };

  Spin localSpin() {
    Spin spin;
    spin.m_vecFirstReelFace = spin.m_vecMainReelFace = LocalResult();
    spin.m_wins = localWins(spin.m_vecMainReelFace, m_game);
    m_iLocalWin = int32_t(spin.m_wins.m_uiWin);
    return spin;
  }

  const Game& m_game;
};

}  // namespace trucks
