#pragma once

#include <array>
#include <map>

#include "platform_slots/offline/core/tables.h"

// What the offline server keeps of its one player and of its pools.
namespace VyrnSlotGame {

// Texts by key. This one forgets them when it ends; the client hands in one that is the device's settings.
class LS_Store {
 public:
  virtual ~LS_Store() = default;
  virtual std::string get(const std::string& key) const { return m_texts.contains(key) ? m_texts.at(key) : ""; }
  virtual void set(const std::string& key, std::string text) { m_texts[key] = std::move(text); }

 private:
  std::map<std::string, std::string> m_texts;
};

// In all three, `name` is what their keys begin with: "VyrnSlotLocalServer_qebTessilys". A stored text that can't be
// read is logged, and the defaults hold.

// Coins and levels, as a developer has stored them. No spin changes them.
struct LS_PlayerDAO {
  LS_PlayerDAO(const LS_Store&, const std::string& name);

  int64_t coin = 10000;
  int exp = 0, lv = 1, game_level = 1, vip_level = 0;
};

// The record that an LS_PlayerGameState is made from. Every change is stored, but a new server begins afresh.
class LS_GameDAO {
 public:
  LS_GameDAO(LS_Store&, const std::string& name, const std::string& game_id);
  const Json& get_game_status() const { return GameState; }
  void set_game_status(const Json& field);  // its keys, in place of those that are there

 private:
  LS_Store& m_store;
  std::string m_key;
  Json GameState;
};

// The five pools: grand, major, minor, mini and bonus.
class LS_JackpotDAO {
 public:
  using Pools = std::array<int64_t, 5>;
  static constexpr Pools default_jackpot_info{20'000'000, 7'500'000, 2'000'000, 500'000, 100'000'000};

  LS_JackpotDAO(LS_Store&, const std::string& name);
  const Pools& pools() const { return m_pools; }
  Json get_jackpot_info() const;
  void listWinners() { m_listsWinners = true; }  // from now on the info has "jp_winners", where nobody ever stands
  void add_jackpot_pool(int64_t total_bet);      // all of it to each; only this stores them
  void add_jackpot_info(int jp_type, int64_t amount);  // a pool that would fall below 1 starts again

 private:
  LS_Store& m_store;
  std::string m_key;
  Pools m_pools = default_jackpot_info;
  bool m_listsWinners = false;
};

}  // namespace VyrnSlotGame
