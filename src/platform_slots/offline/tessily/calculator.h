#pragma once

#include "platform_slots/offline/tessily/game.h"

namespace VyrnSlotGame {

// Tessily's two special games. The free game begins with a choice between more spins and higher multipliers. In the
// jackpot game the player opens items until three show the jackpot that the check has drawn; it has a board for each
// jackpot that was won.
class LS_qebTessilys_Calculator : public LS_DefaultCalculator {
 public:
  LS_qebTessilys_Calculator(const LS_qebTessilys_game&, eng::Random&);
  Json get_init_reel_info(const LS_PlayerGameState&) const override;
  Json get_free_recovery(const LS_PlayerGameState&) const override;
  void update_spin_result(LS_MainGameResult&, const LS_JackpotWin&) const override;
  void update_fever_result(LS_FeverLevelResult&, const LS_JackpotWin&) const override;

 private:
  using Tables = LS_qebTessilys_game;

  void fever_game(LS_FeverLevelResult&, const Json& client_action, LS_PlayerGameState&, int dev_mode) const override;
  void choose(LS_FeverLevelResult&, LS_SpecialGameState&, int selection) const;
  void free_spin(LS_FeverLevelResult&, LS_PlayerGameState&, int dev_mode) const;
  void openBoard(LS_FeverLevelResult&, LS_PlayerGameState&) const;
  void openItem(LS_FeverLevelResult&, LS_PlayerGameState&, int pick) const;
  LS_List reveal(const LS_List& items, const LS_List& amounts) const;

  const Tables& m_tables;
};

}  // namespace VyrnSlotGame
