#pragma once

#include "games/table/chinese_poker/rules/protocol.h"

namespace chinese_poker {

// Which of the server's commands may follow which. What comes out of turn is dropped.
class RecvOrder {
 public:
  enum RecvCmd : uint8_t {
    NONE,
    JOIN_LOBBY_COMPLETE,
    RECOVER,
    HALL,
    JOIN_ROOM,
    BETTING,
    STOP_BETTING,
    SORT_CARD,
    STOP_SORT_CARD,
    DRAW,
    RESULT
  };
  struct Screen {
    bool isInHall = false, isWaiting = false;  // for a round to open; for the cards
    bool hasJoinedHalfway = false;             // the player watches a round without a part in it
  };

  bool admits(uint8_t command, const Screen&);
  void restart() { *this = {}; }

 private:
  RecvCmd m_rcBefRecvStu = NONE;
  bool m_bRecvBetAck = false, m_bRecvSortAck = false;  // of this round
};

}  // namespace chinese_poker
