#pragma once

#include "bonus.h"

namespace backend::fish {

// What crabs and kings bring in the shooters whose levels end with a king. Its codes begin where the game's table says.
class OwnBonus : public BlastBonus {
 public:
  using BlastBonus::BlastBonus;
  double begin(BlastResultInfo&) override;
  void tick(double seconds) override;
  void playerLeaves() override;  // pays what is left of it
  void levelEnds() override { playerLeaves(), isOver = true; }
};

// Its result names how often it will strike. The last of its three weapons is the explosion's.
class DrillBonus : public OwnBonus {
 public:
  using OwnBonus::OwnBonus;
  double begin(BlastResultInfo&) override;
  bool takes(int32_t bulletType) const override {
    return bulletType >= m_manner.type && bulletType <= m_manner.type + 2;
  }

 protected:
  int32_t codeDue() const override;
};

// A king's. With each strike its multiplier may grow, which at last counts for all.
class PowerupBonus : public OwnBonus {
 public:
  enum class Grows { Never, AndCatches, AndCatchesAtLast };
  PowerupBonus(FishTable& table, Gunner& gunner, Manner manner, Grows grows, bool paysCarrier = false);

  int32_t worth() const override { return m_worth; }
  bool paysCarrier() const override { return m_paysCarrier; }
  void strike(const BlastReq&, BlastResultInfo&) override;
  void playerLeaves() override;

 private:
  const Grows m_grows;
  const int32_t m_worth;
  const bool m_paysCarrier;
  int32_t m_won = 0;  // before it is multiplied
};

// Where the three rings of a prize wheel stop, the outermost first. Those without a prize lead on, and behind the last
// one is the greatest.
struct WheelOutcome {
  std::vector<int32_t> rings[3], stops;
  int32_t odds;
  static WheelOutcome draw(FishTable&);
};

// The prize wheel of one player: drawn when it is made, told when they ask, and paid at once.
class WheelBonus : public Bonus {
 public:
  WheelBonus(FishTable& table, Gunner& gunner, int32_t type, int32_t crab)
      : Bonus(table, gunner, type), m_outcome(WheelOutcome::draw(table)), m_crab(crab) {}

  int32_t worth() const override { return m_outcome.odds; }
  double lasts() const override { return kShow; }
  double begin(BlastResultInfo&) override;
  void strike(const BlastReq&, BlastResultInfo&) override {}
  Move plan() override { return {.pause = 1}; }
  void tick(double seconds) override;
  void playerLeaves() override { spin(); }
  void levelEnds() override { spin(), isOver = true; }

  void asked();  // by its player, who may not have heard the answer
  void spin();
  void end() { isOver |= m_isSpinning; }
  bool isSpinning() const { return m_isSpinning; }
  int32_t code() const { return m_code; }
  int32_t crab() const { return m_crab; }

 protected:
  virtual void tell(const WheelOutcome&) = 0;

 private:
  static constexpr double kShow = 35;

  const WheelOutcome m_outcome;
  const int32_t m_crab;
  int32_t m_code = 0;
  bool m_isSpinning = false;
};

}  // namespace backend::fish
