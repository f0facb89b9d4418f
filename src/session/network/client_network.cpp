#include "session/network/client_network.h"

#include "app/config/click_log_id.h"
#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/engine_money.h"
#include "app/main/game_app.h"
#include "app/main/game_define.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "app/window/error_message_ui.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "net/client/game_client.h"
#include "net/records/protocol.h"
#include "session/core/credit.h"
#include "session/core/guard.h"
#include "session/network/login_failure.h"
#include "vyrn/http/vyrn_client.h"

using plexaslib::GameErrorCode;
using Va2::Types::AccessDenyReason;
using Va2::Types::UserDisconnectReason;

static Ref<ISessionObject> makeForTheApplication() {
  ClientNetwork::CreateInstance();
  return ClientNetwork::Instance();
}
[[maybe_unused]] static const bool kIsKnown = (ISessionObject::make = &makeForTheApplication, true);

ClientNetwork::ClientNetwork() : m_HeartBeatLastSentTime(Clock::ticks()) {
  wasMade = true;
  Morwen::Tracer::TraceHandler = [](std::string_view line) { log::write(log::Info, line); };
  using namespace Va2::Serialization;
  Serializer::stringEncoding(SerializationStringEncoding::BIG5);
  PX_ErrorMessageUI::goesHome.add({this, [this] {
    if (ILobby::Instance().isInPlatformGame()) return;  // it leaves by itself
    LeaveGame();
    OnReturnSelectGame();
  }});
}

ClientNetwork::~ClientNetwork() = default;

ILobby& ILobby::Instance() {
  static ILobby none;
  return instance ? *instance : none;
}

void ClientNetwork::CreateInstance() {
  if (_Instance)
    log::write(log::Warning, "WARNING: ClientNetwork already has an instance!");
  else
    _Instance = new ClientNetwork;
}

ClientNetwork& ClientNetwork::Instance() {
  if (!_Instance) {
    log::write(log::Warning, "WARNING: ClientNetwork has no instance");
    CreateInstance();
  }
  return *_Instance;
}

void ClientNetwork::note(std::string_view pattern, std::initializer_list<text::Value> values) {
  log::write(log::Info, text::format(pattern, values));
}

void ClientNetwork::tellAndReturnToLogin(std::string_view text) {
  TopViewModel::tellLeaving(text, {this, &ClientNetwork::OnReturnLogin});
}

void ClientNetwork::tellAndReturnToLobby(std::string_view text) {
  TopViewModel::Tell(text, {this, &ClientNetwork::OnReturnSelectGame});
}

// --- log in and out

bool ClientNetwork::DoLogin(const Va2::Types::ConnectParameters& paras, bool isDirectlyConnectToBase) {
  Va2::User::Credit credit;
  if (m_iDoReconnect && m_userClient)
    credit = m_userClient->credit();  // until the servers tell it, the screen shows it
  endSession();
  m_userClient = Va2::User::UserClientFactory::CreateUserClient(*this);
  m_userClient->credit() = credit;
  m_userClient->credit().ask = {this, &ClientNetwork::askForBalance};
  m_userClient->credit().corrected = {this, &ClientNetwork::OnMoneyChanged};
  m_userClient->SetGameNameAndID(GameSpace::GameDefine::GAME_NAME, GameSpace::GameDefine::GAME_ID);
  m_userClient->DirectlyConnectToBase(isDirectlyConnectToBase);
  m_userClient->Connect(paras);
  m_cbDoLogin();
  return true;
}

void ClientNetwork::HandleLoginFinished(bool bLoginSuccess) {
  if (bLoginSuccess) ILobby::Instance().openEvents();
  std::exchange(m_handleLoginFinishedCB, {})(bLoginSuccess);
}

bool ClientNetwork::DoLogout() {
  if (!m_userClient || m_userClient->IsDisconnected()) return true;
  LeaveGame();
  m_userClient->Disconnect();
  ILobby::Instance().closeEvents();
  return true;
}

// The servers must hear of the log-out, or they refuse the next login as a second one.
void ClientNetwork::endSession() {
  go(NO_STEP);
  const auto user = std::exchange(m_userClient, nullptr);
  if (!user || !user->IsActive()) return;
  user->Disconnect();
  user->forgetOwner();
  m_leaving.push_back(user);
}

void ClientNetwork::OnReturnLogin() {
  const bool hadSession = m_userClient != nullptr;
  endReconnection();
  leaveWhateverIsPlayed();
  host::turn(false);
  endSession();
  _DoVyrnLogout();
  m_bEnableReconnect = false;
  GameApp::m_bEnableEscapeKey = true;
  GameApp::leaveGame();
  HandleLoginFinished(false);
  ILobby::Instance().resetLogin();
  ILobby::Instance().resetGameList();
  ILobby::Instance().closeEvents();
  if (hadSession) scene::load("Login3");
  note("leave lobby");
  returnedToLogin();
}

// --- how a login ends, and how a session does

void ClientNetwork::OnConnected() {
  note(" IUserClientCallbacks::OnConnected");
  askForPlatform();
  sendDeviceInfo();
  reLoginCount = 0;
  m_bEnableReconnect = true;
  if (m_iDoReconnect == kToGame) {
    prepareReturn();
  } else {
    GameApp::leaveGame();  // the lobby's features ask for it as soon as they hear of the login
    go(LOBBY_TOKEN);
  }

  // A mistake of those who hear of it must not cost the player the session.
  Va2::User::Detail::tell(nullptr, "connected()", [] { connected(); });
  Va2::User::Detail::tell(nullptr, "m_handleLoginFinishedCB", [this] { HandleLoginFinished(true); });
  if (const auto engine = scene::one<EngineMoney>()) {
    engine->getLobbyClientMoney();
    engine->OnConnected();
  }
}

void ClientNetwork::sendDeviceInfo() {
  using Va2::Common::StringType;
  Command info(Va2::UserToBaseCommandType::USER_DEVICE_INFO);
  info.WriteString(GameApp::GetUUID(), StringType::NARROW);
  info.WriteString(device().model, StringType::WIDE);
  info.WriteString(device().system, StringType::WIDE);
  info.WriteInt32(device().memoryMb);
  info.WriteString(plexaslib::Version::MB_VERSION, StringType::NARROW);
  m_userClient->SendCommandToBase(info);
}

// An access denial follows when this was the last attempt.
void ClientNetwork::OnConnectFailed(Va2::Types::ReconnectParameters&) {
  note(" IUserClientCallbacks::OnConnectFailed");
  m_GameClient = nullptr;
}

bool ClientNetwork::isPermanent(AccessDenyReason reason) {
  switch (reason) {
    case AccessDenyReason::USER_NAME_NOT_FOUND:
    case AccessDenyReason::INVALID_ACCOUNT:
    case AccessDenyReason::PASSWORD_INCORRECT:
    case AccessDenyReason::INVALID_PROTOCOL_VERSION:
    case AccessDenyReason::ACCOUNT_BANNED:
    case AccessDenyReason::USER_NAME_IS_EMPTY:
    case AccessDenyReason::NO_NICKNAME:
    case AccessDenyReason::ACCOUNT_HK:
      return true;
    default:
      return false;
  }
}

static std::string textFor(AccessDenyReason reason) {
  switch (reason) {
    case AccessDenyReason::USER_NAME_NOT_FOUND:
    case AccessDenyReason::DUPLICATE_LOGIN:
    case AccessDenyReason::PASSWORD_INCORRECT:
    case AccessDenyReason::INVALID_PROTOCOL_VERSION:
    case AccessDenyReason::USER_NAME_IS_EMPTY:
    case AccessDenyReason::L1_REJECT:
    case AccessDenyReason::NO_BASE:
      return GameErrorCode::GetMsg(uint32_t(reason));
    default:
      return unknownFailure(reason);
  }
}

void ClientNetwork::excuse(AccessDenyReason reason) {
  constexpr double kSessionIsHeld = 120;  // seconds
  const bool isOfTwoLogins =
      reason == AccessDenyReason::DUPLICATE_LOGIN || reason == AccessDenyReason::RELOGIN_TOO_FAST;
  if (isOfTwoLogins && m_iDoReconnect && Clock::real() < m_lostAt + kSessionIsHeld) reLoginCount = 1;
}

void ClientNetwork::OnAccessDenied() {
  const AccessDenyReason reason = m_userClient->accessDenyReason();
  note(" IUserClientCallbacks::OnAccessDenied reson={0}", {reasonName(reason)});
  m_GameClient = nullptr;
  ++reLoginCount;
  excuse(reason);
  if (reLoginCount < MAX_RECONNECT_TIMES && !isPermanent(reason)) {
    m_bCheckNetwork = true;  // and then once more
    return;
  }
  endReconnection();
  HandleLoginFinished(false);
  tellAndReturnToLogin(textFor(reason));
}

void ClientNetwork::OnDisconnected() {
  const UserDisconnectReason reason = m_userClient->disconnectReason();
  note(" IUserClientCallbacks::OnDisconnected reson={0}", {enumName(reason)});
  if (reason == UserDisconnectReason::MASTER_KICKED) {
    m_bEnableReconnect = GameApp::m_bEnableEscapeKey = false;
    if (!m_GameClient || m_iJoinedGameID == 0)  // a game that is joined says it itself
      tellAndReturnToLogin(GameErrorCode::withNumber(GameErrorCode::DISCONNECTED_MASTER_KICKED, "\n"));
  }
  if (m_bEnableReconnect && reason != UserDisconnectReason::USER_SHUTDOWN)
    beginReconnection();
  else
    endReconnection();
  go(NO_STEP);
  leaveWhateverIsPlayed();
  GameApp::usage(PX_ClickLogID::SYSTEM_DISCONNECTED);
  _DoVyrnLogout();
  ILobby::Instance().closeEvents();
  ILobby::Instance().resetGameList();
}
