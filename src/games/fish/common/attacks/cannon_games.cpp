/*
 * Takes a weapon to a player's seat, swaps it in for the cannon, has it aimed and fired once, and
 * then steers the drill across the field. deliver runs first and leaves muzzle and angle in the
 * Shot for its caller; ended gives the seat its cannon back. In race each answer uses up one of
 * rushTimes, and each leg between two edges may become a blast request. rage then moves the drill
 * without asking the server for anything.
 */
#include "games/fish/common/attacks/cannon_games.h"

namespace fish {

Routine CannonGames::deliver(Game game, std::string_view item, SoundData waiting, Ref<Shot> shot) {
  AimedFort& seat = seatOf(*game);
  const Ref<Object> weapon = spawn(*game, item, game->at, seat.object().angles().z);
  co_await bring(game, weapon);
  recycle(*game, *weapon);
  co_await until({game.get(), [&seat] { return !seat.awaitsShot(); }});  // of another weapon, caught just before

  seat.ChangeCannon(m_cannon);
  aim(*game);
  if (m_opens > 0) co_await seconds(m_opens);
  m_ready.Play(*stage().sound, waiting, Channel::BonusLoop, OffsetOf(game->isLocal));
  // The seat's flag carries the local shot: awaitShot raises it, and the wait ends once it is
  // down. For the others a synced shot or an answer ends the wait; without the shot, the seat
  // keeps the angle it has.
  if (game->isLocal) {
    m_aiming = game;
    seat.awaitShot();
    co_await until({game.get(), [&seat] { return !seat.awaitsShot(); }});
    m_aiming = {};
    SendShootReq(*game, seat.muzzle());
  } else {
    co_await until({game.get(), [game] { return game->syncShoot || game->isAnswered; }});
    if (game->syncShoot) seat.aimAt(*game->syncShoot);
  }
  shot->from = seat.muzzle();
  shot->angle = seat.heading();
  m_ready.Stop();
}

void CannonGames::ended(BonusGame& game) {
  AimedFort& fort = seatOf(game);
  // m_aiming is set only while deliver waits for the local shot, so a game that ends at another
  // time leaves the seat's flag alone; it may belong to another weapon.
  if (m_aiming.get() == &game) fort.forgetShot();
  m_ready.Stop();
  fort.Hide(false);
  if (fort.ActiveCannon() == m_cannon) fort.ChangeCannon(fort.baseCannon());
  SeatGames::ended(game);
}

// --- the drill

constexpr float drill_move_speed = 1800;

// Its last hit is the explosion's.
int32_t DrillGames::nextCode(const BonusGame& game, const BlastResultInfo& blast) const {
  // Queued answers count as spent, since takeRun has yet to lower rushTimes for them. With
  // rushTimes 4 and one queued, 2 remain and the code goes up by one; with rushTimes 3 it is the
  // explosion's turn.
  if (game.rushTimes - int32_t(game.answers.size()) - 1 > 1) return game.code + 1;
  const int32_t type = m_drill.explosion;
  return BulletHelper::Code(game.playerID, type, type, BulletHelper::Decode(blast.m_BulletCode).serial + 1);
}

void DrillGames::takeRun(BonusGame& game) {
  const BlastResultInfo result = takeAnswer(game);
  KillFishes(result);
  play(SoundData::SE_DRILL_CATCH, game.playerID);
  RollWin(game, result);
  if (game.isOver()) return;
  --game.rushTimes;
  SendShootReq(game, game.at);
}

// Where it would leave the field.
Vec2 DrillGames::turnedBack(Vec2 at, Vec2 way) const {
  const SeaField& field = forts().fishes().field();
  const Vec2 next = at + way * m_drill.turnsAt;
  // Only a heading that leads outwards is flipped, so a drill already past the line and on its way
  // back isn't turned out again. In a corner x turns first, y at a later call.
  if (std::abs(next.x) > field.half.x) return {next.x * way.x > 0 ? -way.x : way.x, way.y};
  if (std::abs(next.y) > field.half.y) return {way.x, next.y * way.y > 0 ? -way.y : way.y};
  return way;
}

Routine DrillGames::race(Game game, Ref<Object> drill) {
  const Vec2 half = forts().fishes().field().half;
  Vec2 from = vec2(drill->pos());
  float sinceTrail = 0, sinceSpark = 0;
  int32_t asked = 0;
  while (game->rushTimes > 1) {
    co_await frame();
    while (!game->answers.empty() && !game->isAnswered) takeRun(*game);
    if (game->isAnswered) break;
    const Vec2 at = vec2(drill->pos()), way = vec2(drill->up()), next = turnedBack(at, way);
    Vec2 to = at + next * (drill_move_speed * Clock::dt());
    if (next != way) {
      to = {std::clamp(to.x, -half.x, half.x), std::clamp(to.y, -half.y, half.y)};
      // asked holds the last code a blast went out for, so each code sends one at most, however
      // many edges are met before its answer.
      if (std::exchange(asked, game->code) != game->code) SendBlastReq(*game, passed(*game, from, at));
      from = to;
      drill->setAngles({0, 0, UpAngle(next)});
      turned(game->playerID, false);
    }
    drill->setPos(vec3(to));
    game->at = to;
    if ((sinceTrail += Clock::dt()) > m_drill.trailEvery) {
      stage().effects->Create("drill_effect_b", to, drill->angles().z, 0.4f);
      sinceTrail = 0;
    }
    sinceSpark += Clock::dt();
    const std::vector<FishHit> ahead = forts().fishes().Cast(to, 0, next * m_drill.sees);
    if (ahead.empty()) continue;
    if (asked != game->code) meets(*game, ahead.front());
    if (sinceSpark < m_drill.sparksEvery) continue;
    stage().effects->Create("drill_effect_a", ahead.front().area, drill->angles().z, 0.5f);
    sparks(game->playerID);
    sinceSpark = 0;
  }
}

Routine DrillGames::rage(Ref<Object> drill, int32_t player) {
  // The heading is kept apart from the object, whose angle spins from here on and no longer tells
  // where it flies.
  Vec2 way = vec2(drill->up());
  play(SoundData::SE_DRILL_UNCON, player);
  for (float left = m_drill.rages; left > 0; left -= Clock::dt()) {
    const Vec2 at = vec2(drill->pos()), next = turnedBack(at, way);
    if (next != way) turned(player, true);
    way = next;
    // Falls evenly with the time left: with least 0.2 and more 0.8 it starts at 1800, is 1080
    // halfway and nears 360.
    const float speed = drill_move_speed * (m_drill.least + m_drill.more * left / m_drill.rages);
    drill->setPos(vec3(at + way * (speed * Clock::dt())));
    drill->setAngles({0, 0, drill->angles().z + m_drill.spins * Clock::dt()});
    co_await frame();
  }
}

}  // namespace fish
