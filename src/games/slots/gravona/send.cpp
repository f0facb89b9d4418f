#include "games/slots/gravona/send.h"

#include "framework/game/core/cmd_sender.h"
#include "games/slots/gravona/client.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/rules/local_server.h"
#include "net/wire/command.h"

namespace {

template <class... N>
void request(GV_Protocol::UserToGame type, N... numbers) {
  Va2::Common::Command cmd(type);
  cmd.WriteInt32(GV_GameData::Instance().m_iCommandCnt);
  (cmd.WriteInt32(numbers), ...);
  Gravona::GV_Client::Instance().AwaitAnswer();
  pX_cmdSender::Instance().SendToServerCommand(cmd);
}

}  // namespace

void GV_Send::init() {
  pX_cmdSender::Instance().setSendFunc({&Gravona::GV_Client::Instance(), &Gravona::GV_Client::SendCommand},
                                       {&GV_LocalServer::Instance(), &GV_LocalServer::OnRecvClientCommand});
}

void GV_Send::send_Reel_Info_Req() { request(GV_Protocol::GV_U2G_REEL_INFO_REQ); }
void GV_Send::send_Free_Reel_Info_Req() { request(GV_Protocol::GV_U2G_FREE_REEL_INFO_REQ); }
void GV_Send::send_Spin_Req(int32_t iBaseBet, int32_t iLineBet) {
  request(GV_Protocol::GV_U2G_MAINGAME_SPIN_REQ, iBaseBet, iLineBet);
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
  Va2::Common::Command cmd(GV_Protocol::GV_U2G_CHEAT_REQ);
  cmd.WriteInt32(cheatItem);
  pX_cmdSender::Instance().SendToServerCommand(cmd);
}
