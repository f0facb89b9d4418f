/*
 * Sets up eight power-ups, mostly as tables of options handed to shared game classes that run the
 * rounds. Four of them are tables alone in this code; the turtle, the fire dragon, the mermaid and
 * the thunder dragon also bring a strike of their own, a coroutine that shows one hit and times
 * its sound. An option left out of a table keeps the default of the options type, and those given
 * must stand in the order in which that type declares them, or the table does not compile. All
 * eight take anybody's game and end with the same tune.
 */
#include "games/fish/brindor4/awards/powerup_awards.h"

#include "games/fish/brindor4/awards/manner.h"

// These stand outside the namespace, so each type is written with its full name.
REGISTER_COMPONENT(Brindor4::Award::TacoPowerupAward)
REGISTER_COMPONENT(Brindor4::Award::CrabPowerupAward)
REGISTER_COMPONENT(Brindor4::Award::CrystalPowerupAward)
REGISTER_COMPONENT(Brindor4::Award::CrocodilePowerupAward)
REGISTER_COMPONENT(Brindor4::Award::FlameTurtlePowerupAward)
REGISTER_COMPONENT(Brindor4::Award::FireDragonPowerupAward)
REGISTER_COMPONENT(Brindor4::Award::MermaidPowerupAward)
REGISTER_COMPONENT(Brindor4::Award::ThunderDragonPowerupAward)

namespace Brindor4::Award {

using enum FishType;
using enum SoundData;

// Gives the same values as the crab's table below, apart from the banner, but leaves wait,
// leastWait and firesAhead to their defaults. A change to the title, the range or the end that is
// meant for both has to be made in both tables.
TacoPowerupAward::TacoPowerupAward()
    : TentacleGames(awardOf(KRAKEN_TACO, kNone),
                    {.banner = "power_taco",
                     .dies = 1,
                     .hangs = 1.2,
                     .isTitledLate = true,
                     .range = 500,
                     .multiplies = true,
                     .takesAnybody = true,
                     .firstHit = 2,
                     .music = kPowerup,
                     .endMusic = kPowerupEnd,
                     .spins = 3,
                     .ballFades = 1,
                     .toMusic = 2,
                     .shown = 5},
                    1) {}

// Sets its own pace, with a wait of 0.8 and a least wait of 0.1, where the tentacles keep the
// defaults. The second table belongs to the claws alone: from 900 to 380 they cover 520.
CrabPowerupAward::CrabPowerupAward()
    : ClawGames(awardOf(KRAKEN_CRAB, kNone),
                {.banner = "power_crab",
                 .dies = 1,
                 .hangs = 1.2,
                 .isTitledLate = true,
                 .wait = 0.8,
                 .leastWait = 0.1,
                 .firesAhead = false,
                 .range = 500,
                 .multiplies = true,
                 .takesAnybody = true,
                 .firstHit = 2,
                 .music = kPowerup,
                 .endMusic = kPowerupEnd,
                 .spins = 3,
                 .ballFades = 1,
                 .toMusic = 2,
                 .shown = 5},
                {.from = 900, .to = 380, .isRightFirst = false}) {}

// addToWait is 0, so the wait of 2.5 does not grow, and blastAfter at 2 stays below it. range and
// far are both 256. The class leaves burst empty and lets scatter do no more than show the number
// of the hit, so what this table sets is nearly all that sets it apart from its base.
CrystalPowerupAward::CrystalPowerupAward()
    : CrystalGames(awardOf(KRAKEN_CRYSTAL, kNone),
                   {.banner = "power_crystal",
                    .dies = 2,
                    .fades = 1,
                    .bursts = false,
                    .hangs = 1,
                    .flight = 1.5f,
                    .wait = 2.5,
                    .addToWait = 0,
                    .blastAfter = 2,
                    .firesAhead = false,
                    .range = 256,
                    .countsFrom = 0,
                    .takesAnybody = true,
                    .music = kPowerup,
                    .endMusic = kPowerupEnd,
                    .toMusic = 0.5,
                    .toWin = 1,
                    .shown = 3},
                   {.count = 8, .far = 256, .least = 0.10625f, .most = 0.125f}) {}

// first and wait are both 3, and addToWait is 0, which keeps the beat even from the start.
// blastAfter falls well inside that beat. The ending, from toMusic to shown, has the values of the
// crystal's table. The two halves after the table are separate arguments of BiteGames, a float and
// then a double, not further options.
CrocodilePowerupAward::CrocodilePowerupAward()
    : BiteGames(awardOf(KRAKEN_CROCODILE, kNone),
                {.banner = "power_crocodile",
                 .dies = 2,
                 .fades = 1,
                 .bursts = false,
                 .hangs = 0,
                 .first = 3,
                 .wait = 3,
                 .addToWait = 0,
                 .blastAfter = 1,
                 .firesAhead = false,
                 .range = 320,
                 .countsFrom = 0,
                 .takesAnybody = true,
                 .music = kPowerup,
                 .endMusic = kPowerupEnd,
                 .toMusic = 0.5,
                 .toWin = 1,
                 .shown = 3},
                0.5f, 0.5) {}

// --- the turtle's

FlameTurtlePowerupAward::FlameTurtlePowerupAward()
    : PowerupGames(awardOf(KRAKEN_TURTLE, kNone), {.banner = "power_turtle",
                                                   .dies = 2,
                                                   .fades = 1,
                                                   .bursts = false,
                                                   .hangs = 0,
                                                   .flight = 0,
                                                   .rests = 0,
                                                   .first = 3,
                                                   .wait = 3,
                                                   .addToWait = 0,
                                                   .blastAfter = 0,
                                                   .firesAhead = false,
                                                   .catchesAfter = 1,
                                                   .range = 320,
                                                   .countsFrom = 0,
                                                   .takesAnybody = true,
                                                   .music = kPowerup,
                                                   .endMusic = kPowerupEnd,
                                                   .toMusic = 0.5,
                                                   .toWin = 1,
                                                   .shown = 3}) {}

// Effect, sound and hit all start at once, with no wait between them, and the last strike looks
// like the others because isLast is not used. The closing co_return is needed: without it or a
// co_await the body would not be a coroutine and would return nothing.
Routine FlameTurtlePowerupAward::strike(Game game, int32_t count, bool) {
  stage().effects->Create("powerup_turtle_exp_b", {}, 0, 3);
  play(SE_POWERUP_EXPLO, game->playerID);
  // Passes the number of the strike on, so the base class can show how many there have been.
  hit(*game, count);
  co_return;
}

// Adds a second bang to a catch while the game still runs. Once it is over this stays silent, and
// the ending has the sound to itself.
void FlameTurtlePowerupAward::caught(BonusGame& game) {
  if (!game.isOver()) play(SE_THNDR_DRGN_EXPL_END, game.playerID);
}

// --- the fire dragon's and the mermaid's

FireDragonPowerupAward::FireDragonPowerupAward()
    : PowerupGames(awardOf(KRAKEN_DRAGON, kNone), {.banner = "power_dragon",
                                                   .dies = 1,
                                                   .hangs = 1.2,
                                                   .isTitledLate = true,
                                                   .rests = 0,
                                                   .wait = 2.5,
                                                   .addToWait = 0,
                                                   .firesAhead = false,
                                                   .range = 500,
                                                   .countsFrom = 0,
                                                   .takesAnybody = true,
                                                   .music = kFireDragon,
                                                   .endMusic = kPowerupEnd,
                                                   .lingers = 2.5,
                                                   .shown = 5}) {}

// count and isLast have no names here, so all strikes are alike. The bang is held back 0.9 s,
// until the dragons have come to the middle; if the wait changes, the sound and the picture part.
Routine FireDragonPowerupAward::strike(Game game, int32_t, bool) {
  constexpr double kReachTheMiddle = 0.9;
  stage().effects->Create("powerup_fire_dragons", {}, 0, 3);
  co_await seconds(kReachTheMiddle);
  play(SE_POWERUP_EXPLO, game->playerID);
}

// Has the fire dragon's values throughout, but plays the common power-up tune and sets isPraised
// to false. Keep the two tables in step if their pace is meant to stay the same.
MermaidPowerupAward::MermaidPowerupAward()
    : PowerupGames(awardOf(MERMAID, kNone), {.banner = "power_mermaid",
                                             .dies = 1,
                                             .hangs = 1.2,
                                             .isTitledLate = true,
                                             .rests = 0,
                                             .wait = 2.5,
                                             .addToWait = 0,
                                             .firesAhead = false,
                                             .range = 500,
                                             .countsFrom = 0,
                                             .takesAnybody = true,
                                             .music = kPowerup,
                                             .endMusic = kPowerupEnd,
                                             .lingers = 2.5,
                                             .shown = 5,
                                             .isPraised = false}) {}

// Plays in two beats: the mermaids and the kiss first, then 1.8 s later the hearts with the sound
// of the attack. The strike ends with the second beat, so whoever awaits it goes on only when the
// hearts are there.
Routine MermaidPowerupAward::strike(Game game, int32_t, bool) {
  constexpr double kKiss = 1.8;
  play(SoundConfig::SE_MERMAID_KISS, game->playerID);
  // The mermaids are turned by the camera's upright angle, whereas the hearts below always get 0.
  stage().effects->Create("powerup_mermaids", {}, stage().camera->upright(), 4);
  co_await seconds(kKiss);
  stage().effects->Create("powerup_hearts", {}, 0, 2);
  play(AwardSound::SE_MERMAID_ATTACK, game->playerID);
}

// --- the thunder dragon's

ThunderDragonPowerupAward::ThunderDragonPowerupAward()
    : PowerupGames(awardOf(THUNDER_DRAGON, kNone, false), {.banner = "power_thunder",
                                                           .dies = 2,
                                                           .fades = 1,
                                                           .hangs = 1.2,
                                                           .rests = 0,
                                                           .first = 1,
                                                           .wait = 1,
                                                           .addToWait = 0,
                                                           .firesAhead = false,
                                                           .range = 360,
                                                           .multiplies = true,
                                                           .catchesEachTime = false,
                                                           .paysKing = true,
                                                           .takesAnybody = true,
                                                           .firstHit = 2,
                                                           .music = kThunderDragon,
                                                           .endMusic = kPowerupEnd,
                                                           .settles = 0.5f,
                                                           .spins = 3,
                                                           .ballFades = 0.5f,
                                                           .toMusic = 2,
                                                           .shown = 5}) {}

// Each strike shows one pair more than the one before, up to four. Until the game is over, caught
// sets winOdds back to 0, so the earlier strikes are for show and what the last one catches is the
// win.
Routine ThunderDragonPowerupAward::strike(Game game, int32_t count, bool isLast) {
  constexpr double BOSS_ATK_TO_CENTER_TIME = 0.8;
  constexpr float kTurns[] = {0, 90, 45, 135};
  // kTurns has four entries, and this bound keeps the index inside them: strike 3 shows three
  // pairs, strike 9 still four.
  const int32_t pairs = std::min(count, 4);
  // Tilts the whole figure by 45 degrees or not at all. The draw comes from the global generator,
  // so it must decide nothing but looks. With four pairs it no longer shows, as both cases fill
  // the same eight directions.
  const float first = Random::global().range(0, 2) ? 45.f : 0.f;
  // The two of a pair come from opposite sides. With no tilt, strike 2 has dragons at 0, 180, 90
  // and 270.
  for (int32_t pair = 0; pair < pairs; ++pair)
    for (const float side : {0.f, 180.f})
      stage().effects->Create("powerup_thunderDragon_atk", {}, first + kTurns[pair] + side, 1.4f);
  // The sound waits until the dragons reach the middle, and is chosen only then: the closing bang
  // for the last strike, the numbered hit for the others.
  co_await seconds(BOSS_ATK_TO_CENTER_TIME);
  if (isLast)
    play(SE_THNDR_DRGN_EXPL_END, game->playerID);
  else
    playHit(*game, count);
}

}  // namespace Brindor4::Award
