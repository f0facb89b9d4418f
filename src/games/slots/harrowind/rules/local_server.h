#pragma once

#include <deque>

#include "framework/game/core/local_server.h"
#include "games/slots/harrowind/rules/board_walk.h"

namespace Harrowind {

// Harrowind without a session. A player joins in the middle of the board walk. Main spins and fevers are drawn, the
// other rounds follow short scripts; a key of the testers' panel decides the next main spin.
class Local : public LocalServer {
 public:
  Local();
  void join() override;

  int32_t m_recoverState = Define::RECOVER_BONUS_LION;  // in which the player joins

 private:
  void spinMain(const CMD_MainSpinReq&);
  void spinFever();
  void startXmas();
  void spinXmas();
  void spinKitchen();
  void spinLion();
  int32_t win(int32_t amount);  // the new total
  static slot::Face faceFor(int32_t cheatKey);
  int32_t totalBet() const { return m_lineBet * Define::SLOT_LINES; }

  int32_t m_lineBet = 2, m_totalWin = 12800;  // all that was won since the main spin
  static constexpr int32_t LOCAL_CHEAT_NONE = 1000;
  int32_t m_cheatKey = LOCAL_CHEAT_NONE, m_owed = 0;
  slot::Face m_face;
  uint8_t m_feverSymbol = 0;
  int32_t m_extraOdds = 2;
  std::vector<int32_t> m_xmasItems;
  size_t m_kitchenTurn = 0;
  BoardWalk m_walk;
  std::deque<int> m_lionMoves;
};

}  // namespace Harrowind
