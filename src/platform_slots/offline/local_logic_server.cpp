/*
 * Builds one game's module from its id, makes an offline slot of it over a store that reads and
 * writes the engine's settings, and registers the slot's two systems so that they answer the
 * server's commands.
 */
#include "platform_slots/offline/local_logic_server.h"

#include "engine/service/store.h"
#include "platform_slots/offline/bubbles/game.h"
#include "platform_slots/offline/tessily/game.h"

namespace VyrnSlotGame {
namespace {

LS_GameModule moduleNamed(std::string_view game_id) {
  log::write(log::Debug, "(" + std::string(game_id) + ")");
  if (game_id == "qebTessilys") return tessilyModule(Random::global());
  if (game_id == "Sennavar") return sennavarModule(Random::global());
  if (game_id == "Ulvagen") return ulvagenModule(Random::global());
  throw Error("the offline server has no game \"" + std::string(game_id) + '"');
}

}  // namespace

// An unknown id throws here, before a system is registered. The slot keeps its state through
// m_settings.
LocalLogicServer::LocalLogicServer(std::string_view game_id) : m_slot(moduleNamed(game_id), m_settings) {
  registerSystem(m_slot.game);
  registerSystem(m_slot.jackpot);
  log::write(log::Debug, "LocalLogicServer init");
}

std::string LocalLogicServer::Settings::get(const std::string& key) const { return settings::get(key); }

void LocalLogicServer::Settings::set(const std::string& key, std::string text) { settings::set(key, text); }

}  // namespace VyrnSlotGame
