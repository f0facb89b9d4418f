#include "games/arcade/common/lamp_ring/rules/recv_order.h"

namespace lamp_ring {

RecvOrder::Verdict RecvOrder::judge(uint8_t type, Protocol::EM_GAME_STATE stu, bool waitsForNextRound) {
  if (m_guard == Traits::Guard::None) return Verdict::Taken;
  const RecvCmd before = m_rcBefRecvStu;
  const bool isStrict = m_guard == Traits::Guard::Strict;
  switch (type) {
    case G2U_JOIN_LOBBY_COMPLETE:
      return before == NONE ? take(JOIN_LOBBY_COMPLETE) : Verdict::Dropped;
    case G2U_JOIN_ROOM_ACK:
      return before == JOIN_LOBBY_COMPLETE ? take(JOIN_ROOM) : Verdict::Dropped;
    case G2U_GAME_BETTING:
      if (before != JOIN_ROOM && stu != Protocol::GAME_STATE_SETTLE &&
          !(before == RESULT && stu == Protocol::GAME_STATE_WAIT))
        return Verdict::Dropped;
      m_bRecvBetAck = false;
      return take(BETTING);
    case G2U_GAME_STOP_BETTING:
      return before == BETTING ? take(STOP_BETTING) : refuse(STOP_BETTING);
    case G2U_GAME_DRAWING: {
      const bool isDue = before == STOP_BETTING && (m_bRecvBetAck || !isStrict);
      return isDue || waitsForNextRound || before == JOIN_ROOM ? take(SPIN) : refuse(SPIN);
    }
    case G2U_GAME_RESULTING:
      return before == SPIN ? take(RESULT) : refuse(RESULT);
    case G2U_BET_ACK:
      if (isStrict && before != BETTING && before != STOP_BETTING) return Verdict::Dropped;
      m_bRecvBetAck = true;
      return Verdict::Taken;
    case G2U_UPDATE_BET_STATE:
      return before == BETTING ? Verdict::Taken : Verdict::Dropped;
    default:
      return Verdict::Dropped;
  }
}

RecvOrder::Verdict RecvOrder::take(RecvCmd step) {
  m_rcBefRecvStu = step;
  return Verdict::Taken;
}

RecvOrder::Verdict RecvOrder::refuse(RecvCmd step) const {
  const bool isBetweenRounds = m_rcBefRecvStu == JOIN_ROOM || m_rcBefRecvStu == RESULT;
  const bool isRepeated = m_guard == Traits::Guard::Lenient && m_rcBefRecvStu == step;
  return isBetweenRounds || isRepeated ? Verdict::Dropped : Verdict::Broken;
}

}  // namespace lamp_ring
