#pragma once

#include <optional>

#include "platform_slots/offline/core/stores.h"
#include "vyrn/offline/local_system.h"

namespace VyrnSlotGame {

// How a game pays its jackpots. Four pay their whole pool. Of the bonus pool, and of a base amount, a player gets the
// share that the line bet has of the highest; a game without these settings does not pay it.
struct LS_IngameJackpotHandler {
  enum Type { Grand, Major, Minor, Mini, Bonus };
  struct GoldJackpot {
    int base_coin = 0, max_bet_value = 1;
  };

  std::optional<int64_t> get_jackpot_award(LS_JackpotDAO&, int jp_level_no, int line_bet) const;

  std::optional<GoldJackpot> gold_jp_info;
};

// The module "jackpot": tells the pools, and pays from them for the game system.
class LS_JackpotSystem : public Vyrn::Vyrn_BaseLocalServerSystem {
 public:
  LS_JackpotSystem(std::string cmdID, LS_Store&, const std::string& name, LS_IngameJackpotHandler);
  Json on_get_jp_info();
  std::optional<int64_t> get_qeb_ingame_jackpot_award(int jp_level_no, int line_bet) {
    return m_handler.get_jackpot_award(pools, jp_level_no, line_bet);
  }

  LS_JackpotDAO pools;

 private:
  LS_IngameJackpotHandler m_handler;
};

}  // namespace VyrnSlotGame
