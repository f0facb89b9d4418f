/*
 * Runs the laser and the drill bonus from the banner to the shown win. bring flies the weapon to
 * its seat; show waits in deliver for the shot, sends the struck fish to the server and takes
 * answers until the game is over. The laser picks its fish once, while the drill has a path to
 * sweep and a blast at its end.
 */
#include "games/fish/brindor3/weapons/cannon_games.h"

#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/brindor3/rules/weapons.h"

REGISTER_COMPONENT(Brindor3::Bonus::LaserGames)
REGISTER_COMPONENT(Brindor3::Bonus::OwnDrillGames)

namespace Brindor3::Bonus {

using Fish::ENUM_FISH_KIND;

constexpr double show_win_time = 4;

// The weapon appears at double size, shrinks for half a second and then moves for one. The move's
// delay equals the shrinking time, so awaiting the returned tween covers both, 1.5 seconds in all.
static Tween comeTo(const Fort& seat, Object& weapon) {
  constexpr float wait_move_time = 0.5f, move_time = 1;
  weapon.setScale(Uniform(2));
  tween::scale(weapon, Uniform(1), wait_move_time).ease(Ease::Linear);
  return tween::move(weapon, vec3(seat.position()), move_time).ease(Ease::Linear).delay(wait_move_time);
}

// --- the laser

LaserGames::LaserGames()
    : CannonGames({"LaserGameCtrl", Kind(int32_t(ENUM_FISH_KIND::FISH_CRAB_LASER)), Player::Fort::LOCK_CANNON},
                  Player::BONUS_LASER) {}

Routine LaserGames::bring(Game game, Ref<Object> weapon) {
  play(SoundData::SE_DRILL_ADD_GUN, game->playerID);
  co_await comeTo(fort(*game), *weapon);
}

Routine LaserGames::show(Game game) {
  constexpr double shoot_time = 0.7, wait_time = 1.5;
  constexpr float atk_range = 500;
  Shot shot;
  game->banner = banner(game->playerID, "laser");
  play(SoundData::SE_LASER_TITLE, game->playerID);
  co_await deliver(game, "bonusLaser", SoundData::SE_LASER_FUEL, shot);
  stage().effects->Create("laser_a", shot.from, shot.angle, 1);
  play(SoundData::SE_LASER_SHOOT, game->playerID);
  co_await seconds(shoot_time);
  // atk_range serves both as the size of the lane and as its length. At angle 0 the lane points
  // along positive y.
  SendBlastReq(*game, forts().fishes().fishInLane(shot.from, atk_range, RotateXY({0, 1}, shot.angle), atk_range));
  // The server may answer one request in several parts; their odds add up until the game is over.
  while (!game->isOver()) {
    co_await answer(game);
    const BlastResultInfo result = takeAnswer(*game);
    KillFishes(result);
    game->winOdds += result.Odds();
  }
  co_await seconds(wait_time);
  showWin(*game);
  co_await seconds(show_win_time);
}

// --- the drill

OwnDrillGames::OwnDrillGames()
    : DrillGames({"DrillGameCtrl", Kind(int32_t(ENUM_FISH_KIND::FISH_CRAB_DRILL)), Player::Fort::LOCK_CANNON},
                 Player::BONUS_DRILL,
                 {.explosion = Player::BONUS_DRILL_EXPLOSION,
                  .turnsAt = 30,
                  .sees = 30,
                  .trailEvery = 0,
                  .sparksEvery = 0.1f,
                  .rages = 4,
                  .least = 0.25f,
                  .more = 0.75f,
                  .spins = 300}) {}

Routine OwnDrillGames::bring(Game game, Ref<Object> weapon) {
  play(SoundData::SE_DRILL_ADD_GUN, game->playerID);
  co_await comeTo(fort(*game), *weapon);
}

// Sends the explosion's code alone, without a list of fish.
void OwnDrillGames::close(BonusGame& game) {
  constexpr int32_t type = Player::BONUS_DRILL_EXPLOSION;
  network().Send_blast_req(BulletHelper::Code(game.playerID, type, type, game.serial));
}

std::vector<int16_t> OwnDrillGames::passed(BonusGame&, Vec2 from, Vec2 to) {
  constexpr float box_size = 75;
  // The lane runs backwards, from the new place to the old one, so fish between two steps are not
  // missed. A step from (0, 0) to (0, 40) gives direction (0, -1) and length 40. The divisor is at
  // least 1, so a drill that stands still causes no division by zero.
  const Vec2 back = from - to;
  return forts().fishes().fishInLane(to, box_size, back * (1 / std::max(1.f, Length(back))), Length(back), Rank::Boss);
}

void OwnDrillGames::turned(int32_t player, bool rages) {
  constexpr float kFliesOn = 0.5f;
  play(SoundData::SE_DRILL_BOUND, player);
  // The flying sound returns half a second after a bounce, but not when the drill rages.
  if (!rages) tween::call(this, kFliesOn, {this, [this, player] { play(SoundData::SE_DRILL_FLY, player); }});
}

Routine OwnDrillGames::show(Game game) {
  constexpr float circle_radius = 250;
  Shot shot;
  // showWin puts the number up before the first catch, so it has to start from zero.
  game->winOdds = 0;
  game->banner = banner(game->playerID, "drill");
  showWin(*game);
  co_await deliver(game, "bonusDrill", SoundData::SE_DRILL_READY, shot);

  play(SoundData::SE_DRILL_SHOOT, game->playerID);
  seatOf(*game).Hide(true);
  const Ref<Object> drill = spawn(*game, "moveDrill", shot.from, shot.angle);
  co_await race(game, drill);
  co_await rage(drill, game->playerID);

  // The blast, like the explosion after it, is centred on where the drill has come to rest. Both
  // need its position, so they come after race and rage and before the drill is recycled.
  SendBlastReq(*game, forts().fishes().fishInBlast(vec2(drill->pos()), circle_radius, Rank::Boss));
  explode(vec2(drill->pos()), 2);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  if (game->isLocal) play(SoundData::SE_DRILL_HIT, game->playerID);
  play(SoundData::SE_DRILL_ELPLO, game->playerID);
  recycle(*game, *drill);
  // Answers may still be outstanding after the drill has gone; the win is held on screen only when
  // they are in.
  while (!game->isOver()) {
    co_await answer(game);
    takeRun(*game);
  }
  co_await seconds(show_win_time);
}

}  // namespace Brindor3::Bonus
