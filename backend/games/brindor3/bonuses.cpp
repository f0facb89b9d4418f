#include "bonuses.h"

#include "games/fish/brindor3/rules/weapons.h"

namespace backend::brindor3 {

using namespace fish;
using namespace Brindor3::Player;
using namespace Brindor3::Fish;
using enum ENUM_FISH_KIND;

namespace {

class FireStorm : public FlameBonus {
 public:
  FireStorm(FishTable& table, Gunner& gunner) : FlameBonus(table, gunner, BONUS_FLAME, {5.7, 30, 1}) {}
  double lasts() const override { return 50; }  // and what its items add
  void strike(const BlastReq& blast, BlastResultInfo& result) override {
    FlameBonus::strike(blast, result);
    result.m_PlayerState = BONUS_FLAME;
    result.m_RushTime = result.m_RushTime > 0;
  }
};

constexpr double kMayAim = 20;  // seconds

Vec2 middle(int) { return {}; }
Vec2 bombPoint(int count) {
  constexpr Vec2 bomb_points[] = {{0, 0}, {-400, 200}, {400, 200}, {-400, -200}, {400, -200}};
  return bomb_points[count == 0 ? 0 : (count + 1) % 4 + 1];
}

template <class B>
std::unique_ptr<Bonus> make(Table& table, Gunner& gunner, BlastBonus::Manner manner) {
  return std::make_unique<B>(table, gunner, std::move(manner));
}

std::unique_ptr<Bonus> powerupOf(ENUM_FISH_KIND king, Table& table, Gunner& gunner) {
  using enum PowerupBonus::Grows;
  const auto powerup = [&](int32_t type, PowerupBonus::Grows grows, double before = 5.6) {
    const int strikes = between(table.chance(), 3, 7);
    return std::make_unique<PowerupBonus>(table, gunner,
                                          BlastBonus::Manner{type, 0, strikes * between(table.chance(), 25, 60),
                                                             strikes, before, 0, 2.4, &middle, 500, true},
                                          grows, king == FISH_DRAGON_BOMB);
  };
  switch (king) {
    case FISH_KRAKEN_TACO:
      return powerup(POWERUP_TACO, AndCatchesAtLast);
    case FISH_KRAKEN_CRAB:
      return powerup(POWERUP_CRAB, AndCatchesAtLast, 7.6);
    case FISH_KRAKEN_CRYSTAL:
      return powerup(POWERUP_CRYSTAL, Never, 10.6);
    case FISH_KRAKEN_CROCODILE:
      return powerup(POWERUP_CROCODILE, Never);
    case FISH_KRAKEN_TURTLE:
      return powerup(POWERUP_TURTLE, Never);
    case FISH_KRAKEN_DRAGON:
      return powerup(POWERUP_FIRE_DRAGON, Never);
    default:
      return powerup(POWERUP_THUNDER_DRAGON, AndCatchesAtLast);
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
                             .reach = 260,
                             .aims = kMayAim});
    case FISH_CRAB_DRILL: {
      const int blasts = between(chance, 5, 9);
      return make<DrillBonus>(
          table, gunner,
          {BONUS_DRILL, 0, blasts * between(chance, 10, 22), blasts, 4, 0.7, 0.8, &bombPoint, 200, false, kMayAim});
    }
    case FISH_CRAB_WHEEL:
      return std::make_unique<OwnWheel>(table, gunner, fish.sid());
    case FISH_ELECTRIC_JELLYFISH:
      return make<OwnBonus>(table, gunner,
                            {
                                .type = BONUS_ELECTRIC,
                                .budget = between(chance, 50, 130),
                                .place = [at = fish.position()](int) { return at; },
                                .reach = 480,
                                .spreads = true,
                            });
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

OwnWheel::OwnWheel(Table& table, Gunner& gunner, int32_t crab)
    : WheelBonus(table, gunner, BONUS_WHEEL, crab), m_own(table) {}

void OwnWheel::tell(const WheelOutcome& outcome) {
  Brindor3::Network::WheelBonusBegin told;
  told.fishId = int16_t(crab());
  told.firstWheel = outcome.rings[0];
  told.secondWheel = outcome.rings[1];
  told.thirdWheel = outcome.rings[2];
  told.results = outcome.stops;
  told.winOdds = outcome.odds;
  told.bet = bet;
  told.bulletCode = code();
  m_own.tellWheel(told);
}

}  // namespace backend::brindor3
