#pragma once

#include "platform_slots/offline/core/slot_game_system.h"
#include "vyrn/offline/local_server.h"

namespace VyrnSlotGame {

// Stands in for the platform when a slot's scene is started on its own, and plays one game by its full mathematics:
// the modules "game" and "jackpot". It draws from the engine's chance and stores in the device's settings.
class LocalLogicServer : public Vyrn::Vyrn_BaseLocalServer {
 public:
  explicit LocalLogicServer(std::string_view game_id = "qebTessilys");  // or "Sennavar", "Ulvagen"; another throws

 private:
  struct Settings : LS_Store {
    std::string get(const std::string& key) const override;
    void set(const std::string& key, std::string text) override;
  };

  Settings m_settings;
  LS_OfflineSlot m_slot;
};

}  // namespace VyrnSlotGame
