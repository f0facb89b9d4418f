#pragma once

#include <string>

// Until the lobby's loading screen stands: which game it has opened, and that the game is ready.
namespace gravona {

struct LoadingBar {
  static inline std::string m_sGameName;
  static void SetGameReady() {}
};

}  // namespace gravona
