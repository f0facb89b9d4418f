#pragma once

#include "platform_slots/offline/core/default_calculator.h"
#include "platform_slots/offline/core/jackpot_system.h"
#include "platform_slots/offline/core/main_game_info.h"

namespace VyrnSlotGame {

// The module "game": answers the three commands of one game for one player, each within the call. It tests the bet,
// has the game's calculator play, feeds and pays the jackpots and stores the state. It takes and gives no coins.
// A command that is refused changes nothing.
class LS_SlotGameSystem : public Vyrn::Vyrn_BaseLocalServerSystem {
 public:
  LS_SlotGameSystem(std::string cmdID, LS_Store&, const std::string& name, const LS_GameInfo&,
                    const LS_DefaultCalculator&, LS_JackpotSystem&);
  Json on_start_game(const Json& cmd_data);
  Json on_spin(const Json& cmd_data);
  Json on_next_fever(const Json& cmd_data);
  static int get_win_type(int64_t bet, int64_t win);  // from 0, no win, to 6, fifty bets and more

  const LS_MainGameInfo& bets() const { return m_info; }
  LS_PlayerGameState state() const { return LS_PlayerGameState(m_gameDAO.get_game_status()); }

 private:
  bool isServed(const Json& cmd_data) const { return cmd_data["game_id"].text() == m_info.game().game_id; }
  int maxLinesOrWays() const { return m_info.is_ways_game() ? m_info.game().max_ways : m_info.game().max_lines; }
  const char* linesKey() const { return m_info.is_ways_game() ? "current_costs" : "current_lines"; }
  std::optional<LS_JackpotWin> payJackpot(int jp_level_no, int line_bet);

  LS_GameDAO m_gameDAO;
  LS_PlayerDAO m_player;
  LS_MainGameInfo m_info;
  const LS_DefaultCalculator& m_calculator;
  LS_JackpotSystem& m_jackpots;
};

// All that a game brings to the offline server.
struct LS_GameModule {
  std::unique_ptr<LS_GameInfo> game_info;
  std::unique_ptr<LS_DefaultCalculator> calculator;
  LS_IngameJackpotHandler jackpot_handler;
};

// A game with both of its systems. It knows no scene and no device: the backend plays on it, too.
struct LS_OfflineSlot {
  LS_OfflineSlot(LS_GameModule, LS_Store&);

  const LS_GameModule module;
  LS_JackpotSystem jackpot;
  LS_SlotGameSystem game;
};

}  // namespace VyrnSlotGame
