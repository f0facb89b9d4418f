#pragma once

#include <optional>

#include "platform_slots/offline/core/tables.h"

namespace VyrnSlotGame {

// What the client is told of one step of a special game: where the game stands, and values under the game's own
// numbers.
class LS_FeverMap {
 public:
  enum State { Init = 1, Process, Recovery, End };

  explicit LS_FeverMap(State id) : m_id(id) {}
  LS_FeverMap& append(int key, Json value) {
    m_map.set(std::to_string(key), std::move(value));
    return *this;
  }
  Json get(int key) const { return m_map[std::to_string(key)]; }
  Json exported() const { return Json::object().set("sg_state", m_id).set("sg_map", m_map); }

 private:
  State m_id;
  Json m_map = Json::object();
};

// One step of a special game. A step that has made no map was refused.
struct LS_FeverLevelResult {
  bool has_error() const { return !fever_map; }

  int sg_id = -1;
  bool is_gameover = false;
  int64_t win_amount = 0;
  std::optional<LS_FeverMap> fever_map;
  Json last_reel = Json::object();  // to be shown to a player who comes back; empty: the earlier ones
};

}  // namespace VyrnSlotGame
