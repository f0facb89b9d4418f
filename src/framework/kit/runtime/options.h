#pragma once

#include <cstdint>
#include <string>

namespace kit {

// Where one game wants the kit to behave otherwise than the others. The defaults are the betting machines'.
struct Options {
  // RemoveAllJob ends a pass that is under way, and drops what is added until the next pass has ended.
  bool removeAllEndsPass = true;
  int32_t longestCallStep = 0;  // above 0: the scheduler's step is the nearest millisecond, and at most this

  std::string infoTag = "[INFO] ", warningTag = "[WARNING] ", errorTag = "[ERROR] ";
  std::string logApp, logServer;  // of uploaded lines; nothing is sent without a server

  bool lenientFlags = false;  // in a sheet only "true" is true, and no word is an error

  bool toleratesUnknownTween = false;  // it is logged and nothing plays
  bool skipsEmptyChainGroups = false;
  bool passesBeginAtStartFrame = false;  // of a frame animation; else only the first one does

  bool soundsThroughLobby = false;  // the game has no sources of its own
  bool unmutesOnEntry = false;
  bool fadesFromLobbyVolume = false;
  bool delayedPlayAlwaysWaits = false;
};

}  // namespace kit
