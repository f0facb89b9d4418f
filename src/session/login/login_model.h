#pragma once

#include <memory>

#include "net/morwen/finite_state.h"
#include "net/transport/verify.h"
#include "net/transport/wb1_login.h"

namespace Va2::User::Login {

ENUM_CLASS(ConnectFailedReason, int32_t, VERIFY_FAILED, LOGIN_FAILED, UNKNOWN)

struct LoginModelDesc {
  int16_t gameKind = 0, resumeGameKind = 0;  // of this client; of the game to go back to
  uint32_t VerifyConnectTimeout = 5000;      // milliseconds that a picture-code server gets
};

// The first step of every login: it asks the first-generation login server where the player's session is to be had, or
// takes a server that is known already. Its owner calls MainProcess() in every fixed step. Each login ends in exactly
// one of three events:
//
//   m_model.OnFoundCentralStatusEvent.add({this, &LoginStage::OnFoundL1Server});  // ClientNetwork::DoLogin with it
//   m_model.OnAccessDeniedEvent.add({this, &LoginStage::OnAccessDeniedEvent});    // accessDeniedReason() says why
//   m_model.OnConnectFailedByWb1LoginEvent.add({this, &LoginStage::OnLoginFailedEvent});
//   m_model.DirectLogin({.userName = name, .password = password, .ipEndpoint = server});
class LoginModel : public eng::Thing {
 public:
  explicit LoginModel(const LoginModelDesc&);

  void DirectLogin(const Types::ConnectParameters&);              // by password
  void DirectLoginWithCheckKey(const Types::ConnectParameters&);  // by the key of an earlier login
  void DirectLoginToBase(const Types::ConnectParameters&);        // nobody is asked: it names the base server itself
  void MainProcess();

  // Before a login by password the player may have to type a code that is shown as a picture. The right one begins the
  // login, a wrong one is an OnAccessDeniedEvent, and the next picture follows.
  void showVerifyCode(std::shared_ptr<WbLegacy::VerifyTransceiver>);
  void RequestToVerifyCode(const Types::ConnectParameters&, uint32_t verifyNum);
  eng::Event<const WbLegacy::Protocols::HsEncodePic&> OnReceiveVerifyPictureEvent;
  eng::Event<const WbLegacy::Protocols::HsEncodeResult&> OnReceiveVerifyResultEvent;
  eng::Event<> OnConnectFailedByVerifyEvent;

  eng::Event<const WbLegacy::Wb1LoginTransceiverEventDesc&> OnFoundCentralStatusEvent;
  eng::Event<> OnAccessDeniedEvent, OnConnectFailedByWb1LoginEvent;
  eng::Event<> OnResumeFailed;  // there is no game to go back to; the login goes on

  Types::AccessDenyReason accessDeniedReason() const { return m_accessDeniedReason; }
  ConnectFailedReason connectFailedReason() const { return m_connectFailedReason; }
  const Types::ConnectParameters& userClientConnectParameters() const { return m_connectParams; }
  const std::string& lcEncodeData() const { return m_lcEncode; }  // what a player without a nickname is told

 private:
  ENUM(LoginModelState, int32_t, IDLE, CONNECT_TO_VERIFY, VERIFY_PROCESS, WAITING_VERIFY_RECONNECT, FOUND_DIRECTLY,
       LOGIN_PROCESS)

  void connect(const WbLegacy::Protocols::HsEncodeResult& verified, bool byCheckKey);
  void pollLogin();
  void pollVerify();
  void connectToVerify();
  void onVerified(bool isSucces, const WbLegacy::Protocols::HsEncodeResult*);

  bool ends();  // the login under way; false: it has ended already
  void found(const WbLegacy::Wb1LoginTransceiverEventDesc&);
  void deny(Types::AccessDenyReason);
  void fail();

  LoginModelDesc m_settings;
  Types::ConnectParameters m_connectParams;
  Morwen::FiniteState<LoginModelState> m_state{IDLE};
  bool m_isUnderWay = false;
  std::shared_ptr<WbLegacy::Wb1LoginTransceiver> m_loginTransceiver;
  std::shared_ptr<WbLegacy::VerifyTransceiver> m_verifyTransceiver;
  Types::AccessDenyReason m_accessDeniedReason = Types::AccessDenyReason::UNDEF;
  ConnectFailedReason m_connectFailedReason = ConnectFailedReason::LOGIN_FAILED;
  std::string m_lcEncode;
};

}  // namespace Va2::User::Login
