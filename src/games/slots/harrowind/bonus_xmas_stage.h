#pragma once

#include "games/slots/harrowind/bonus_stage.h"

namespace Harrowind {

class Bonus1OddsTable;
class Bonus1Spin;

// The gift table. The first spin chooses a multiplier for all gifts; each further one brings a gift, until it stops at
// the place of one that is gone.
class BonusXmasStage : public BonusStage {
 public:
  Ref<Bonus1OddsTable> m_oddsTable;
  Ref<Animator> m_phase;  // says that a multiplier is chosen: "Show" and "Hide"
  Ref<Bonus1Spin> m_spin;

  void takeOdds(const CMD_BonusXmasOddsAck&);
  void takeSpin(const CMD_BonusXmasSpinAck&);
  static void check(const std::vector<int32_t>& panelList, int32_t hitIndex);  // throws at what the table can't show
  FIELDS_ON(BonusStage, m_oddsTable, m_phase, m_spin)

 protected:
  void begin(bool isRecovered) override;
  void shown() override;
  Routine game(bool isRecovered) override;
  int32_t totalWin() const override { return m_cmdSpinAck.m_totalWin; }
  const char* winMusic() const override { return "SD_12Line1"; }

 private:
  Routine announceMultiplier();
  Routine spinMultiplier();
  Routine spinGift(bool isFirst);
  Routine markRow();
  Routine spinUntilResult(Protocol::Command);
  bool isOver() const;

  CMD_BonusXmasOddsAck m_cmdOddsAck;
  CMD_BonusXmasSpinAck m_cmdSpinAck;
  std::vector<int32_t> m_randomMultiOddsList;
  Run m_announced, m_spinning;
};

}  // namespace Harrowind
