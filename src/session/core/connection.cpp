#include "session/core/connection.h"

#include "engine/core/clock.h"

namespace Va2::User::Detail {

using Common::Command;
using Transceiver::LoginTransceiver;
using Types::AccessDenyReason;
using Link = Transceiver::Transceiver;

namespace {
constexpr uint32_t kTransferLimit = 5'000, kRegisterLimit = 10'000, kLogoutLimit = 3'000;  // milliseconds
constexpr uint32_t kRepeats = 4;
}  // namespace

void Connection::Connect(const Types::ConnectParameters& connectParameters) {
  if (!IsUnconnected()) return;
  Morwen::Assert::IsTrue(!m_toConnect);
  parameters = m_given = connectParameters;
  m_toConnect = true;
}

bool Connection::mayTryAgain() { return ++m_reconnectCounter <= kRepeats; }

void Connection::MainProcess() {
  if (m_toDisconnect && IsConnecting()) return callOff();
  const State state = m_state.Tick();
  if (m_login) m_login->MainProcess();
  if (m_base && state != BASE_CONNECTED) m_base->MainProcess();
  poll(state);
}

void Connection::poll(State state) {
  switch (state) {
    case INITIAL:
      if (m_toDisconnect)
        m_state.Transit(FINAL);
      else if (m_toConnect)
        m_state.Transit(directly ? LOGIN_CONNECTED : LOGIN_CONNECTING);
      break;
    case LOGIN_CONNECTING:
      connectToLogin();
      break;
    case LOGIN_WAIT_RECONNECT:
      if (m_reconnectDelay) m_state.Transit(LOGIN_CONNECTING);
      break;
    case LOGIN_CONNECTED:
      if (directly)
        connectToBase(m_given);
      else
        requestTransfer();
      break;
    case BASE_CONNECTING:
      awaitBase();
      break;
    case BASE_WAIT_RECONNECT:
      if (m_reconnectDelay) m_state.Transit(directly || mayAskAgain() ? LOGIN_CONNECTED : LOGIN_CONNECTING);
      break;
    case BASE_REGISTERING:
      registerAtBase();
      break;
    case BASE_CONNECTED:
      serve();
      break;
    case BASE_DISCONNECTING:
      leave();
      break;
    case FINAL:
      break;
  }
}

void Connection::connectToLogin() {
  if (m_state.entering()) {
    m_login = std::make_unique<LoginTransceiver>();
    m_login->Connect(m_given);
  }
  if (m_login->isConnected())
    m_state.Transit(LOGIN_CONNECTED);
  else if (m_login->isLost())
    failed(LOGIN_WAIT_RECONNECT);
  else if (m_login->connectState() == Link::ACCESS_DENIED)
    deny(m_login->accessDenyReason());
}

void Connection::requestTransfer() {
  if (m_login->isLost()) return failed(LOGIN_WAIT_RECONNECT);
  if (m_state.entering()) m_login->RequestTransfer(m_given.initialGameName);
  const auto transfer = m_login->transferState();
  if (transfer == LoginTransceiver::PERMITTED) {
    parameters = m_login->baseConnectParameters();
    connectToBase(parameters);
  } else if (transfer == LoginTransceiver::REJECTED && ++m_reconnectTries <= m_given.reconnectMaxTries) {
    m_state.Transit(LOGIN_CONNECTED);
  } else if (transfer == LoginTransceiver::REJECTED || m_state.elapsed() > kTransferLimit) {
    deny(AccessDenyReason::NO_BASE);
  }
}

bool Connection::mayAskAgain() const {
  return m_login->isConnected() && m_login->transferState() == LoginTransceiver::PERMITTED;
}

void Connection::connectToBase(const Types::ConnectParameters& server) {
  m_base = std::make_unique<Link>();
  m_base->OnCommandEvent.add({this, [this](Command& command) { m_owner.received(command); }});
  m_base->Connect(server);
  m_state.Transit(BASE_CONNECTING);
}

void Connection::awaitBase() {
  if (m_base->isConnected())
    m_state.Transit(BASE_REGISTERING);
  else if (m_base->isLost())
    failed(BASE_WAIT_RECONNECT);
  else if (m_base->connectState() == Link::ACCESS_DENIED)
    deny(m_base->accessDenyReason());
}

void Connection::registerAtBase() {
  if (m_state.entering() && m_base->isConnected()) {
    m_isRegistered = false;
    m_getUserInfoTimeout.Start(kRegisterLimit);
    SendCommand(Command(UserToBaseCommandType::REQUEST_USER_INFO, gameProfile));
  }
  if (m_getUserInfoTimeout) {
    m_getUserInfoTimeout.Clear();
    m_base->Disconnect();
  }
  if (m_isRegistered && isTransferred()) {
    m_login.reset();
    m_reconnectTries = 0;
    m_state.Transit(BASE_CONNECTED);
  } else if (m_base->isLost()) {
    eng::log::write(eng::log::Info, "Disconnected by Base when registering: " + m_given.userName);
    if (directly && mayTryAgain())
      m_state.Transit(LOGIN_CONNECTED);
    else
      deny(AccessDenyReason::REGISTER_BASE_FAIL);
  } else if (m_login && m_login->transferState() == LoginTransceiver::CANCELED) {
    deny(AccessDenyReason::REGISTER_BASE_FAIL);
  } else if (m_login && m_login->isLost() && !isTransferred()) {
    m_base.reset();
    failed(LOGIN_WAIT_RECONNECT);
  }
}

bool Connection::isTransferred() const {
  return !m_login || (m_login->isLost() && m_login->transferState() == LoginTransceiver::COMPLETE);
}

void Connection::serve() {
  if (m_state.entering() && !m_owner.connected()) m_toDisconnect = true;
  if (m_base->isConnected()) m_owner.sendQueued();
  m_base->MainProcess();
  if (m_toDisconnect && m_base->isConnected()) SendCommand(Command(UserToBaseCommandType::LOGOUT));
  if (m_toDisconnect || m_base->isLost()) m_state.Transit(BASE_DISCONNECTING);
}

void Connection::leave() {
  if (m_state.elapsed() > kLogoutLimit) m_base->Disconnect();  // the server should have closed it
  if (!m_base->isLost()) return;
  finish();
  m_owner.disconnected();
}

void Connection::failed(State wait) {
  Types::ReconnectParameters next;
  if (++m_reconnectTries <= m_given.reconnectMaxTries) next = {.wantReconnect = true, .delay = m_given.reconnectDelay};
  m_owner.connectFailed(next);
  if (!next.wantReconnect) return deny(AccessDenyReason::NO_BASE);
  m_reconnectDelay.Start(next.delay);
  m_state.Transit(wait);
}

void Connection::deny(AccessDenyReason reason) {
  finish();
  m_owner.accessDenied(reason);
}

void Connection::callOff() {
  if (m_base && m_base->isConnected()) SendCommand(Command(UserToBaseCommandType::LOGOUT));
  finish();
  m_owner.disconnected();
}

void Connection::finish() {
  m_login.reset();
  m_base.reset();
  m_state.Transit(FINAL);
  m_state.Tick();  // at once: whoever hears of it may ask, and must not end it again
}

}  // namespace Va2::User::Detail
