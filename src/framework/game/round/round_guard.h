#pragma once

#include "engine/engine.h"
#include "framework/game/core/round_order.h"

namespace betting {

// What every client of timed rounds minds in the server's commands: that they keep their order, and belong to the round
// that the player is in. The component with the link derives from it, too, and says where it stands.
//
//   link->admits = {this, &HB_Join::OnCommand};
//   void HB_Join::Recv_Resulting(uint32_t roundNo, int32_t win) { if (!_chkRoundNo(roundNo)) return; ... }
class RoundGuard {
 protected:
  struct Standing {
    uint32_t roundNo;
    int32_t state;
    std::string_view stateName;
    bool isWaiting, isSettling;  // for a round to open; shows the result
  };
  template <class State>
  static Standing standingAt(uint32_t roundNo, State now, State waiting, State settling) {
    return {roundNo, int32_t(now), enumName(now), now == waiting, now == settling};
  }

  explicit RoundGuard(RoundOrder order) : m_recvOrder(order) {}
  ~RoundGuard() = default;

  virtual Standing standing() const = 0;
  virtual bool& waitsForNextRound() = 0;  // whether the player sits the round out
  virtual void report(const std::string& trouble) = 0;
  virtual void leaveBroken() = 0;  // once

  virtual bool OnCommand(uint8_t type);
  void _showStateErr(uint8_t type);
  bool _chkRoundNo(uint32_t recvRoundNo);
  void sitOut(std::string_view command);                          // that came while the screen was elsewhere
  void restart() { m_recvOrder.restart(), m_bStateErr = false; }  // as before the first command

  RoundOrder m_recvOrder;

 private:
  bool m_bStateErr = false;
};

}  // namespace betting
