#pragma once

#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace lamp_ring {

// Decides whether a command fits the round as far as it has come. What only repeats a step is dropped; what breaks the
// order ends the game.
class RecvOrder {
 public:
  ENUM(RecvCmd, int32_t, NONE, JOIN_LOBBY_COMPLETE, JOIN_ROOM, BETTING, STOP_BETTING, SPIN, RESULT)
  enum class Verdict { Taken, Dropped, Broken };

  explicit RecvOrder(Traits::Guard guard = Traits::Guard::Strict) : m_guard(guard) {}
  Verdict judge(uint8_t type, Protocol::EM_GAME_STATE, bool waitsForNextRound);
  RecvCmd last() const { return m_rcBefRecvStu; }

 private:
  Verdict take(RecvCmd);
  Verdict refuse(RecvCmd step) const;

  Traits::Guard m_guard;
  RecvCmd m_rcBefRecvStu = NONE;
  bool m_bRecvBetAck = false;
};

}  // namespace lamp_ring
