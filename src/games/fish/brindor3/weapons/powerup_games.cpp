/*
 * Gives the powerups of the kings and dragons their numbers and, where the shared course isn't
 * enough, their own strikes. The taco, crab, crystal and crocodile build on shared games and
 * mainly pass constants. The turtle and the dragons write their own strike, which shows one blow;
 * the turtle and the thunder dragon also change hit. The turtle and the fire dragon work on the
 * ball in the game's props, which has to be there before they strike.
 */
#include "games/fish/brindor3/weapons/powerup_games.h"

#include "games/fish/brindor3/rules/fish_kind.h"

REGISTER_COMPONENT(Brindor3::Bonus::PowerupTacoGames)
REGISTER_COMPONENT(Brindor3::Bonus::PowerupCrabGames)
REGISTER_COMPONENT(Brindor3::Bonus::PowerupCrystalGames)
REGISTER_COMPONENT(Brindor3::Bonus::PowerupCrocodileGames)
REGISTER_COMPONENT(Brindor3::Bonus::PowerupTurtleGames)
REGISTER_COMPONENT(Brindor3::Bonus::PowerupFireDragonGames)
REGISTER_COMPONENT(Brindor3::Bonus::PowerupThunderDragonGames)

namespace Brindor3::Bonus {

using enum Fish::ENUM_FISH_KIND;
using enum SoundData;

// The shared Kind and this game's own fish kinds are tied by number alone, hence the cast through
// int32_t.
constexpr Kind kindOf(Fish::ENUM_FISH_KIND own) { return Kind(int32_t(own)); }

// Settings that aren't named in these lists keep the defaults of the shared struct, so a change
// there reaches these games too. Those that are named must follow the order of the struct's
// fields.
PowerupTacoGames::PowerupTacoGames()
    : TentacleGames({"PUpTacoGame", kindOf(FISH_KRAKEN_TACO)},
                    {.banner = "power_taco", .multiplies = true, .catchesEachTime = false, .ballFades = 0}, 0) {}

PowerupCrabGames::PowerupCrabGames()
    : ClawGames({"PUpCrabGame", kindOf(FISH_KRAKEN_CRAB)},
                {.banner = "power_crab",
                 .dies = 4.8,
                 .wait = 0.6,
                 .leastWait = 0,
                 .multiplies = true,
                 .catchesEachTime = false,
                 .ballFades = 0},
                {.from = 1060, .to = 450, .isRightFirst = true}) {}

PowerupCrystalGames::PowerupCrystalGames()
    : CrystalGames(
          {"PUpCrystalGame", kindOf(FISH_KRAKEN_CRYSTAL)},
          {.banner = "power_crystal", .dies = 4.8, .wait = 1, .addToWait = 0, .blastAfter = 3, .takesAllSmall = false},
          {.count = 10, .far = 250, .least = 0.09f, .most = 0.3f}) {}

// The burst adds only the number and the sound here; no effect is created.
void PowerupCrystalGames::burst(BonusGame& game, int32_t count) {
  showNumber(game, count);
  play(SE_POWERUP_EXPLO, game.playerID);
}

PowerupCrocodileGames::PowerupCrocodileGames()
    : BiteGames({"PUpCrocodileGame", kindOf(FISH_KRAKEN_CROCODILE)}, {.banner = "power_crocodile"}, 0.8f, 0.7) {}

// --- the turtle's

PowerupTurtleGames::PowerupTurtleGames()
    : PowerupGames({"PUpTurtleGame", kindOf(FISH_KRAKEN_TURTLE)},
                   {.banner = "power_turtle", .addToWait = 0, .takesAllSmall = false, .ballFades = 3}) {}

Routine PowerupTurtleGames::strike(Game game, int32_t count, bool isLast) {
  constexpr float powerup_ball_atk_size = 1.5f, powerup_ball_scale_time = 1;
  constexpr double wait_create_atk_fx = 1.5;
  const Ref<Object> ball = game->props.at(kBall);
  // isLast counts as 0 or 1: strike 3 shows 4 while more are to come, but 3 if it is the last.
  showNumber(*game, count + !isLast);
  ball->get<TurnTween>()->setEnabled(false);
  ball->setAngles({});
  // The shrinking that hit began may still be running and would pull against the new scale.
  tween::killOn(ball);
  tween::scale(ball, Uniform(powerup_ball_atk_size), powerup_ball_scale_time).ease(Ease::Linear);
  stage().effects->Create("powerup_turtle_exp_a", {}, 0, 2);
  play(SE_POWERUP_EXPLO, game->playerID);
  co_await seconds(wait_create_atk_fx);
  stage().effects->Create("powerup_turtle_exp_b", {}, 0, 3);
  play(SE_THNDR_DRGN_EXPL_END, game->playerID);
}

// Undoes what strike did to the ball, over one second. The number of the strike isn't needed, and
// the shared hit is not called.
void PowerupTurtleGames::hit(BonusGame& game, int32_t) {
  const Ref<Object> ball = game.props.at(kBall);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BIG_FISH);
  ball->get<TurnTween>()->setEnabled(true);
  tween::scale(ball, Uniform(1), 1).ease(Ease::Linear);
}

// --- the dragons'

PowerupFireDragonGames::PowerupFireDragonGames()
    : PowerupGames({"PUpFireDragonGame", kindOf(FISH_KRAKEN_DRAGON)}, {.banner = "power_dragon",
                                                                       .wait = 2.5,
                                                                       .addToWait = 0,
                                                                       .blastAfter = 0.75,
                                                                       .spared = Rank::Boss,
                                                                       .takesAllSmall = false,
                                                                       .music = 6}) {}

Routine PowerupFireDragonGames::strike(Game game, int32_t count, bool) {
  // The same length as blastAfter in the constructor; a change to one calls for a look at the
  // other.
  constexpr double wait_create_atk_fx = 0.75;
  stage().effects->Create("powerup_fire_dragons", {}, 0, 3);
  play(SE_POWERUP_EXPLO, game->playerID);
  co_await seconds(wait_create_atk_fx);
  // The game may be gone after the wait, and its number and ball with it, so nothing of it may be
  // touched before this test.
  if (!game) co_return;
  showNumber(*game, count);
  swell(*game->props.at(kBall), 1.4f);
  explode({}, 4);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
}

PowerupThunderDragonGames::PowerupThunderDragonGames()
    : PowerupGames({"PUpThunderDragonGame", kindOf(FISH_DRAGON_BOMB)}, {.banner = "power_thunder",
                                                                        .wait = 1.2,
                                                                        .multiplies = true,
                                                                        .catchesEachTime = false,
                                                                        .music = 6,
                                                                        .ballFades = 0}) {}

// The dragon's own odds are the player's as soon as it has burst; its award counts the strikes alone.
Routine PowerupThunderDragonGames::show(Game game) {
  // The payment is scheduled as soon as show is called, since this is a plain function that
  // returns the shared routine. Player, odds and bet are copied because the call comes later and
  // shouldn't depend on the game. Odds of 20 at a bet of 10 pay 200; without odds, or for another
  // seat, nothing is scheduled.
  if (const int32_t odds = game->fishOdds; game->isLocal && odds > 0)
    tween::call(this, float(m_power.dies), {this, [this, player = game->playerID, odds, bet = game->bet] {
      awards().Pay(player, odds * bet);
      awards().Settle({}, target(), odds, bet);
    }});
  return PowerupGames::show(game);
}

// The first strike brings only lightning, at once. Later ones send a group of dragons and wait for
// the impact; the last sends three groups and ends in lightning as well. If the first strike is
// also the last, it gets the dragons and the wait but keeps the first strike's sound.
Routine PowerupThunderDragonGames::strike(Game game, int32_t count, bool isLast) {
  constexpr double kImpact = 0.65;
  constexpr size_t kGroups = 6;
  if (isLast)
    start(dragons({3, 4, 5}));
  else if (count > 1)
    start(dragons({size_t(count - 2) % kGroups}));
  if (isLast || count > 1) co_await seconds(kImpact);
  if (isLast || count == 1) stage().effects->Create("powerup_thunder", {}, 0, 1);
  if (isLast || count == 1)
    play(count == 1 ? SE_THNDR_DRGN_EXPL : SE_THNDR_DRGN_EXPL_END, game->playerID);
  else
    playHit(*game, count);
}

void PowerupThunderDragonGames::hit(BonusGame& game, int32_t number) {
  // With five strikes, the third passes 1 and the last passes 5, as long as the game counts as
  // over by then.
  PowerupGames::hit(game, game.isOver() ? number : 1);  // only the last strike multiplies
}

// The groups are taken by value because the routine outlives the call that started it. They are
// used as indices without a check, so kGroups in strike must match the number of rows in the
// table.
Routine PowerupThunderDragonGames::dragons(std::vector<size_t> groups) {
  struct DrgnInfo {
    Vec2 at;
    float angle;
  };
  static const std::vector<DrgnInfo> m_arrAtkDrgnInfo[] = {{{{0, 0}, -15}, {{0, 0}, 180}},
                                                           {{{0, 0}, 36}, {{0, 0}, -140}},
                                                           {{{0, 0}, 75}, {{70, 0}, 150}, {{100, 62}, -110}},
                                                           {{{60, 40}, 180}, {{40, 55}, -45}},
                                                           {{{0, 50}, -10}, {{64, 20}, 105}, {{80, 23}, -143}},
                                                           {{{80, 50}, -70}, {{80, 50}, -145}}};
  constexpr double wati_pre_drgn_appear_time = 0.1;
  for (const size_t group : groups)
    for (const auto& [at, angle] : m_arrAtkDrgnInfo[group]) {
      stage().effects->Create("powerup_thunderDragon_atk", at, angle, 1.4f);
      // Spaces the dragons out by a tenth of a second. The last strike's three groups hold seven,
      // so the seventh appears after about 0.6 seconds, just before the impact at 0.65; more
      // dragons there would come too late for it.
      co_await seconds(wati_pre_drgn_appear_time);
    }
}

}  // namespace Brindor3::Bonus
