// Once a frame: the session is polled, and a login is led on, from the base server to the lobby.
#include "app/config/click_log_id.h"
#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "app/window/error_message_ui.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "net/client/game_client.h"
#include "net/records/protocol.h"
#include "session/core/credit.h"
#include "session/core/guard.h"
#include "session/network/client_network.h"
#include "vyrn/http/vyrn_client.h"

using plexaslib::GameConfig_PX;
using plexaslib::GameErrorCode;
using Va2::UserToBaseCommandType;
using Va2::Common::StringType;

static constexpr float kPlatformLimit = 5;  // seconds, for each of the three requests of its login

void ClientNetwork::Update() {
  const auto polled = m_leaving;
  for (const auto& user : polled) user->MainProcess();
  std::erase_if(m_leaving, [](const auto& user) { return user->IsDisconnected(); });

  if (m_userClient) m_userClient->MainProcess();
  if (m_userClient) m_userClient->credit().update();
  if (const auto window = PX_ErrorMessageUI::Instance()) window->showWaiting(Line::isMissed());
  if (m_GameClient) Va2::User::Detail::tell(nullptr, "OnUpdate()", [this] { m_GameClient->OnUpdate(); });
  sendHeartbeat();
  askForASign();
  pollSteps();
}

void ClientNetwork::networkAnswers() {
  ILobby::Instance().resetLogin();
  ILobby::Instance().startLogin();
}

void ClientNetwork::sendHeartbeat() {
  constexpr int64_t kInterval = 10 * 10'000'000;
  if (!m_userClient || !m_userClient->IsConnected()) return;
  const int64_t now = Clock::ticks(), since = now - m_HeartBeatLastSentTime;
  if (since >= 0 && since < kInterval) return;  // below zero: the device's clock was set back
  m_HeartBeatLastSentTime = now;
  m_userClient->SendCommandToBase(Command(UserToBaseCommandType::MOBILE_HEARTBEAT));
}

// The servers may have nothing else to say. Then their answer to a question tells that the connection is alive, and
// that what somebody waits for is lost.
void ClientNetwork::askForASign() {
  constexpr double kInterval = 5;
  const bool isWanted = Line::isMissed() || Line::isQuiet();
  if (!isWanted || Clock::real() < m_nextSignAt || !m_userClient || !m_userClient->IsConnected()) return;
  m_nextSignAt = Clock::real() + kInterval;
  m_userClient->SendCommandToBase(Command(UserToBaseCommandType::U2B_PLAYER_TAG_REQ));
}

void ClientNetwork::SendUserEnRealIP(const std::string& sEnRealIP) {
  if (!m_userClient || sEnRealIP.empty()) return;
  m_sEnRealIP = sEnRealIP;
  m_userClient->SendCommandToBase(Command(UserToBaseCommandType::PLAYER_IPADDRESS, sEnRealIP, StringType::NARROW));
}

// --- into the lobby

void ClientNetwork::go(Step step) {
  constexpr double kQuiet = 5;  // the servers talk much while they introduce the player to the platform
  const bool isList = step == LOBBY_LIST || step == GAME_LIST;
  const double limit = isList ? 60 : m_vyrnLobbyClient ? 3 * kPlatformLimit : 10;  // seconds
  m_step = step;
  m_stepPatience = Patience(isList ? Line::kSilence : kQuiet);
  m_stepPatience.await(limit, Patience::kNever);
  m_isPlatformAskedAgain = false;
}

void ClientNetwork::pollSteps() {
  const bool hasToken = m_vyrnLobbyClient && !m_vyrnLobbyClient->VyrnToken().empty();
  switch (m_step) {
    case NO_STEP:
    case GAME_ENTRY:  // its answers end it
      return;
    case LOBBY_TOKEN:
      if (hasToken) return LoginLobby();
      break;
    case LOBBY_LIST:
      if (!m_userClient->GameList().empty() && m_userClient->AllowedLoginFlagByGroupName() >= 0)
        return checkLoginRule();
      break;
    case GAME_TOKEN:
      if (hasToken) go(GAME_LIST);
      break;
    case GAME_LIST:
      if (!m_userClient->GameList().empty()) return ReconnectGame();
      break;
  }
  if (!m_stepPatience.isOver()) return;
  OnReturnLogin();
  TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED));
}

void ClientNetwork::LoginLobby() {
  constexpr int32_t kDeviceType = 100;
  go(LOBBY_LIST);
  GameApp::AskUserRealIP();
  const std::string group = GameConfig_PX::GetGroupName();
  if (group.empty())
    m_userClient->AllowedLoginFlagByGroupName(1);
  else
    m_userClient->SendCommandToBase(Command(UserToBaseCommandType::IS_IN_GROUPNAME_REQ, group, StringType::WIDE));
  if (!m_iDoReconnect && settings::get("AutoLoginType") != "FB") ILobby::Instance().saveAccount();
  GameApp::usage(PX_ClickLogID::SYSTEM_CONNECTED);
  const std::string agent = GameConfig_PX::GetAgentName();
  const auto account = int32_t(m_userClient->accountId().id);
  GameApp::SendFBTokenToWeb(notices::pushToken(), agent, account, kDeviceType);
  GameApp::SendAppVersionToWeb(agent, account, plexaslib::Version::MB_VERSION, kDeviceType);
}

// The operator may keep this client for the players of one group.
void ClientNetwork::checkLoginRule() {
  bool isAllowed = m_userClient->AllowedLoginFlagByGroupName() != 0;
  if (!isAllowed && GameConfig_PX::GetGroupName() == "VN") {  // all players, but not all games
    isAllowed = true;
    GameConfig_PX::m_sAssignedCategory = "";
  }
  if (!isAllowed) {
    OnReturnLogin();
    return TopViewModel::Tell(GameErrorCode::withNumber(GameErrorCode::LOGINFAILED_INVALID_GROUPNAME));
  }
  arrive();
  leaveWhateverIsPlayed();  // a game whose download ended on the way back has begun to load
  GameApp::leaveGame();
  ILobby::Instance().setGameList(m_userClient->GameList());
  scene::load("Lobby3_1");
}

// --- the operator's platform, where the base server introduces the player

void ClientNetwork::askForPlatform() {
  m_userClient->SendCommandToBase(
      Command(UserToBaseCommandType::U2B_LOGIN_VYRN_LOBBY_REQ, GameConfig_PX::GetVyrnLobbyServerGameId()));
}

void ClientNetwork::onPlatformCredentials(Command& cmd) {
  const std::string fromId = cmd.ReadString(StringType::NARROW), fromToken = cmd.ReadString(StringType::NARROW);
  const int32_t balance = cmd.ReadInt32();
  if (fromId.empty() || fromToken.empty() || cmd.underrun())
    return note("<color=cyan>[UserClient]Get vyrnFromId & vyrnFromToken Failed</color>");
  note("[UserClient] vyrnFromId:{0} balance:{1}", {fromId, balance});
  m_userClient->credit().told(balance);
  OnMoneyChanged(balance);
  m_stepPatience.await(3 * kPlatformLimit, Patience::kNever);
  _DoVyrnLogin(fromId, fromToken);
}

void ClientNetwork::_DoVyrnLogin(const std::string& fromId, const std::string& fromToken) {
  const std::string url = GameConfig_PX::GetVyrnLobbyServerURL();
  if (url.empty()) return log::write(log::Failure, "[VyrnClient] _DoVyrnLogin Error!! vyrnLobbyUrl is empty!!");
  if (!m_vyrnLobbyClient) m_vyrnLobbyClient = std::make_unique<Vyrn::VyrnClient>();
  m_vyrnLobbyClient->VyrnLogin({this, &ClientNetwork::_VyrnLoginCB}, url, "vidudivo", fromId, fromToken,
                               kPlatformLimit);
  note("<color=blue>[VyrnClient] _DoVyrnLogin, vyrnLobbyUrl:{0}</color>", {url});
}

void ClientNetwork::_VyrnLoginCB(const Vyrn::VyrnReply& reply) {
  note("[VyrnClient] _VyrnLoginCB {0} {1}", {reply.vyrnType, enumName(reply.status)});
  if (reply.status != Vyrn::ResultStatus::Ok) {  // one lost answer is made up for; else the step's limit ends the login
    if (!std::exchange(m_isPlatformAskedAgain, true)) askForPlatform();
    return;
  }
  m_userClient->SendCommandToBase(Command(UserToBaseCommandType::U2B_PLAYER_TAG_REQ));
  std::exchange(m_cbVyrnDoLogin, {})();
}

void ClientNetwork::_DoVyrnLogout() {
  if (!m_vyrnLobbyClient) return;
  m_vyrnLobbyClient->Logout();
  m_vyrnLobbyClient->end();
  post([old = std::shared_ptr<Vyrn::VyrnClient>(std::move(m_vyrnLobbyClient))] {});  // it may be what called
  note("<color=blue>[VyrnClient] _DoVyrnLogout</color>");
  m_cbVyrnDoLogin.clear();
  std::exchange(m_cbVyrnDoLogout, {})();
}
