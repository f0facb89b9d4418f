/*
 * Answers a join with the line bets, Veltora's odds, a random face and a zero jackpot value. The
 * recovery status stays 0, the main game.
 */
#include "games/slots/veltora/rules/local_server.h"

#include "engine/core/number.h"
#include "games/slots/veltora/rules/listen.h"

void Veltora_LocalServer::join() {
  pX05_RecoverData data{.m_vecMainReelFace = std::vector<int32_t>(slot::kCells)};
  for (int32_t& symbol : data.m_vecMainReelFace) symbol = eng::Random::global().range(1, veltora::kGods + 1);
  reply(Veltora_Protocol::VELTORA_G2U_JOIN_LOBBY_COMPLETE, 0,
        pX05_ThemeSetting{.m_vecLineBet = {1, 2, 5, 10, 20, 50, 100}}, veltora::setting(), data, int32_t(0));
}
