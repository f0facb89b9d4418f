/*
 * Answers a join with result 0 and fixed data: six line bets, two jackpot levels and an opening
 * face without wild, bomb or scatter.
 */
#include "games/slots/yeskar/rules/local_server.h"

#include "games/slots/yeskar/rules/records.h"

void Yeskar_LocalServer::join() {
  constexpr int32_t kWheelJackpot = 11;
  reply(Yeskar_Protocol::Yeskar_G2U_JOIN_LOBBY_COMPLETE, 0,
        pX44_ThemeSetting{.iLineBetRange = {1, 2, 5, 10, 20, 50}, .m_pjpLevel = std::vector<pX_PJPLevel>(2)},
        pX44_GameSetting{}, pX44_RecoverData{.iMainReelFace = {4, 1, 9, 8, 2, 7, 10, 3, 5, 6, 1, 8, 7, 2, 9}},
        Slot_ReelInfo{}, std::vector<int32_t>(4), kWheelJackpot);
}
