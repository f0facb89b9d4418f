#pragma once

#include "framework/game/round/betting_state.h"
#include "games/table/common/panels/auto_rebet.h"

namespace table {

// A betting phase that repeats the last bets by itself while the player wants that. A chip laid by hand ends it, and so
// does an empty table.
class AutoBetting : public betting::ReportedBetting {
 public:
  Ref<AutoRebet> autoRebet;

  void clear() override;
  void onRecvBetAck(bool bSucess, bool bReBet) override;
  FIELDS_ON(ReportedBetting, autoRebet)

 protected:
  std::optional<int64_t> amountFor(int area) override;
  void stepped(Step) override;
  void closed() override;
  virtual int64_t worthOf(int32_t level) const { return level; }  // of a chip
  virtual void barIsIn() {}
  virtual void timeIsUp() = 0;  // and the final bet has gone
  virtual void accepted() = 0;
  virtual void refused() = 0;

  Routine BetBarBtnIn();  // the bar comes, then the last bets, and the countdown begins

 private:
  void onAutoRebet();
  void ShowAutoRebet(bool isOn, bool blShow);
};

}  // namespace table
