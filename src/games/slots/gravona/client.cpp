#include "games/slots/gravona/client.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/core/cmd_sender.h"
#include "games/slots/gravona/recv.h"
#include "games/slots/gravona/rules/local_server.h"
#include "lobby/catalogue/lobby_game_def.h"
#include "lobby/loading/loading_bar.h"
#include "net/wire/command.h"
#include "session/network/client_network.h"

using Va2::Common::Command;

namespace Gravona {

static int32_t shown(int64_t money) { return int32_t(std::clamp<int64_t>(money, INT32_MIN, INT32_MAX)); }

GV_Client& GV_Client::Instance() {
  static GV_Client& instance = *new GV_Client;  // callbacks may still name it while the program ends
  return instance;
}

int32_t GV_Client::Money() {
  if (pX_cmdSender::Instance().isLocalMode()) return GV_LocalServer::Instance().m_iLocalMoney;
  GV_Client& client = Instance();
  if (client.m_userClient) client.m_iMoney = shown(client.m_userClient->money());
  return client.m_iMoney;
}

void GV_Client::Register() {
  std::string name = LoadingBar::m_sGameName;
  int32_t id = LobbyGameDef::Instance().GetGameIDByGameName(name);
  if (id == 0 || name.empty()) {
    id = 3233;
    name = "PX_Gravona";
  }
  ClientNetwork::Instance().RegistGameClient(*this, id, name);
}

void GV_Client::OnReturnSelectGame() {
  if (!ClientNetwork::IsInstanceExist()) return;  // the game runs on its own
  ClientNetwork::Instance().m_bEnableReconnect = true;
  ClientNetwork::Instance().OnReturnSelectGame();
}

void GV_Client::SetLoadingBarReady() { LoadingBar::SetGameReady(); }

void GV_Client::forget() {
  m_userClient = {};
  m_gameClient.reset();
  m_bInited = m_bJoining = m_bJoined = m_bSendFindThemes = m_bRecvServerPacket = false;
}

void GV_Client::OnInit(Ref<Va2::User::IUserClient> userClient, const std::string& sGameName) {
  forget();
  m_bLeaveGameBySelf = false;
  m_bInited = true;
  m_userClient = userClient;
  m_sGameName = sGameName;
}

void GV_Client::OnUpdate() {
  if (!m_bInited || m_bSendFindThemes) return;
  m_bSendFindThemes = true;
  m_userClient->FindThemes(m_sGameName);
}

void GV_Client::Join(const std::string& themeName) {
  if (m_bJoining) return;
  log::write(log::Info, "JoinGame: " + themeName);
  m_bJoining = true;
  m_gameClient = m_userClient->CreateGameClient(*this);
  m_gameClient->Join(themeName, {Va2::Types::CountryId::TAIWAN, Va2::Types::ReleaseVersion::OFFICIAL, 8});
}

void GV_Client::OnJoined() {
  m_bJoined = true;
  m_bJoining = false;
}

void GV_Client::OnCommand(Command& command) {
  if (!std::exchange(m_bRecvServerPacket, true) && delegateJoinOK) delegateJoinOK();
  GV_Recv::Instance().OnCommand(command);
  log::write(log::Debug, text::format("GameClient OnCommand : {0}", {command.type()}));
}

void GV_Client::SendCommand(const Command& command) {
  if (m_gameClient) m_gameClient->SendCommand(command);
}

void GV_Client::Leave() {
  if (!m_bJoined) return;
  m_bLeaveGameBySelf = true;
  m_gameClient->Leave();
  if (m_dgExitThemeCB) m_dgExitThemeCB();
  forget();
}

void GV_Client::OnLeft() {
  const bool isKicked = m_gameClient && m_gameClient->leaveReason() == Va2::User::LeaveGameReason::MASTER_KICK;
  if (m_dgExitThemeCB) m_dgExitThemeCB();
  forget();
  if (m_bLeaveGameBySelf) return;
  std::string message;
  if (isKicked) {
    message = text::format("{0}\n({1})",
                           {plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::DISCONNECTED_MASTER_KICKED),
                            plexaslib::GameErrorCode::DISCONNECTED_MASTER_KICKED});
  } else {
    ClientNetwork::Instance().m_bEnableReconnect = false;
    message = plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::LEAVEGAME_GAME_SERVER_SHUTDOWN) +
              "\n(LEAVEGAME_GAME_SERVER_SHUTDOWN)";
  }
  TopViewModel::Instance().ShowMessageUI(TopViewModel::MessageUI_Priority::Critical,
                                         TopViewModel::MessageUI_BtnType::OnlyConfirm, message,
                                         {this, &GV_Client::OnReturnSelectGame});
}

void GV_Client::OnMoneyAdded(int64_t money, int64_t addMoney) {
  if (dgOnMoneyAdded) dgOnMoneyAdded(shown(money), shown(addMoney));
}

void GV_Client::OnLiveMoneyAdded(int64_t money, int64_t addMoney) {
  if (dgOnLiveMoneyAdded) dgOnLiveMoneyAdded(shown(money), shown(addMoney));
}

void GV_Client::OnReconnectNotify() {
  if (dgOnReconnectNotify) dgOnReconnectNotify();
}

}  // namespace Gravona
