#pragma once

#include "entry/catalogue/game_icon_data.h"

// What the lobby asks of the slots and web games of the operator's platform, which stand on it and make themselves
// known from a static initialiser. Where there are none, nothing happens. A slot is entered by
// LoadingBar::startsPlatformGame.
class PlatformGames {
 public:
  static PlatformGames& Instance() {
    static PlatformGames none;
    return instance ? *instance : none;
  }
  static inline PlatformGames* instance = nullptr;

  virtual ~PlatformGames() = default;
  virtual bool isPlaying() const { return false; }
  virtual void enterWebGame(GameIcon) {}
  virtual void exit() {}    // the player goes home: the platform is told, then the lobby shows
  virtual void forget() {}  // the game is over, however that came
};
