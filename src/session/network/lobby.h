#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"

namespace Va2 {
struct ThemeInfo;
}

// What the session asks of the login screen, the lobby, the loading screen and the platform's lobby, all of which stand
// on it. The lobby derives from it and makes itself known from a static initialiser:
//
//   static const bool isKnown = (ILobby::instance = new SessionLobby, true);      // class SessionLobby : public ILobby
//
// Where there is none, as in a game on its own, nothing happens.
class ILobby : public Thing {
 public:
  static ILobby& Instance();
  static inline ILobby* instance = nullptr;

  // An attempt to log in leads to ClientNetwork::DoLogin, or it ends with a message and HandleLoginFinished(false).
  virtual void resetLogin() {}  // none is under way any more
  virtual void startLogin() {}  // with the account of last time
  virtual void saveAccount() {}

  virtual void setGameList(const std::string&) {}  // the base server's text: which games are open
  virtual void resetGameList() {}

  virtual void openEvents() {}   // after a login
  virtual void closeEvents() {}  // after a log-out or a lost connection

  // The game has several themes: the player chooses one, for ClientNetwork::JoinGame.
  virtual void chooseTheme(const std::vector<Va2::ThemeInfo>&, const std::string& /*gameName*/) {}

  // Slots and web games of the operator's platform. A failure without a "Code" says that no answer came.
  using Answer = Callback<void(const Json&)>;
  virtual bool isInPlatformGame() { return false; }
  virtual void leavePlatformGame() {}  // and remember it as the one to come back to
  virtual void enterPlatformGame(const std::string& /*gameName*/, Answer /*success*/, Answer /*failure*/) {}
  virtual void openWebGame(const std::string& /*gameName*/) {}

  // The way back after a lost connection. From now on the scene "LoadingGame" opens the session's game of this name;
  // without one, the platform's game that was left.
  struct Game {
    std::string name;
    bool isPlatformSlot = false, isWebGame = false;
  };
  virtual Game prepareReturn(const std::string& gameName) { return {.name = gameName}; }
  virtual void loadGamePicture() {}  // for that scene
};
