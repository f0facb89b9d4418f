#include "games/slots/obrenth/rules/local_server.h"

#include "games/slots/obrenth/rules/records.h"

void Obrenth_LocalServer::join() {
  const std::vector<int32_t> face{3, 9, 1, 7, 2, 8, 4, 10, 6, 8, 5, 2, 1, 9, 7};
  reply(Obrenth_Protocol::G2U_JOIN_LOBBY_COMPLETE, 0, slot::ThemeInfo{.m_vecLineBet = {1, 2, 5, 10}},
        pX12_GameSetting{}, pX12_RecoverData{.m_mainReelFace = face}, 0, Slot_ReelInfo{});
}
