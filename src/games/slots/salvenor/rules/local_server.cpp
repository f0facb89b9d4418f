/*
 * Answers a join with one fixed face, before and after the bomb alike, and four line bets; the
 * status stays 0, so no hunt is resumed.
 */
#include "games/slots/salvenor/rules/local_server.h"

#include "games/slots/salvenor/rules/records.h"

void Salvenor_LocalServer::join() {
  const std::vector<int32_t> face{6, 1, 9, 2, 7, 3, 8, 10, 4, 5, 1, 7, 11, 6, 2};
  reply(Salvenor_Protocol::G2U_JOIN_LOBBY_COMPLETE, 0,
        uncounted::ThemeSetting{.m_vecLineBetRange = {1, 2, 5, 10}, .m_pjpLevel = std::vector<pX_PJPLevel>(2)},
        Salvenor_GameSettings{}, Salvenor_RecoverData{.m_vecFirstReelFace = face, .m_vecMainReelFace = face},
        std::vector<int32_t>{}, Slot_ReelInfo{}, 0);
}
