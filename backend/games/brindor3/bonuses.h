#pragma once

#include "table.h"

namespace backend::brindor3 {

// What a fish brings its catcher; none for most, and for two kings of three.
std::unique_ptr<fish::Bonus> bonusCarriedBy(const fish::Fish&, Table&, fish::Gunner&);

// What any hit may bring. The name is that of a deal, or empty.
std::unique_ptr<fish::Bonus> bonusFromNowhere(const std::string& name, Table&, fish::Gunner&);

// The prize wheel. Its outcome is drawn with it, told when its player asks, and paid at once.
class WheelBonus : public fish::Bonus {
 public:
  WheelBonus(Table&, fish::Gunner&, int32_t crab);

  int32_t worth() const override { return m_outcome.winOdds; }
  double begin(fish::BlastResultInfo&) override;
  void strike(const fish::BlastReq&, fish::BlastResultInfo&) override {}
  fish::Move plan() override { return {.pause = 1}; }
  void tick(double seconds) override;
  void playerLeaves() override { spin(); }
  void levelEnds() override { spin(), isOver = true; }

  void spin();
  void end() { isOver |= m_isSpinning; }
  bool isSpinning() const { return m_isSpinning; }
  int32_t code() const { return m_outcome.bulletCode; }
  int32_t crab() const { return m_outcome.fishId; }

 private:
  Table& m_own;
  Brindor3::Network::WheelBonusBegin m_outcome;
  bool m_isSpinning = false;
};

}  // namespace backend::brindor3
