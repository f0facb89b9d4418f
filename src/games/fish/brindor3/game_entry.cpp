/*
 * Sets up a visit to this game on top of the shared main game: picks the graphics quality, offers
 * a local server for play without a network, and passes failures on to the log and the server.
 */
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "games/fish/brindor3/game_state_machine.h"
#include "games/fish/brindor3/net/local_server.h"
#include "games/fish/common/flow/main_game.h"
#include "games/fish/common/stage/debug.h"

namespace Brindor3 {

class GameEntry : public fish::BD2Plus_MainGame {
 public:
  GameEntry() : BD2Plus_MainGame({"Brindor3 III", 3721, "PX_Brindor3"}) {}

 protected:
  std::unique_ptr<::LocalServer> makeLocalServer() const override { return std::make_unique<Network::LocalServer>(); }

  void onStart() override {
    constexpr int kEnoughMemory = 1500;  // in MB
    // Exactly 1500 MB still gives the lower quality. This is set before the base class starts the
    // game, so what starts there finds the choice made.
    GameData::graphicsQuality =
        device().memoryMb > kEnoughMemory ? ENUM_GRAPHICS_QUALITY::DEFAULT : ENUM_GRAPHICS_QUALITY::LOWER;
    files::remove(fish::LogWriter::debug_log_path);  // of the last visit
    BD2Plus_MainGame::onStart();
  }

  void report(const std::string& failure) override {
    const bool keepsLog = std::exchange(fish::LogWriter::isActive, true);  // this one in any case
    fish::LogWriter::WriteLog("Runtime Error -- " + failure);
    // Puts the switch back as it was, so a log that was off takes this one line and stays off.
    fish::LogWriter::isActive = keepsLog;
    dynamic_cast<Network::NetworkManager&>(*m_Network).Send_Error_Msg("Error -- " + failure);
  }
};

}  // namespace Brindor3

REGISTER_COMPONENT(Brindor3::GameEntry)
