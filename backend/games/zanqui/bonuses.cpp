#include "bonuses.h"

#include "games/fish/zanqui/rules/weapons.h"

namespace backend::zanqui {
namespace {

using namespace fish;
using namespace BD2PlusZQ;

class BombBonus : public BlastBonus {
 public:
  using BlastBonus::BlastBonus;

  double begin(BlastResultInfo& result) override {
    result.m_RushOdds = result.m_DieResultList.back().m_FishNowOdds;
    return BlastBonus::begin(result);
  }
};

class DrillBonus : public BlastBonus {
 public:
  using BlastBonus::BlastBonus;

  double begin(BlastResultInfo& result) override {
    result.m_RushTime = m_manner.blasts;
    return BlastBonus::begin(result);
  }
  bool takes(int32_t bulletType) const override { return IsDrill(bulletType); }

 private:
  int32_t codeDue() const override { return DrillCode(m_gunner.chair, m_manner.blasts, m_done); }
};

// The monkey king's odds are what his staff may take.
class ZanquiBonus : public BlastBonus {
 public:
  using BlastBonus::BlastBonus;

  double begin(BlastResultInfo& result) override {
    result.m_RushTime = worth();
    return BlastBonus::begin(result);
  }
  bool paysCarrier() const override { return false; }
};

// It waits for its player, over the end of a level too.
class LaserBonus : public BlastBonus {
 public:
  LaserBonus(FishTable& table, Gunner& gunner, int64_t worth, std::function<void()> refused)
      : BlastBonus(table, gunner,
                   {.type = CANNON_LASER,
                    .firstSerial = LASER_ID,
                    .flight = 0.8,
                    .place = [chair = gunner.chair](int) { return Vec2{IsLeftSeat(chair) ? -150.f : 150.f, 0}; },
                    .reach = 160}),
        m_worth(worth),
        m_refused(std::move(refused)) {}

  void shoot(const ShootReq& shot) override {
    if (std::exchange(m_isFired, true)) return;
    if (!m_table.charge(m_gunner, shot)) {
      isOver = true;
      return m_refused();
    }
    bet = shot.m_Bet;
    m_manner.budget = int32_t(std::min<int64_t>(m_worth / bet, INT16_MAX));
  }
  void strike(const BlastReq& blast, BlastResultInfo& result) override {
    if (m_isFired) BlastBonus::strike(blast, result);
  }
  Move plan() override {
    Move move = BlastBonus::plan();
    move.shot->m_Bet = m_gunner.bet;
    return move;
  }
  void tick(double seconds) override {
    if (m_isFired) BlastBonus::tick(seconds);
  }
  void levelEnds() override { isOver |= m_isFired; }

 private:
  int64_t m_worth;
  std::function<void()> m_refused;
  bool m_isFired = false;
};

}  // namespace

std::unique_ptr<Bonus> bonusCarriedBy(const Fish& fish, int32_t odds, FishTable& table, Gunner& gunner) {
  Chance& chance = table.chance();
  const Kind kind = fish.info.Kind;
  const auto hereAndThere = [](int blast) { return BombStation(blast * 2 + 1); };
  if (IsMarked(kind)) {
    const int blasts = between(chance, 2, 6);
    return std::make_unique<BombBonus>(table, gunner,
                                       BlastBonus::Manner{CANNON_BOMB, BOMB_ID, blasts * between(chance, 15, 35),
                                                          blasts, 2.2, 0, 1.7, &BombStation, 260, true});
  }
  switch (kind) {
    case FISH_BONUS_DRILL_FISH: {
      const int blasts = between(chance, 6, 9);
      return std::make_unique<DrillBonus>(table, gunner,
                                          BlastBonus::Manner{CANNON_DRILL, DRILL_ID, blasts * between(chance, 10, 22),
                                                             blasts, 0.2, 0.8, 1, hereAndThere, 220});
    }
    case FISH_BONUS_POISON_FISH: {
      const int blasts = between(chance, 3, 5);
      return std::make_unique<BlastBonus>(
          table, gunner,
          BlastBonus::Manner{CANNON_POISON, POISON_ID, blasts * between(chance, 15, 35), blasts, 3, 1.4, 2.6,
                             hereAndThere, 170, false, blasts * 5.0});
    }
    case Kind::FISH_BONUS_ELECTRO_JELLYFISH:
      return std::make_unique<BlastBonus>(table, gunner,
                                          BlastBonus::Manner{.type = CANNON_ELECTRIC,
                                                             .firstSerial = ELECTRIC_ID,
                                                             .budget = between(chance, 50, 130),
                                                             .place = [at = fish.position()](int) { return at; },
                                                             .reach = 600});
    case FISH_KRAKEN_ZANQUI:
      return std::make_unique<ZanquiBonus>(table, gunner,
                                           BlastBonus::Manner{CANNON_ZANQUI, ZANQUI_ID, odds, 2 + odds / 60, 3.5, 0, 2,
                                                              [](int) { return Vec2{}; }, ZANQUI_ATK_RANGE});
    default:
      return nullptr;
  }
}

std::unique_ptr<Bonus> laserFor(int64_t worth, FishTable& table, Gunner& gunner, std::function<void()> refused) {
  return std::make_unique<LaserBonus>(table, gunner, worth, std::move(refused));
}

}  // namespace backend::zanqui
