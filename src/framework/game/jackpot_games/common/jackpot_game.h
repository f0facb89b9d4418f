#pragma once

#include "framework/game/jackpot/jp_ctrl_mgr.h"

class PX_NumberRoll;
class SpinBar;

// What the controllers of the wheel and of the pick game share: their place on the slot's screen, the board of pools
// in its top bar, and the patience with the server.
class JackpotGame : public pX_JpCtrlBase {
 public:
  void UpdateJpMode() override;
  FIELDS(JpBoardMgr)

 protected:
  // A copy of the template on the slot's screen: where a pX_JpNone kept the place, else right under the bars.
  static Object& place(std::string_view shape);

  void onStart() override;
  void setUpBoard(Ref<SpinBar>, const std::vector<pX_PJPLevel>&, const std::vector<int32_t>& values);
  void giveBarBack();  // after a game that was broken off
  void showCredit();   // the server's, in the top bar

  // Asks until the flag is set: what comes twice the server answers again, or refuses. After 30 s without an answer the
  // slot joins anew, which breaks this game off; the server pays its prize then.
  Routine ask(Callback<void()> request, bool* isAnswered);

  Ref<SpinBar> m_bar;
};

namespace jackpot {
constexpr int32_t kPools = 4;  // 0 Mini, 1 Minor, 2 Major, 3 Grand

void trace(std::string_view line);  // with the time, for the development console
std::string listed(const std::vector<int32_t>&);

// Both begin at once; what they give is waited for until the motion is over.
Wait roll(PX_NumberRoll&, double target);  // also when the number has nowhere to go
Wait replay(ComponentTween&);
}  // namespace jackpot
