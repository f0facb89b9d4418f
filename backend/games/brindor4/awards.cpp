#include "awards.h"

#include "games/fish/brindor4/rules/weapons.h"

namespace backend::brindor4 {

using namespace fish;
using namespace Brindor4::Award;
using enum Brindor4::FishType;
using ::fish::BulletHelper;

namespace {

// Its first answer lists wins without fish, and how the feathers fall that show them. The second one takes fish.
class PhoenixBonus : public OwnBonus {
 public:
  PhoenixBonus(FishTable& table, Gunner& gunner, Manner manner)
      : OwnBonus(table, gunner, std::move(manner)), m_worth(m_manner.budget) {}

  int32_t worth() const override { return m_worth; }
  bool paysCarrier() const override { return false; }
  bool takes(int32_t type) const override { return type == Powerup_Phoenix || type == Powerup_PhoenixExplod; }
  void strike(const BlastReq& blast, BlastResultInfo& result) override {
    constexpr int32_t kFeathers = 6, kLeast = 3, kMost = 12;
    if (blast.m_BulletCode != codeDue()) return;
    if (m_done > 0) return OwnBonus::strike(blast, result);
    result.m_PlayerState = Powerup_PhoenixExplod;
    result.m_RushTime = kFeathers;
    result.m_RushOdds = int16_t(roll(m_table.chance(), 30'000));
    const int32_t all = m_manner.budget * 2 / 3;
    for (int32_t left = all; left > kMost;) {
      const int32_t odds = between(m_table.chance(), kLeast, kMost), count = std::min(left / odds, 4);
      result.m_DieResultList.push_back({int16_t(odds), int16_t(count)});
      left -= odds * count;
      m_manner.budget -= odds * count;
      m_table.pay(m_gunner, int64_t(odds) * count * bet);
    }
    ++m_done;
    m_silence = 0;
    m_manner.apart = kShown;
  }
  Move plan() override {
    Move move = OwnBonus::plan();
    if (m_done == 0) move.pause = kShown;
    return move;
  }

 protected:
  int32_t codeDue() const override {
    const int32_t type = m_done ? Powerup_PhoenixExplod : Powerup_Phoenix;
    return BulletHelper::Code(m_gunner.chair, type, type, m_manner.firstSerial + m_done);
  }

 private:
  static constexpr double kShown = 18;
  const int32_t m_worth;
};

// The more it has struck, the more the dragon is awake; then its code changes. The last strike brings wins without
// fish.
class RedDragonBonus : public OwnBonus {
 public:
  using OwnBonus::OwnBonus;
  bool paysCarrier() const override { return false; }
  bool takes(int32_t type) const override { return type == Powerup_RedDragon || type == Powerup_RedDragonSP; }
  double begin(BlastResultInfo& result) override {
    result.m_RushOdds = int16_t(roll(m_table.chance(), 30'000));
    return OwnBonus::begin(result);
  }
  void strike(const BlastReq& blast, BlastResultInfo& result) override {
    constexpr int32_t kAwake = 10'000, kWin = 5;
    if (blast.m_BulletCode != codeDue()) return;
    const int32_t before = m_manner.budget;
    OwnBonus::strike(blast, result);
    const int32_t power = kAwake * m_done / std::max(1, m_manner.blasts - 2);
    result.m_RushOdds = int16_t(std::min(power, kAwake));
    if (!isOver) {
      m_isAwake = m_isAwake || power >= kAwake;
      if (m_isAwake) result.m_PlayerState = Powerup_RedDragonSP;
    } else if (const int32_t count = (before - result.Odds()) / kWin; m_isAwake && count > 0) {
      result.m_DieResultList.push_back({kWin, int16_t(-count)});
      m_table.pay(m_gunner, int64_t(kWin) * count * bet);
    }
  }

 protected:
  int32_t codeDue() const override {
    const int32_t type = m_isAwake ? Powerup_RedDragonSP : Powerup_RedDragon;
    return BulletHelper::Code(m_gunner.chair, type, type, m_manner.firstSerial + m_done);
  }

 private:
  bool m_isAwake = false;
};

constexpr double kMayAim = 20;  // seconds

Vec2 middle(int) { return {}; }
Vec2 bombPoint(int count) {
  constexpr Vec2 DEF_BOMB_POS[] = {{0, 0}, {-320, 200}, {320, -200}, {-320, -200}, {320, 200}};
  return DEF_BOMB_POS[count % 5];
}

std::unique_ptr<Bonus> powerupOf(Brindor4::FishType king, Table& table, Gunner& gunner) {
  using enum PowerupBonus::Grows;
  Chance& chance = table.chance();
  const int strikes = between(chance, 3, 6);
  const auto manner = [&](int32_t type, double before, double apart, float reach) {
    return BlastBonus::Manner{
        type,  0,   strikes * int32_t(float(between(chance, 25, 60)) * reach / 600), strikes, before, 0, apart, &middle,
        reach, true};
  };
  const auto powerup = [&](int32_t type, PowerupBonus::Grows grows, double before, double apart, float reach = 500) {
    return std::make_unique<PowerupBonus>(table, gunner, manner(type, before, apart, reach), grows);
  };
  switch (king) {
    case KRAKEN_TACO:
      return powerup(Powerup_Octopus, AndCatches, 4.5, 2);
    case KRAKEN_CRAB:
      return powerup(Powerup_Crab, AndCatches, 4.5, 2);
    case KRAKEN_CRYSTAL:
      return powerup(Powerup_Crystal, Never, 8, 4.5, 256);
    case KRAKEN_CROCODILE:
      return powerup(Powerup_Crocodile, Never, 8.5, 4, 320);
    case KRAKEN_TURTLE:
      return powerup(Powerup_Turtle, Never, 6, 4, 320);
    case KRAKEN_DRAGON:
      return powerup(Powerup_FireDragon, Never, 4, 3.4);
    case MERMAID:
      return powerup(Powerup_Mermaid, Never, 4, 4.3);
    case KRAKEN_PHOENIX: {
      BlastBonus::Manner two = manner(Powerup_Phoenix, 4.8, 18, 500);
      two.blasts = 2;
      return std::make_unique<PhoenixBonus>(table, gunner, two);
    }
    case RED_DRAGON:
      return std::make_unique<RedDragonBonus>(table, gunner, manner(Powerup_RedDragon, 4, 3.5, 500));
    default:
      return std::make_unique<PowerupBonus>(table, gunner, manner(Powerup_ThunderDragon, 8, 1.8, 360), AndCatchesAtLast,
                                            true);
  }
}

}  // namespace

std::unique_ptr<Bonus> awardCarriedBy(const Fish& fish, Table& table, Gunner& gunner) {
  Chance& chance = table.chance();
  const Brindor4::FishType kind = Brindor4::Own(fish.info.Kind);
  const std::string wish = gunner.seat ? gunner.seat->wish : "";
  if (Brindor4::kKinds[fish.info.Kind] == ::fish::Rank::Boss) {
    constexpr double kLetsLoose = 1 / 3.0;
    const bool isPlain = wish.empty() ? !happens(chance, kLetsLoose) : wish == "boss";
    return isPlain && kind != THUNDER_DRAGON && kind != RED_DRAGON ? nullptr : powerupOf(kind, table, gunner);
  }
  const auto own = [&](BlastBonus::Manner manner) {
    return std::make_unique<OwnBonus>(table, gunner, std::move(manner));
  };
  const bool isParty = wish.empty() ? happens(chance, 0.4) : !wish.ends_with("win");
  switch (kind) {
    case PARTY_TUK_TUK:
      if (!isParty) return nullptr;
      return own(
          {Powerup_PartyTukTuk, 0, between(chance, 90, 240), between(chance, 2, 4), 6.5, 0, 4.6, &middle, 500, true});
    case DRAGON_BOAT_FISH:
      if (!isParty) return nullptr;
      return own(
          {Powerup_DragonBoat, 0, between(chance, 90, 240), between(chance, 2, 5), 7.6, 0, 1.8, &middle, 500, true});
    case CRAB_BOMB: {
      const int blasts = between(chance, 2, 6);
      return own({Bomb, 0, blasts * between(chance, 15, 35), blasts, 0.5, 3, 3.3, &bombPoint, 600, true});
    }
    case CRAB_LASER:
      return own({.type = Laser,
                  .budget = between(chance, 60, 160),
                  .before = 4.5,
                  .flight = 0.1,
                  .place = [chair = gunner.chair](int) { return Vec2{chair % 3 ? 220.f : -220.f, 0}; },
                  .reach = 260,
                  .aims = kMayAim});
    case CRAB_DRILL: {
      const int blasts = between(chance, 5, 9);
      return std::make_unique<DrillBonus>(table, gunner,
                                          BlastBonus::Manner{Drill, 0, blasts * between(chance, 10, 22), blasts, 3.6,
                                                             0.7, 0.8, &bombPoint, 200, false, kMayAim});
    }
    case CRAB_RAYTHEON:
      return own({.type = RayTheon,
                  .budget = between(chance, 80, 200),
                  .before = 7.2,
                  .place = &middle,
                  .reach = 600,
                  .spreads = true});
    case CRAB_WHEEL:
      return std::make_unique<OwnWheel>(table, gunner, fish.sid());
    case ELECTRIC_JELLYFISH:
      return own({
          .type = Electric,
          .budget = between(chance, 30, 90),
          .place = [at = fish.position()](int) { return at; },
          .reach = 300,
          .spreads = true,
      });
    default:
      return nullptr;
  }
}

// --- the wheel

OwnWheel::OwnWheel(Table& table, Gunner& gunner, int32_t crab) : WheelBonus(table, gunner, Wheel, crab), m_own(table) {}

void OwnWheel::tell(const WheelOutcome& outcome) {
  m_own.tellWheel({bet,
                   int16_t(crab()),
                   code(),
                   {outcome.rings[0], outcome.rings[1], outcome.rings[2], outcome.stops, outcome.odds}});
}

}  // namespace backend::brindor4
