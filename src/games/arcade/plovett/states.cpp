#include "games/arcade/common/lamp_ring/state_result.h"
#include "games/arcade/plovett/state_betting.h"

// A round that opens while the result is still shown is sat out.
class Pvt_StateResult : public lamp_ring::StateResult {
 public:
  Pvt_StateResult() { m_iLeastToJoin = std::numeric_limits<int32_t>::max(); }

 protected:
  Routine takeWin() override {
    constexpr int kTicks = 8;
    constexpr float kApart = 0.1f;
    co_await seconds(kTakeDelay);
    for (int i = 0; i < kTicks; ++i) SndMgr->DelayPlay("NOR_SE_MONEY_FLOW", float(i) * kApart);
    co_await rollWin();
  }
};

REGISTER_COMPONENT(Pvt_StateBetting)
REGISTER_COMPONENT(Pvt_StateResult)
