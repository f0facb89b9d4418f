#include "games/arcade/common/lamp_ring/state_result.h"
#include "games/arcade/plovett/state_betting.h"

// A round that opens while the result is still shown is sat out.
class Pvt_StateResult : public lamp_ring::StateResult {
 protected:
  Routine takeWin() override {
    constexpr int kTicks = 8;
    constexpr float kApart = 0.1f;
    co_await seconds(kTakeDelay);
    for (int i = 0; i < kTicks; ++i) SndMgr->DelayPlay("NOR_SE_MONEY_FLOW", float(i) * kApart);
    co_await rollWin();
  }

  bool joinsLate() const override { return false; }
};

REGISTER_COMPONENT(Pvt_StateBetting)
REGISTER_COMPONENT(Pvt_StateResult)
