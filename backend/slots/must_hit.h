#pragma once

#include "backend/core/seat.h"
#include "jackpot_pools.h"

namespace backend {

// A slot's side of its theme's must-hit pool. The three commands that come unasked are alike in all slots and are sent
// from here; the two requests differ, so the slot answers them itself, with win() and collect(). A game that has one
// lists the deal "musthit", which also shows the pool on its icon in the lobby.
class MustHit {
 public:
  struct Protocol {
    uint8_t setting, value, winners;
  };
  MustHit(Seat&, Protocol);
  void announce();  // setting, value and winners: after the join reply

  bool feed(int64_t bet);  // true: this bet may take the pool
  void hit();
  bool isHit() const { return m_win > 0; }
  int32_t win() const { return m_win; }
  void collect();  // pays what was hit, if anything

 private:
  void sendNews();

  Seat& m_seat;
  Protocol m_protocol;
  MustHitPool& m_pool;
  int32_t m_win = 0;
  std::string m_toldWinners;
};

}  // namespace backend
