#pragma once

#include "session/network/lobby.h"

// What the session asks of the login screen, the lobby and the loading screen, handed on to them.
class SessionLobby : public ILobby {
 public:
  void resetLogin() override;
  void startLogin() override;
  void saveAccount() override;
  void setGameList(const std::string&) override;
  void resetGameList() override;
  void openEvents() override;
  void closeEvents() override;
  void chooseTheme(const std::vector<Va2::ThemeInfo>&, const std::string& gameName) override;
  bool isInPlatformGame() override;
  void leavePlatformGame() override;
  void enterPlatformGame(const std::string& gameName, Answer success, Answer failure) override;
  void openWebGame(const std::string& gameName) override;
  Game prepareReturn(const std::string& gameName) override;
  void loadGamePicture() override;
};
