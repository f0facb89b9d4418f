/*
 * Works out what a jackpot win pays, takes it from the pool, and answers the client's question
 * about the pools. The award is booked through the DAO before it is returned, so asking for it is
 * already a withdrawal and belongs once to each win.
 */
#include "platform_slots/offline/core/jackpot_system.h"

#include "platform_slots/offline/core/game_status_code.h"

namespace VyrnSlotGame {

// In single precision, as the platform reckons it.
std::optional<int64_t> LS_IngameJackpotHandler::get_jackpot_award(LS_JackpotDAO& dao, int jp_level_no,
                                                                  int line_bet) const {
  // The level is the index into the pools below, so it is tested before any access.
  if (jp_level_no < Grand || jp_level_no > Bonus || (jp_level_no == Bonus && !gold_jp_info)) return {};
  float ofPool = float(dao.pools()[jp_level_no]), ofBase = 0;
  if (jp_level_no == Bonus) {
    // With a pool of 1000, a base of 400 and a bet of 25 out of 100, the share is 0.25: the player
    // gets 250 + 100 = 350, and only the 250 leaves the pool.
    const float share = float(line_bet) / float(gold_jp_info->max_bet_value);
    ofPool *= share;
    ofBase = float(gold_jp_info->base_coin) * share;
  }
  dao.add_jackpot_info(jp_level_no, -int64_t(ofPool));
  const auto award = int64_t(ofPool + ofBase);
  return award < 0 ? std::nullopt : std::optional(award);
}

LS_JackpotSystem::LS_JackpotSystem(std::string cmdID, LS_Store& store, const std::string& name,
                                   LS_IngameJackpotHandler handler)
    : Vyrn_BaseLocalServerSystem(std::move(cmdID)), pools(store, name), m_handler(handler) {
  registerCmd("get_jp_info", {this, &LS_JackpotSystem::on_get_jp_info});
}

Json LS_JackpotSystem::on_get_jp_info() {
  pools.listWinners();
  return LS_GameStatusCode::STATUS_CODE_OK.reply(pools.get_jackpot_info());
}

}  // namespace VyrnSlotGame
