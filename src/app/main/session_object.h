#pragma once

#include "app/window/error_message_ui.h"

namespace Va2::User {
class IUserClient;
}

// The session object as the application drives it: GameApp makes it at start and pumps it once a frame. ClientNetwork
// derives from it and says how it is made, from a static initialiser:
//
//   const bool isKnown = (ISessionObject::make = [] { return Ref<ISessionObject>(ClientNetwork::Instance()); }, true);
//
// Without one the client runs to its login screen, and every session call of the application is left out.
class ISessionObject : public virtual Thing {
 public:
  static inline Callback<Ref<ISessionObject>()> make;
  static inline bool wasMade = false;  // a game that starts before it plays on its own

  static constexpr int32_t MAX_RECONNECT_TIMES = 12, DELAY_TIME_PER_RECONNECT = 5;  // seconds
  int32_t reLoginCount = 0;      // network checks and refused logins since the last connection
  int32_t m_iDoReconnect = 0;    // 1: back to the lobby, 2: back into the game
  bool m_bCheckNetwork = false;  // it waits until the network answers
  void endReconnection() {       // the player is back, or nobody tries any more
    if (const auto window = PX_ErrorMessageUI::Instance()) window->ShowUI(false);
    m_iDoReconnect = reLoginCount = 0;
    m_bCheckNetwork = false;
  }

  virtual void Update() = 0;
  virtual void networkAnswers() = 0;
  virtual void Disconnect() = 0;
  virtual void LeaveGame() = 0;
  virtual void OnReturnSelectGame() = 0;  // from a game to the lobby
  virtual void OnReturnLogin() = 0;       // ends the session and shows the login screen
  virtual bool DoLogout() = 0;
  virtual void SendUserEnRealIP(const std::string&) = 0;
  virtual Va2::User::IUserClient* userClient() const = 0;  // none before the first login
};
