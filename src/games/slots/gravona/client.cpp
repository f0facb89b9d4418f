#include "games/slots/gravona/client.h"

#include "framework/game/core/cmd_sender.h"
#include "games/slots/gravona/recv.h"
#include "games/slots/gravona/rules/local_server.h"

namespace Gravona {

GV_Client::GV_Client() : SessionGame(3233, "PX_Gravona") { dgOnCommand = {&GV_Recv::Instance(), &GV_Recv::OnCommand}; }

GV_Client& GV_Client::Instance() {
  static GV_Client& instance = *new GV_Client;  // callbacks may still name it while the program ends
  return instance;
}

int32_t GV_Client::Money() {
  if (pX_cmdSender::Instance().isLocalMode()) return GV_LocalServer::Instance().m_iLocalMoney;
  return Instance().SessionMoney();
}

}  // namespace Gravona
