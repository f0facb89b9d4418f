#include "games/slots/common/fever/rules/local_server.h"

#include "engine/core/number.h"

using enum FeverProtocol::Command;

FeverLocalServer::FeverLocalServer(pX01_GameSetting setting) : m_setting(std::move(setting)) {
  on<>(U2G_SPIN_REQ, {this, [this] {
    reply(G2U_SPIN_ACK, 0,
          pX01_SpinAck{.m_mainReelFace = {1, 2, 3, 4, 5, 6, 7, 9, 9, 1, 9, 3, 4, 9, 6},
                       .m_winLines = {{0, 10, {0, 0, 1, 1, 1}}}});
  }});
  on<>(U2G_SPIN_SETTLE_REQ,
       {this, [this] { reply(G2U_SPIN_SETTLE_ACK, 0, int32_t(FeverProtocol::GAME_STU_MAINGAME)); }});
}

void FeverLocalServer::join() {
  constexpr int32_t kLastPlainSymbol = 8;
  pX01_RecoverData data{.m_mainReelFace = std::vector<int32_t>(slot::kCells)};
  for (int32_t& symbol : data.m_mainReelFace) symbol = eng::Random::global().range(1, kLastPlainSymbol + 1);
  reply(G2U_JOIN_LOBBY_COMPLETE, 0, pX01_ThemeSetting{.m_vecLineBetRange = {1, 2, 5, 10, 20, 50, 100}}, m_setting, data,
        int32_t(0));
}
