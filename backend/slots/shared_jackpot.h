#pragma once

#include <optional>

#include "backend/core/seat.h"
#include "framework/game/jackpot/pjp_level.h"
#include "jackpot_pools.h"

namespace backend {

// The jackpot game that slots share, inside a slot's own commands: the pick board in mode 9, the wheel in modes 11 and
// 12, none in any other. The setting JackpotMode gives every slot another mode. Its deals are "jackpot", or by prize
// "mini", "minor", "major", "grand" and, on the wheel, "score".
class SharedJackpot {
 public:
  struct Protocol {
    uint8_t startReq, spinReq, settleReq, startAck, spinAck, settleAck, broadcast;
    int32_t statusInGame = 4, statusAfter = 0;  // as this slot numbers its states
  };
  SharedJackpot(Seat&, int mode, Protocol);

  // For the join reply.
  int32_t mode() const { return m_mode; }
  static std::vector<pX_PJPLevel> levels() { return {{100, 100}, {1, 50}}; }  // from such a bet on, such a share
  std::vector<int32_t> values() const { return m_pools.values(); }

  bool knows(std::string_view deal) const;
  bool feed(int64_t bet);  // true: luck has it that this bet wins the game
  // Which prize it will be is drawn here. How much a pool holds counts once that is told, and only as it is paid the
  // pool falls: it stands beside the reels, where a fall would give the result away.
  void start(int64_t bet, std::string_view deal = "");
  bool isRunning() const { return m_isRunning; }
  bool command(Message&);  // false: none of its own
  void finish();           // pays at once: clients don't come back to a jackpot game
  Frame nextRequest() const;

 private:
  static constexpr int pickMode = 9, places = 12, picksOfLevel = 3;
  static constexpr int32_t refused = 1;
  bool isOn() const { return m_mode == pickMode || m_mode == 11 || m_mode == 12; }
  void spinWheel();
  void settleWheel();
  void startLevel();
  void pick(int32_t place);
  void settlePick();
  bool isLastPick() const;
  int32_t win();  // from the first question on the same

  Seat& m_seat;
  int32_t m_mode;
  Protocol m_protocol;
  JackpotPools& m_pools;
  bool m_isRunning = false, m_awaitsSettle = false;
  int32_t m_prize = 0;  // a pool, or from 4 on a place of the wheel
  int m_percent = 0;    // of the pool
  std::optional<int32_t> m_win;
  int32_t m_level = -1, m_score = 0;
  std::vector<int32_t> m_picksToCome, m_board;  // scores; on the board, 0 is closed
};

}  // namespace backend
