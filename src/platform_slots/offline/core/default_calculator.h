#pragma once

#include <memory>

#include "platform_slots/offline/core/main_game_chance.h"
#include "platform_slots/offline/core/main_game_check.h"
#include "platform_slots/offline/core/player_game_state.h"

namespace VyrnSlotGame {

struct LS_JackpotWin {  // once it is paid; the award is part of the spin's or the step's win already
  int win_jp_level = 0;
  int64_t award = 0;
};

// Plays one game: its chance draws, its check pays. A game overrides what it does otherwise, and the steps of its
// special games. All that it knows of the player comes and goes with the state.
class LS_DefaultCalculator {
 public:
  LS_DefaultCalculator(const LS_GameInfo&, eng::Random&, std::unique_ptr<LS_MainGameChance>,
                       std::unique_ptr<LS_MainGameCheck>);
  virtual ~LS_DefaultCalculator() = default;

  // A spin of the main game, of which some winners are drawn again until they lose.
  LS_MainGameResult spin_flow(int bet_value, int bet_lines, LS_PlayerGameState&, int dev_mode) const;
  LS_FeverLevelResult next_fever(const Json& client_action, LS_PlayerGameState&, int dev_mode) const;

  // For "start_game": its "wheel_blocks", what it adds to "extra_info", and a running special game's "current_script".
  virtual Json get_init_reel_info(const LS_PlayerGameState&) const { return Json::list(); }
  virtual Json get_extra_info(const LS_PlayerGameState& state) const { return state.extra_info; }
  virtual Json get_free_recovery(const LS_PlayerGameState&) const { return Json::object(); }

  virtual void update_spin_result(LS_MainGameResult&, const LS_JackpotWin&) const {}
  virtual void update_fever_result(LS_FeverLevelResult&, const LS_JackpotWin&) const {}

 protected:
  virtual LS_MainGameResult spin(const LS_MainGamePlayInfo&, LS_PlayerGameState&, int dev_mode) const;
  // A step of the current special game, which the client has named rightly.
  virtual void fever_game(LS_FeverLevelResult&, const Json& /*client_action*/, LS_PlayerGameState&,
                          int /*dev_mode*/) const {}

  // Draws and checks block 0. `facts` become its temp_special_game_data.
  LS_MainGameResult drawAndCheck(const LS_Grid& strips, const LS_MainGamePlayInfo&, Json facts, Json& extra_info,
                                 int dev_mode) const;
  Json freshBoard() const;
  // The last reels of a running special game, else a fresh board; until it has begun, the symbols that won it.
  Json initialReels(const LS_PlayerGameState&, const LS_Grid& fake_wheels) const;

  eng::Random& m_random;

 private:
  const LS_GameInfo& m_game;
  std::unique_ptr<LS_MainGameChance> m_chance;
  std::unique_ptr<LS_MainGameCheck> m_check;
};

}  // namespace VyrnSlotGame
