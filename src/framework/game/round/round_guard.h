#pragma once

#include "engine/engine.h"
#include "framework/game/core/round_order.h"

namespace betting {

// What every client of timed rounds minds in the server's commands: whether they are news, and belong to the round that
// the player is in. The component with the link derives from it, too, and says where its screen stands.
//
//   void HB_Join::Recv_GameBetting(const Opening& opening) { if (!opens(opening.m_uiRoundNo)) return; ... }
//   void HB_Join::Recv_Resulting(uint32_t roundNo, int32_t win) { if (!follows(RESULT, roundNo)) return; ... }
//   void HB_Join::Recv_BetAck(uint32_t roundNo, int32_t result) { if (!_chkRoundNo(roundNo)) return; ... }  // ever so
//   late
class RoundGuard {
 public:
  bool takesBets() const { return m_recvOrder.step() == RoundOrder::BETTING; }  // the server, now
  bool mayHoldBets() const { return m_recvOrder.wasFoundOpen(); }               // from before a lost connection

 protected:
  using Order = RoundOrder;
  struct Standing {
    uint32_t roundNo;
    std::string_view stateName;
    bool isInRound;  // the screen shows one, and has not come to its result
  };

  RoundGuard() = default;
  ~RoundGuard() = default;

  virtual Standing standing() const = 0;
  virtual void report(const std::string& trouble) = 0;
  virtual void breakOff() = 0;  // the round on the screen never gets its end: back to waiting for the next

  bool opens(uint32_t roundNo);
  bool follows(Order::Step, uint32_t roundNo);
  bool _chkRoundNo(uint32_t recvRoundNo);

  Order m_recvOrder;
};

}  // namespace betting
