/*
 * Keeps the player's levels, the game's record and the five pools in memory and writes the last
 * two as JSON text to an LS_Store. The player and the pools are read back through readStored when
 * they are made; the game's record is not, and starts from its defaults.
 */
#include "platform_slots/offline/core/stores.h"

#include "engine/core/clock.h"

namespace VyrnSlotGame {
namespace {

// The numbers under these names, all of them or none.
template <size_t N>
void readStored(const LS_Store& store, const std::string& key, const std::array<const char*, N>& names,
                std::array<int64_t, N>& numbers) {
  const std::string stored = store.get(key);
  if (stored.empty()) return;
  try {
    const Json record = Json::parse(stored);
    // Filled first and copied at the end, so a failure at the third name doesn't leave two stored
    // numbers among the defaults.
    std::array<int64_t, N> read;
    for (size_t i = 0; i < N; ++i) {
      if (!record.has(names[i])) throw eng::Error(std::string("it lacks ") + names[i]);
      read[i] = record[names[i]].whole();
    }
    numbers = read;
  } catch (const eng::Error& e) {
    eng::log::write(eng::log::Warning, key + " can't be read: " + e.what());
  }
}

}  // namespace

LS_PlayerDAO::LS_PlayerDAO(const LS_Store& store, const std::string& name) {
  // The defaults go in, and come out again when nothing can be read.
  std::array<int64_t, 5> n{coin, exp, lv, game_level, vip_level};
  readStored(store, name + "_PlayerData", std::array{"coin", "exp", "lv", "game_level", "vip_level"}, n);
  coin = n[0], exp = int(n[1]), lv = int(n[2]), game_level = int(n[3]), vip_level = int(n[4]);
}

LS_GameDAO::LS_GameDAO(LS_Store& store, const std::string& name, const std::string& game_id)
    : m_store(store), m_key(name + "_GameState") {
  merge(GameState.set("game_id", game_id),
        Json::parse(R"({"user_id": "100001", "current_sg_id": [], "one_play_win_amount": 0, "league_id": "",
                        "last_main_reels": {}, "special_game_state": {}, "is_fever": false, "game_buffer": {},
                        "win_special_symbols": {}, "bet_lines": 50, "last_fever_reels": {}, "extra_info": {}})"));
}

// as_json_dict has no user_id or game_id; merging instead of replacing keeps them in the record.
void LS_GameDAO::set_game_status(const Json& field) { m_store.set(m_key, merge(GameState, field).write()); }

LS_JackpotDAO::LS_JackpotDAO(LS_Store& store, const std::string& name) : m_store(store), m_key(name + "_JackpotInfo") {
  // The names are the ones that get_jackpot_info writes: the place in the array as text.
  readStored(store, m_key, std::array{"0", "1", "2", "3", "4"}, m_pools);
}

Json LS_JackpotDAO::get_jackpot_info() const {
  Json info = Json::object();
  for (size_t i = 0; i < m_pools.size(); ++i) info.set(std::to_string(i), m_pools[i]);
  return m_listsWinners ? info.set("jp_winners", Json::list()) : info;
}

void LS_JackpotDAO::add_jackpot_pool(int64_t total_bet) {
  for (int jp_type = 0; jp_type < std::ssize(m_pools); ++jp_type) add_jackpot_info(jp_type, total_bet);
  m_store.set(m_key, get_jackpot_info().write());
}

// A pool of 500000 with -499999 added stays at 1; with -500000 it would be 0 and goes back to its
// default. at() throws on a type outside 0 to 4.
void LS_JackpotDAO::add_jackpot_info(int jp_type, int64_t amount) {
  int64_t& pool = m_pools.at(jp_type);
  pool = pool + amount < 1 ? default_jackpot_info[jp_type] : pool + amount;
}

}  // namespace VyrnSlotGame
