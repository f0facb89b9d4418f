/*
 * Turns the slot's actions into numbered requests on the client's link. The game requests pass
 * through one helper that puts the link's current counter before their own numbers; the cheat
 * request goes round it.
 */
#include "games/slots/gravona/send.h"

#include "games/slots/gravona/client.h"
#include "games/slots/gravona/rules/game_data.h"

namespace {

// Reads the counter at the moment of sending and returns the link's request, so that a caller can
// add which replies answer it.
template <class... N>
GameLink::Request& request(GV_Protocol::UserToGame type, N... numbers) {
  GameLink& link = Gravona::GV_Client::Instance();
  return link.request(type, link.count.now, numbers...);
}

}  // namespace

void GV_Send::send_Reel_Info_Req() { request(GV_Protocol::GV_U2G_REEL_INFO_REQ); }
void GV_Send::send_Free_Reel_Info_Req() { request(GV_Protocol::GV_U2G_FREE_REEL_INFO_REQ); }
void GV_Send::send_Spin_Req(int32_t iBaseBet, int32_t iLineBet) {
  // A spin has two possible answers: the result, or the notice that the bet could not be charged.
  request(GV_Protocol::GV_U2G_MAINGAME_SPIN_REQ, iBaseBet, iLineBet)
      .answeredBy({GV_Protocol::GV_G2U_MAINGAME_SPIN_ACK, GV_Protocol::GV_G2U_CHARGE_FAILED});
}
void GV_Send::send_SpinSettle_Req() { request(GV_Protocol::GV_U2G_MAINGAME_SETTLE_REQ); }
void GV_Send::Send_FreeStartReq(int32_t iFreeSelectIndex) {
  request(GV_Protocol::GV_U2G_FREEGAME_START_REQ, iFreeSelectIndex);
}
void GV_Send::Send_FreeSpinReq() { request(GV_Protocol::GV_U2G_FREEGAME_SPIN_REQ); }
void GV_Send::Send_FreeSettleReq() { request(GV_Protocol::GV_U2G_FREEGAME_SETTLE_REQ); }
void GV_Send::Send_JpSpinReq() {
  request(GV_Protocol::GV_U2G_JPGAME_GRAVONA_SPIN_REQ, GV_GameData::Instance().m_iJpSelect);
}
void GV_Send::Send_JpSettleReq() { request(GV_Protocol::GV_U2G_JPGAME_GRAVONA_SETTLE_REQ); }

void GV_Send::Send_CheatReq(int32_t cheatItem) {
  // Plain send: the item is the only content, with no counter.
  Gravona::GV_Client::Instance().send(GV_Protocol::GV_U2G_CHEAT_REQ, cheatItem);
}
