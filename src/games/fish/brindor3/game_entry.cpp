#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "games/fish/brindor3/game_state_machine.h"
#include "games/fish/brindor3/net/local_server.h"
#include "games/fish/common/flow/main_game.h"
#include "games/fish/common/stage/debug.h"

namespace Brindor3 {

// A failure in a frame stops the game, and leads to the lobby.
class GameEntry : public fish::BD2Plus_MainGame {
 public:
  GameEntry() : BD2Plus_MainGame({"Brindor3 III", 3721, "PX_Brindor3"}) {}

 protected:
  std::unique_ptr<::LocalServer> makeLocalServer() const override { return std::make_unique<Network::LocalServer>(); }

  void onStart() override {
    constexpr int kEnoughMemory = 1500;  // in MB
    GameData::graphicsQuality =
        device().memoryMb > kEnoughMemory ? ENUM_GRAPHICS_QUALITY::DEFAULT : ENUM_GRAPHICS_QUALITY::LOWER;
    files::remove(fish::LogWriter::debug_log_path);  // of the last visit
    BD2Plus_MainGame::onStart();
  }

  void onUpdate() override {
    try {
      BD2Plus_MainGame::onUpdate();
    } catch (const std::exception& failure) {
      const std::string text = std::string("Error -- ") + failure.what();
      StopGame();
      const bool keepsLog = std::exchange(fish::LogWriter::isActive, true);  // this one in any case
      fish::LogWriter::WriteLog("Runtime " + text);
      fish::LogWriter::isActive = keepsLog;
      if (m_Network->link().isLocal()) {
        TopViewModel::Tell("ERROR_RUNTIME\n" + text);
      } else {
        dynamic_cast<Network::NetworkManager&>(*m_Network).Send_Error_Msg(text);
        m_Network->link().leaveWith(LocalizationSystem::GetLocalizedValue("id_fish_weak_signal"));
      }
      throw;  // to the log
    }
  }
};

}  // namespace Brindor3

REGISTER_COMPONENT(Brindor3::GameEntry)
