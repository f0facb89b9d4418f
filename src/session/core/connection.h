#pragma once

#include <memory>

#include "net/morwen/finite_state.h"
#include "net/records/user.h"
#include "session/core/transceiver.h"

namespace Va2::User::Detail {

// The way to a registered session with a base server, and its end: directly, or through a login server that names the
// base server. Every Connect() has exactly one outcome: connected, later followed by disconnected; accessDenied; or
// disconnected alone, when it was called off on the way.
class Connection : public eng::Thing {
 public:
  class Owner {
   public:
    virtual ~Owner() = default;
    virtual bool connected() = 0;  // false: leave again at once
    virtual void connectFailed(Types::ReconnectParameters&) = 0;
    virtual void accessDenied(Types::AccessDenyReason) = 0;
    virtual void disconnected() = 0;
    virtual void received(Common::Command&) = 0;  // from the base server
    virtual void sendQueued() = 0;                // once in every poll while it is connected
  };

  explicit Connection(Owner& owner) : m_owner(owner) {}
  void Connect(const Types::ConnectParameters&);
  void Disconnect() { m_toDisconnect = true; }
  void MainProcess();
  void registered() { m_isRegistered = true; }  // the player's data have arrived
  bool mayTryAgain();                           // a few repeats for the whole session, of whatever kind
  void SendCommand(const Common::Command& command) { m_base->SendCommand(command); }

  bool IsUnconnected() const { return m_state.current() == INITIAL; }
  bool IsConnecting() const { return m_state.current() > INITIAL && m_state.current() < BASE_CONNECTED; }
  bool IsConnected() const { return m_state.current() == BASE_CONNECTED; }
  bool IsDisconnecting() const { return m_state.current() == BASE_DISCONNECTING; }
  bool IsDisconnected() const { return m_state.current() == FINAL; }
  bool hasBase() const { return m_base != nullptr; }

  bool directly = false;  // the parameters name the base server itself
  GameProfile gameProfile;
  Types::ConnectParameters parameters;  // the base server's as soon as the login server has named it

 private:
  ENUM(State, uint8_t, INITIAL, LOGIN_CONNECTING, LOGIN_WAIT_RECONNECT, LOGIN_CONNECTED, BASE_CONNECTING,
       BASE_WAIT_RECONNECT, BASE_REGISTERING, BASE_CONNECTED, BASE_DISCONNECTING, FINAL)

  void poll(State);
  void connectToLogin();
  void requestTransfer();
  void connectToBase(const Types::ConnectParameters&);
  void awaitBase();
  void registerAtBase();
  void serve();
  void leave();

  void failed(State wait);
  void deny(Types::AccessDenyReason);
  void callOff();
  bool isTransferred() const;
  bool mayAskAgain() const;  // the login server, for another base server
  void finish();

  Owner& m_owner;
  Morwen::FiniteState<State> m_state{INITIAL};
  std::unique_ptr<Transceiver::LoginTransceiver> m_login;  // none when directly
  std::unique_ptr<Transceiver::Transceiver> m_base;
  Types::ConnectParameters m_given;  // where every attempt begins
  bool m_toConnect = false, m_toDisconnect = false, m_isRegistered = false;
  uint32_t m_reconnectTries = 0, m_reconnectCounter = 0;
  Morwen::Chrono::TimedBool m_reconnectDelay, m_getUserInfoTimeout;
};

}  // namespace Va2::User::Detail
