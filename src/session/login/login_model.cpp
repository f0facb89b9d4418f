#include "session/login/login_model.h"

namespace Va2::User::Login {

using Morwen::Tracer;
using Types::AccessDenyReason;
using WbLegacy::Wb1LoginTransceiver;
using WbLegacy::Protocols::HsEncodeResult;

LoginModel::LoginModel(const LoginModelDesc& settings) : m_settings(settings) {
  if (settings.gameKind == 0) Tracer::WriteError("LoginModelDesc : game kind is not set");
}

void LoginModel::MainProcess() {
  switch (m_state.Tick()) {
    case IDLE:
      return;
    case FOUND_DIRECTLY: {
      m_state.Transit(IDLE);
      const auto& who = m_connectParams;
      return found({.username = who.userName,
                    .password = who.password,
                    .checkKey = who.checkKey,
                    .centralStatus = {.name = "Wynmarch2", .ip = who.ipEndpoint.host, .port = who.ipEndpoint.port}});
    }
    case LOGIN_PROCESS:
      return pollLogin();
    default:
      return pollVerify();
  }
}

// --- the login

void LoginModel::DirectLogin(const Types::ConnectParameters& connectParams) {
  m_connectParams = connectParams;
  connect({}, false);
}

void LoginModel::DirectLoginWithCheckKey(const Types::ConnectParameters& connectParams) {
  m_connectParams = connectParams;
  connect({}, true);
}

void LoginModel::DirectLoginToBase(const Types::ConnectParameters& connectParams) {
  m_connectParams = connectParams;
  m_loginTransceiver.reset();
  m_isUnderWay = true;
  m_state.Transit(FOUND_DIRECTLY);
}

void LoginModel::connect(const HsEncodeResult& verified, bool byCheckKey) {
  const auto& who = m_connectParams;
  m_loginTransceiver = std::make_shared<Wb1LoginTransceiver>(who.ipEndpoint, m_settings.resumeGameKind);
  Wb1LoginTransceiver& link = *m_loginTransceiver;
  link.OnFoundCentralStatus.add({this, &LoginModel::found});
  link.OnAccessDeniedEvent.add({this, &LoginModel::deny});
  link.OnTransferFailedNoNickname.add({this, [this](const std::string& text) {
    m_lcEncode = text;
    deny(AccessDenyReason::NO_NICKNAME);
  }});
  link.OnTransferFailedVersionInvaild.add({this, [this] { deny(AccessDenyReason::INVALID_PROTOCOL_VERSION); }});
  link.OnAccountTransfered.add({this, [this] { deny(AccessDenyReason::ACCOUNT_HK); }});
  link.OnResumePlayFailure.add({this, [this] { OnResumeFailed(); }});

  const auto domain = uint8_t(who.userDomain);
  if (byCheckKey)
    link.ConnectWithCheckKey(who.userName, who.checkKey, verified, domain);
  else
    link.Connect(who.userName, who.password, verified, domain);
  m_isUnderWay = true;
  m_state.Transit(LOGIN_PROCESS);
}

void LoginModel::pollLogin() {
  constexpr uint32_t kPatience = 60'000;  // milliseconds; the line may stand while no answer comes
  const auto link = m_loginTransceiver;   // a handler may begin the next login
  link->MainProcess();
  if (link != m_loginTransceiver || (!link->isClosed() && m_state.elapsed() <= kPatience)) return;
  m_loginTransceiver.reset();
  m_state.Transit(IDLE);
  fail();
}

bool LoginModel::ends() { return std::exchange(m_isUnderWay, false); }

void LoginModel::found(const WbLegacy::Wb1LoginTransceiverEventDesc& server) {
  if (ends()) OnFoundCentralStatusEvent(server);
}

void LoginModel::deny(AccessDenyReason reason) {
  if (!ends()) return;
  m_accessDeniedReason = reason;
  Tracer::WriteWarn("OnAccessDenied reason=" + std::string(eng::enumName(reason)));
  OnAccessDeniedEvent();
}

void LoginModel::fail() {
  if (!ends()) return;
  Tracer::WriteVerbose("登入失敗");
  m_connectFailedReason = ConnectFailedReason::LOGIN_FAILED;
  OnConnectFailedByWb1LoginEvent();
}

// --- the picture code before it

void LoginModel::showVerifyCode(std::shared_ptr<WbLegacy::VerifyTransceiver> link) {
  m_verifyTransceiver = std::move(link);
  m_verifyTransceiver->OnReceiveHsEncodePicEvent.add(
      {this, [this](const WbLegacy::Protocols::HsEncodePic& picture) { OnReceiveVerifyPictureEvent(picture); }});
  m_verifyTransceiver->OnReceiveHsEncodeResultEvent.add({this, &LoginModel::onVerified});
  m_state.Transit(CONNECT_TO_VERIFY);
}

void LoginModel::RequestToVerifyCode(const Types::ConnectParameters& connectParams, uint32_t verifyNum) {
  m_connectParams = connectParams;
  m_isUnderWay = true;
  if (connectParams.userName.empty())
    deny(AccessDenyReason::USER_NAME_IS_EMPTY);
  else
    m_verifyTransceiver->RequestToVerifyCode(connectParams.userName, verifyNum);
}

void LoginModel::pollVerify() {
  constexpr uint32_t kPause = 600;  // milliseconds, after a wrong code
  const auto link = m_verifyTransceiver;
  if (m_state.current() == CONNECT_TO_VERIFY && m_state.entering()) return connectToVerify();
  link->MainProcess();
  if (m_state.current() == WAITING_VERIFY_RECONNECT) {
    if (m_state.elapsed() <= kPause) return;
    link->Reconnect();
    m_state.Transit(VERIFY_PROCESS);
  } else if (link->isClosed() || (!link->isReady() && m_state.elapsed() > m_settings.VerifyConnectTimeout)) {
    m_state.Transit(CONNECT_TO_VERIFY);
  }
}

void LoginModel::connectToVerify() {
  while (m_verifyTransceiver->CanConnect())
    if (m_verifyTransceiver->Connect()) return m_state.Transit(VERIFY_PROCESS);
  m_state.Transit(IDLE);
  m_isUnderWay = false;
  m_connectFailedReason = ConnectFailedReason::VERIFY_FAILED;
  OnConnectFailedByVerifyEvent();
}

void LoginModel::onVerified(bool isSucces, const HsEncodeResult* result) {
  if (isSucces) {
    Tracer::WriteVerbose("驗證碼正確");
    OnReceiveVerifyResultEvent(*result);
    return connect(*result, false);
  }
  Tracer::WriteWarn("驗證碼失敗");
  m_state.Transit(WAITING_VERIFY_RECONNECT);
  deny(AccessDenyReason::HS_CODE_REQUIRED);
}

}  // namespace Va2::User::Login
