#pragma once

#include "games/fish/common/flow/fsm.h"
#include "games/fish/common/net/local_server.h"

class TopViewModel;

namespace fish {

// A shooter's entry. It joins the server, or the local one, and then drives the network and the states in each frame,
// until the server refuses something or the connection is lost. A frame that fails ends the game, and the player joins
// anew. A game derives from it to say who it is.
class BD2Plus_MainGame : public Component {
 public:
  void StopGame();  // for good
  FIELDS(IsDebugMode, IsDebugNetworkPackets, IsDebugLogPrintToScreen, m_Network, m_FSM)

 protected:
  struct Identity {
    std::string GAME_NAME;  // in the log
    int32_t REGISTER_GAME_ID;
    std::string REGISTER_GAME_NAME;  // both for a game that the lobby has not opened
  };
  explicit BD2Plus_MainGame(Identity identity) : m_identity(std::move(identity)) {}
  virtual std::unique_ptr<::LocalServer> makeLocalServer() const { return std::make_unique<LocalServer>(); }
  virtual void report(const std::string& /*failure*/) {}  // to the server

  void onStart() override;
  void onUpdate() override;
  void onDestroy() override;

  bool IsDebugMode = true, IsDebugNetworkPackets = true, IsDebugLogPrintToScreen = false;
  Ref<BD2Plus_Network> m_Network;
  Ref<BD2Plus_FSM> m_FSM;

 private:
  void HandleQuendarLog(log::Level, std::string_view line);
  void keepFire();
  void freeze();

  const Identity m_identity;
  bool m_Running = false;
  Ref<TopViewModel> m_messages;  // since the line was lost
};

}  // namespace fish
