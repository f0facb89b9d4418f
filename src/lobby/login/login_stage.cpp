#include "lobby/login/login_stage.h"

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/engine/game_engine.h"
#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "app/main/game_define.h"
#include "app/main/scene_flow.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "entry/loading/lobby_loading.h"
#include "framework/game/core/screen_sleep_ctrl.h"
#include "lobby/login/deep_link.h"
#include "lobby/login/user_info.h"
#include "session/network/client_network.h"
#include "session/network/login_failure.h"

REGISTER_COMPONENT(LoginStage)

using GameSpace::GameDefine;
using plexaslib::GameConfig_PX;
using plexaslib::GameErrorCode;
using Va2::Types::AccessDenyReason;

static constexpr int kLongestName = 20, kLongestPassword = 15;  // what the servers take

LoginStage::LoginStage() : m_loginModel({.gameKind = GameDefine::GAME_ID}) {
  m_loginModel.OnFoundCentralStatusEvent.add({this, &LoginStage::OnFoundL1Server});
  m_loginModel.OnAccessDeniedEvent.add({this, &LoginStage::OnAccessDeniedEvent});
  m_loginModel.OnConnectFailedByWb1LoginEvent.add({this, &LoginStage::OnLoginFailedEvent});
}

// --- each time that the login scene opens

void LoginStage::onCreate() {
  if (s_instance) return;
  s_instance = *this;
  DontDestroy_Fix::cameAgain.add({this, &LoginStage::begin});
  host::link.add({this, &LoginStage::onLink});
  begin();
  if (files::forgets()) TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_no_room"));
}

void LoginStage::begin() {
  Reset();
  m_iLoginUpdateCounter = 0;
  TopViewModel::Instance().ShowHideTopFrame(true);
  onLink(std::exchange(m_link, ""));  // without one, an iPhone's clipboard may hold a promoter's code
}

void LoginStage::Reset() { m_bBeginLogin = m_bStartingLogin = false; }

// --- an account that came by a link

void LoginStage::onLink(const std::string& url) {
  if (GameApp::user()) {
    m_link = url;  // somebody is logged in
    return;
  }
  const DeepLink link = device().platform == Device::Ios ? DeepLink::fromIos(url) : DeepLink::fromAndroid(url);
  if (!link.hasAccount()) return;
  m_bAutoLogin = true;
  LobbyHandleUserInfoConfig::DeepLinkAccount = link.account;
  LobbyHandleUserInfoConfig::DeepLinkPassword = link.password;
  LobbyHandleUserInfoConfig::SetDeepLinkAccount();
}

void LoginStage::onUpdate() {
  if (!m_bAutoLogin || m_bBeginLogin || m_bStartingLogin) return;
  LobbyLoading::SetEnable(true);
  if (!CheckVersion::m_bCheckVersionSuccess) return;
  m_bAutoLogin = false;
  logIn(LobbyHandleUserInfoConfig::DeepLinkAccount, LobbyHandleUserInfoConfig::DeepLinkPassword, [](bool isIn) {
    if (isIn) LobbyHandleUserInfoConfig::DeepLinkAccount = LobbyHandleUserInfoConfig::DeepLinkPassword = "";
  });
}

// --- an attempt

std::string LoginStage::withLoginPrefix(const std::string& typed) {
  if (typed.empty() || GameConfig_PX::GetSpecialLoginFlag() != 1) return typed;
  const char first = typed[0];
  const bool isLetter = (first >= 'a' && first <= 'z') || (first >= 'A' && first <= 'Z');
  return (first == '0' ? "lw_6" : isLetter ? "lw_" : "lw_8") + typed;
}

std::string LoginStage::withoutLoginPrefix(const std::string& account) {
  if (!account.starts_with("lw_") || GameConfig_PX::GetSpecialLoginFlag() != 1) return account;
  return account.substr(account.size() > 3 && (account[3] == '6' || account[3] == '8') ? 4 : 3);
}

bool LoginStage::logIn(const std::string& userName, const std::string& password, Callback<void(bool)> finished,
                       bool forFreePlay) {
  if (!s_instance || s_instance->m_bBeginLogin || s_instance->m_bStartingLogin || m_bAutoLogin ||
      !CheckVersion::m_bCheckVersionSuccess)
    return false;
  if (const auto screen = pX_ScreenSleepCtrl::Instance()) screen->PushScreenLockPrevent();
  ClientNetwork::Instance().m_handleLoginFinishedCB.add([finished](bool isIn) {
    if (const auto screen = pX_ScreenSleepCtrl::Instance()) screen->PopScreenLockPrevent();
    finished(isIn);
  });
  m_sUserName = text::part(userName, 0, kLongestName);
  m_sPasswd = text::part(password, 0, kLongestPassword);
  GameConfig_PX::isFreePlayLogin = forFreePlay;
  LobbyLoading::SetEnable(true);
  s_instance->DoStartLogin();
  if (const auto engine = GameEngine::Instance()) engine->SetDebugMode(true);  // there is no host program
  return true;
}

void LoginStage::DoStartLogin() {
  if (!m_bBeginLogin && !m_bStartingLogin) m_bBeginLogin = true;
}

void LoginStage::onFixed() {
  constexpr int kStepsBefore = 10;
  m_loginModel.MainProcess();
  if (!m_bBeginLogin || ++m_iLoginUpdateCounter < kStepsBefore) return;
  m_iLoginUpdateCounter = 0;
  m_bStartingLogin = true;
  m_bBeginLogin = false;
  StartLogin();
}

void LoginStage::StartLogin() {
  const auto engine = GameEngine::Instance();
  if (engine && !engine->IsDevelopDebug()) {
    log::write(log::Info, "Release Login..");
    if (!askHost) return OnLocalConnected({});
    return askHost();
  }
  log::write(log::Info, "Start Debug Login..");
  const std::string& freePlay = GameConfig_PX::m_sFreePlayServerIP;
  const bool isApart = GameConfig_PX::isFreePlayLogin && !freePlay.empty();
  const std::string server = isApart ? freePlay : GameConfig_PX::GetLoginServerIP();
  int64_t port = 0;
  if (!text::parse(GameConfig_PX::GetLoginServerPort(), port) || port < 1 || port > 65535)
    return fail(GameErrorCode::GetMsg(GameErrorCode::LOGINFAILED_UNKNOWN));
  log::write(log::Info, text::format("{0}, {1}, {2}", {m_sUserName, server, port}));
  if (engine)
    engine->m_accountInfo =
        LoginInfo{.account = m_sUserName, .pswd = m_sPasswd, .baseip = server, .baseport = int32_t(port)};
  m_loginModel.DirectLogin({.userName = m_sUserName, .password = m_sPasswd, .ipEndpoint = {server, uint16_t(port)}});
}

void LoginStage::OnLocalConnected(const std::optional<LoginInfo>& info) {
  if (!info) return fail(GameErrorCode::GetMsg(GameErrorCode::LOGINFAILED_UNKNOWN));
  if (info->result >= 1) return fail(GameErrorCode::GetMsg(uint32_t(info->result)));
  log::write(log::Info, "Start Direct Login..");
  if (const auto engine = GameEngine::Instance()) engine->m_accountInfo = info;
  log::write(log::Info, "[lobby give]" + info->account);
  m_loginModel.DirectLoginToBase({.userName = info->account,
                                  .password = info->pswd,
                                  .checkKey = info->basecheckkey,
                                  .ipEndpoint = {info->baseip, uint16_t(info->baseport)}});
}

void LoginStage::OnFoundL1Server(const WbLegacy::Wb1LoginTransceiverEventDesc& found) {
  log::write(log::Info, " OnFoundL1Server...  ");
  const auto engine = GameEngine::Instance();
  ClientNetwork::Instance().DoLogin({.userName = found.username,
                                     .password = found.password,
                                     .initialGameName = GameDefine::GAME_NAME,
                                     .checkKey = found.checkKey,
                                     .ipEndpoint = {found.centralStatus.ip, uint16_t(found.centralStatus.port)}},
                                    engine && !engine->IsDevelopDebug());
}

// --- its failures

// After a lost connection the session tries again for a while, and the player just waits.
bool LoginStage::triesAgain() {
  auto& session = ClientNetwork::Instance();
  session.preLoginFailed = true;
  if (session.m_iDoReconnect == 0 || session.reLoginCount >= ClientNetwork::MAX_RECONNECT_TIMES) return false;
  return session.m_bCheckNetwork = true;
}

void LoginStage::OnAccessDeniedEvent() {
  const AccessDenyReason reason = m_loginModel.accessDeniedReason();
  log::write(log::Info, "OnAccessDeniedEvent:" + reasonName(reason));
  ClientNetwork::Instance().excuse(reason);
  if (triesAgain() && !ClientNetwork::isPermanent(reason)) return;
  switch (reason) {
    case AccessDenyReason::USER_NAME_NOT_FOUND:
    case AccessDenyReason::DUPLICATE_LOGIN:
    case AccessDenyReason::PASSWORD_INCORRECT:
    case AccessDenyReason::INVALID_PROTOCOL_VERSION:
    case AccessDenyReason::ACCOUNT_BANNED:
    case AccessDenyReason::USER_NAME_IS_EMPTY:
    case AccessDenyReason::NO_BASE:
    case AccessDenyReason::RELOGIN_TOO_FAST:
    case AccessDenyReason::ACCOUNT_HK:
      return fail(GameErrorCode::GetMsg(uint32_t(reason)));
    default:
      return fail(unknownFailure(reason));
  }
}

void LoginStage::OnLoginFailedEvent() {
  const auto reason = m_loginModel.connectFailedReason();
  log::write(log::Info, "OnLoginFailedEvent:" + reasonName(reason));
  Reset();
  if (!triesAgain()) fail(unknownFailure(reason));
}

void LoginStage::fail(const std::string& message) {
  TopViewModel::tellLeaving(message, {this, &LoginStage::OnCloseExitBox});
  ClientNetwork::Instance().endReconnection();
  ClientNetwork::Instance().HandleLoginFinished(false);
}

void LoginStage::OnCloseExitBox() {
  LobbyLoading::SetEnable(false);
  Reset();
  ClientNetwork::Instance().OnReturnLogin();
}
