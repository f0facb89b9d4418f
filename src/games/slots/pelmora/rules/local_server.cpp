#include "games/slots/pelmora/rules/local_server.h"

#include "games/slots/pelmora/rules/records.h"

void Pelmora_LocalServer::join() {
  constexpr int32_t kWheelJackpot = 11;
  const std::vector<uint8_t> face{1, 7, 3, 9, 2, 10, 4, 8, 1, 6, 5, 9, 2, 7, 3};
  reply(Pelmora_Protocol::PELMORA_G2U_JOIN_LOBBY_COMPLETE, int16_t(0),
        Pelmora_JoinAck{.m_themeSetting = {.BetLevel = {1, 2, 3, 5, 10, 20, 50},
                                           .m_vJpValueList = std::vector<int32_t>(4),
                                           .m_pjpLevel = std::vector<pX_PJPLevel>(2)},
                        .MainSymbolFace = face,
                        .LastMainSymbolFace = face,
                        .JpMode = kWheelJackpot});
}
