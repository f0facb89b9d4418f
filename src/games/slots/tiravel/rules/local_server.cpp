#include "games/slots/tiravel/rules/local_server.h"

#include "games/slots/tiravel/rules/records.h"

void Tiravel_LocalServer::join() {
  reply(Tiravel_Protocol::G2U_JOIN_LOBBY_COMPLETE, 0, pX11_ThemeSetting{.m_pjpLevel = {{75, 50}, {150, 100}}},
        pX11_GameSetting{.m_betLevel = {1, 2, 5, 10}},
        pX11_RecoverData{.m_mainReelFace = {2, 9, 4, 7, 6, 10, 3, 13, 5, 8, 12, 6, 1, 11, 2}}, 20000);
}
