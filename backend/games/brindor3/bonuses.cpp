#include "bonuses.h"

#include "games/fish/brindor3/rules/weapons.h"

namespace backend::brindor3 {

using namespace fish;
using namespace Brindor3::Player;
using namespace Brindor3::Fish;
using enum ENUM_FISH_KIND;

namespace {

// Its first hit's code has the serial of the bullet that has brought it.
class OwnBonus : public BlastBonus {
 public:
  using BlastBonus::BlastBonus;
  double begin(BlastResultInfo& result) override {
    m_manner.firstSerial = ::fish::BulletHelper::Decode(result.m_BulletCode).serial;
    return BlastBonus::begin(result);
  }
  void playerLeaves() override { m_table.pay(m_gunner, int64_t(m_manner.budget) * bet); }  // what is left of it
};

class DrillBonus : public OwnBonus {
 public:
  using OwnBonus::OwnBonus;
  double begin(BlastResultInfo& result) override {
    result.m_RushTime = m_manner.blasts;
    return OwnBonus::begin(result);
  }
  bool takes(int32_t bulletType) const override {
    return bulletType >= BONUS_DRILL && bulletType <= BONUS_DRILL_EXPLOSION;
  }

 protected:
  int32_t codeDue() const override {  // the last one's is the explosion's
    const bool isExplosion = m_done > 0 && m_done + 1 == m_manner.blasts;
    const int32_t type = isExplosion ? BONUS_DRILL_EXPLOSION : BONUS_DRILL;
    return ::fish::BulletHelper::Code(m_gunner.chair, type, type, m_manner.firstSerial + m_done);
  }
};

// A king's power-up. Its own odds are not paid.
class PowerupBonus : public OwnBonus {
 public:
  using OwnBonus::OwnBonus;
  bool paysCarrier() const override { return false; }
};

// Its multiplier grows with each strike, and only the last one catches.
class MultipliedBonus : public PowerupBonus {
 public:
  using PowerupBonus::PowerupBonus;
  void strike(const BlastReq& blast, BlastResultInfo& result) override {
    if (blast.m_BulletCode != codeDue()) return;
    result.m_RushOdds = int16_t(m_done + 1);
    if (m_done + 1 < m_manner.blasts) {
      result.m_PlayerState = int8_t(m_type);
      ++m_done;
      m_silence = 0;
      return;
    }
    m_manner.budget /= result.m_RushOdds;
    PowerupBonus::strike(blast, result);
    m_table.pay(m_gunner, int64_t(result.Win()) * (result.m_RushOdds - 1));
  }
};

class FireStorm : public FlameBonus {
 public:
  FireStorm(FishTable& table, Gunner& gunner) : FlameBonus(table, gunner, BONUS_FLAME, {5.7, 30, 1}) {}
  void strike(const BlastReq& blast, BlastResultInfo& result) override {
    FlameBonus::strike(blast, result);
    result.m_PlayerState = BONUS_FLAME;
    result.m_RushTime = result.m_RushTime > 0;
  }
};

Vec2 middle(int) { return {}; }
Vec2 bombPoint(int count) {
  constexpr Vec2 bomb_points[] = {{0, 0}, {-400, 200}, {400, 200}, {-400, -200}, {400, -200}};
  return bomb_points[count == 0 ? 0 : (count + 1) % 4 + 1];
}

template <class B>
std::unique_ptr<Bonus> make(Table& table, Gunner& gunner, BlastBonus::Manner manner) {
  return std::make_unique<B>(table, gunner, std::move(manner));
}

template <class B>
std::unique_ptr<Bonus> powerup(int32_t type, Table& table, Gunner& gunner, double before = 5.6) {
  const int strikes = between(table.chance(), 3, 7);
  return make<B>(table, gunner,
                 {type, 0, strikes * between(table.chance(), 25, 60), strikes, before, 0, 2.4, &middle, 500, true});
}

std::unique_ptr<Bonus> powerupOf(ENUM_FISH_KIND king, Table& table, Gunner& gunner) {
  switch (king) {
    case FISH_KRAKEN_TACO:
      return powerup<MultipliedBonus>(POWERUP_TACO, table, gunner);
    case FISH_KRAKEN_CRAB:
      return powerup<MultipliedBonus>(POWERUP_CRAB, table, gunner, 7.6);
    case FISH_KRAKEN_CRYSTAL:
      return powerup<PowerupBonus>(POWERUP_CRYSTAL, table, gunner, 10.6);
    case FISH_KRAKEN_CROCODILE:
      return powerup<PowerupBonus>(POWERUP_CROCODILE, table, gunner);
    case FISH_KRAKEN_TURTLE:
      return powerup<PowerupBonus>(POWERUP_TURTLE, table, gunner);
    case FISH_KRAKEN_DRAGON:
      return powerup<PowerupBonus>(POWERUP_FIRE_DRAGON, table, gunner);
    default:
      return powerup<MultipliedBonus>(POWERUP_THUNDER_DRAGON, table, gunner);
  }
}

}  // namespace

std::unique_ptr<Bonus> bonusCarriedBy(const Fish& fish, Table& table, Gunner& gunner) {
  Chance& chance = table.chance();
  const ENUM_FISH_KIND kind = Own(fish.info.Kind);
  const std::string wish = gunner.seat ? gunner.seat->wish : "";
  if (kKinds[fish.info.Kind] == Rank::Boss) {
    constexpr double kLetsLoose = 1 / 3.0;
    const bool isPlain = wish.empty() ? !happens(chance, kLetsLoose) : wish == "boss";
    return isPlain && kind != FISH_DRAGON_BOMB ? nullptr : powerupOf(kind, table, gunner);
  }
  switch (kind) {
    case FISH_CRAB_MULTI_BOMB: {
      const int blasts = between(chance, 2, 6);
      return make<OwnBonus>(
          table, gunner,
          {BONUS_BOMB, 0, blasts * between(chance, 15, 35), blasts, 0.1, 2.7, 3.3, &bombPoint, 150, true});
    }
    case FISH_CRAB_LASER:
      return make<OwnBonus>(table, gunner,
                            {.type = BONUS_LASER,
                             .budget = between(chance, 60, 160),
                             .before = 4,
                             .flight = 0.8,
                             .place = [chair = gunner.chair](int) { return Vec2{chair % 3 ? 220.f : -220.f, 0}; },
                             .reach = 260});
    case FISH_CRAB_DRILL: {
      const int blasts = between(chance, 5, 9);
      return make<DrillBonus>(table, gunner,
                              {BONUS_DRILL, 0, blasts * between(chance, 10, 22), blasts, 4, 0.7, 0.8, &bombPoint, 200});
    }
    case FISH_CRAB_WHEEL:
      return std::make_unique<WheelBonus>(table, gunner, fish.sid());
    case FISH_ELECTRIC_JELLYFISH:
      return make<OwnBonus>(table, gunner,
                            {.type = BONUS_ELECTRIC,
                             .budget = between(chance, 50, 130),
                             .place = [at = fish.position()](int) { return at; },
                             .reach = 480,
                             .spreads = true});
    default:
      return nullptr;
  }
}

std::unique_ptr<Bonus> bonusFromNowhere(const std::string& name, Table& table, Gunner& gunner) {
  constexpr double kTorpedoes = 0.4;
  if (name == "torpedo" || (name.empty() && happens(table.chance(), kTorpedoes)))
    return make<OwnBonus>(table, gunner,
                          {.type = AUTO_TORPEDO,
                           .budget = between(table.chance(), 30, 70),
                           .place = &middle,
                           .reach = 400,
                           .spreads = true});
  if (name.empty() || name == "flame") return std::make_unique<FireStorm>(table, gunner);
  return nullptr;
}

// --- the wheel

WheelBonus::WheelBonus(Table& table, Gunner& gunner, int32_t crab) : Bonus(table, gunner, BONUS_WHEEL), m_own(table) {
  constexpr int32_t kBigBonus = 400;
  Chance& chance = table.chance();
  m_outcome.fishId = int16_t(crab);
  m_outcome.firstWheel = {0, 40, 0, 60, 0, 50, 0, 80};
  m_outcome.secondWheel = {0, 100, 120, 0, 140, 160};
  m_outcome.thirdWheel = {0, 200, 300};
  m_outcome.results = {0, 0, 0};
  m_outcome.winOdds = kBigBonus;
  for (size_t ring = 0; const auto* values : {&m_outcome.firstWheel, &m_outcome.secondWheel, &m_outcome.thirdWheel}) {
    const int32_t stop = m_outcome.results[ring++] = roll(chance, values->size());
    if (const int32_t prize = (*values)[size_t(stop)]; prize > 0) {
      m_outcome.winOdds = prize;
      break;
    }
  }
}

double WheelBonus::begin(BlastResultInfo& result) {
  result.m_PlayerState = int8_t(m_type);
  m_outcome.bet = result.m_Bet;
  m_outcome.bulletCode = Bonus::code(::fish::BulletHelper::Decode(result.m_BulletCode).serial);
  return 0;
}

void WheelBonus::spin() {
  if (std::exchange(m_isSpinning, true)) return;
  m_own.tellWheel(m_outcome);
  m_table.pay(m_gunner, int64_t(m_outcome.winOdds) * bet);
}

void WheelBonus::tick(double seconds) {
  constexpr double kShow = 20;
  if (!m_gunner.seat) spin();
  if ((m_silence += seconds) > kShow) end();
  Bonus::tick(0);
}

}  // namespace backend::brindor3
