#include "games/fish/brindor3/weapons/cannon_games.h"

REGISTER_COMPONENT(Brindor3::Bonus::LaserGames)
REGISTER_COMPONENT(Brindor3::Bonus::DrillGames)

namespace Brindor3::Bonus {

constexpr double show_win_time = 4;

Routine CannonGames::deliver(Game game, std::string_view item, SoundData waiting, Ref<Shot> shot) {
  constexpr float wait_move_time = 0.5f, move_time = 1;
  Player::Fort& seat = ownFort(*game);
  const Ref<Object> weapon = spawn(*game, item, game->at, seat.object().angles().z);
  play(SoundData::SE_DRILL_ADD_GUN, game->playerID);
  weapon->setScale(Uniform(2));
  co_await tween::scale(weapon, Uniform(1), wait_move_time).ease(Ease::Linear);
  co_await tween::move(weapon, vec3(ownFort(*game).position()), move_time).ease(Ease::Linear);
  recycle(*game, *weapon);

  ownFort(*game).ChangeCannon(m_cannon);
  m_ready.Play(*stage().sound, waiting, Channel::BonusLoop, OffsetOf(game->isLocal));
  if (game->isLocal) {
    ownFort(*game).AwaitShot({shot.get(), [shot](Vec2 from, float angle) {
                                shot->from = from;
                                shot->angle = angle;
                              }});
    co_await until({shot.get(), [shot] { return shot->angle.has_value(); }});
    SendShootReq(*game, shot->from);
  } else {
    co_await until({game.get(), [game] { return game->syncShoot || game->isAnswered; }});
    shot->from = game->syncShoot.value_or(Vec2{});
    shot->angle = UpAngle(shot->from - ownFort(*game).position());
    ownFort(*game).AimAt(shot->from);
  }
  m_ready.Stop();
}

void CannonGames::ended(BonusGame& game) {
  Player::Fort& seat = ownFort(game);
  m_ready.Stop();
  seat.Hide(false);
  if (seat.ActiveCannon() == m_cannon) seat.ChangeCannon(seat.baseCannon());
  WeaponGames::ended(game);
}

// --- the laser

Routine LaserGames::show(Game game) {
  constexpr double shoot_time = 0.7, wait_time = 1.5;
  constexpr float atk_range = 500;
  Shot shot;
  game->banner = banner(game->playerID, "laser");
  co_await deliver(game, "bonusLaser", SoundData::SE_LASER_FUEL, shot);
  stage().effects->Create("laser_a", shot.from, *shot.angle, 1);
  play(SoundData::SE_LASER_SHOOT, game->playerID);
  co_await seconds(shoot_time);
  SendBlastReq(*game, forts().fishes().FishInLane(shot.from, atk_range, RotateXY({0, 1}, *shot.angle), atk_range));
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

bool DrillGames::Takes(int32_t bulletType) const {
  return bulletType >= Player::BONUS_DRILL && bulletType <= Player::BONUS_DRILL_EXPLOSION;
}

// Its last hit is the explosion's.
int32_t DrillGames::nextCode(const BonusGame& game, const BlastResultInfo& blast) const {
  if (game.rushTimes - int32_t(game.answers.size()) - 1 > 1) return game.code + 1;
  constexpr int32_t type = Player::BONUS_DRILL_EXPLOSION;
  return BulletHelper::Code(game.playerID, type, type, BulletHelper::Decode(blast.m_BulletCode).serial + 1);
}

void DrillGames::close(BonusGame& game) {
  constexpr int32_t type = Player::BONUS_DRILL_EXPLOSION;
  network().Send_blast_req(BulletHelper::Code(game.playerID, type, type, game.serial));
}

Routine DrillGames::show(Game game) {
  constexpr float circle_radius = 250;
  Shot shot;
  game->winOdds = 0;
  game->banner = banner(game->playerID, "drill");
  showWin(*game);
  co_await deliver(game, "bonusDrill", SoundData::SE_DRILL_READY, shot);

  play(SoundData::SE_DRILL_SHOOT, game->playerID);
  ownFort(*game).Hide(true);
  const Ref<Object> drill = spawn(*game, "moveDrill", shot.from, *shot.angle);
  co_await fly(game, drill, shot.from);
  co_await spin(drill, game->playerID);

  SendBlastReq(*game, forts().fishes().FishInBlast(vec2(drill->pos()), circle_radius, Rank::Boss));
  explode(vec2(drill->pos()), 2);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  if (game->isLocal) play(SoundData::SE_DRILL_HIT, game->playerID);
  play(SoundData::SE_DRILL_ELPLO, game->playerID);
  recycle(*game, *drill);
  while (!game->isOver()) {
    co_await answer(game);
    takeRun(*game);
  }
  co_await seconds(show_win_time);
}

void DrillGames::takeRun(BonusGame& game) {
  const BlastResultInfo result = takeAnswer(game);
  KillFishes(result);
  play(SoundData::SE_DRILL_CATCH, game.playerID);
  RollWin(game, result);
  if (game.isOver()) return;
  --game.rushTimes;
  SendShootReq(game);
}

// Where it would leave the field, it turns back.
static Vec2 bounced(const SeaField& field, Vec2 at, Vec2 way) {
  if (std::abs(at.x) > field.half.x) return {at.x * way.x > 0 ? -way.x : way.x, way.y};
  if (std::abs(at.y) > field.half.y) return {way.x, at.y * way.y > 0 ? -way.y : way.y};
  return way;
}

Routine DrillGames::fly(Game game, Ref<Object> drill, Vec2 from) {
  constexpr float drill_move_speed = 1800, detect_length = 30, box_size = 75, hit_effect_interval = 0.1f,
                  kFliesOn = 0.5f;
  const SeaField& field = forts().fishes().field();
  float sinceSpark = 0;
  while (game->rushTimes > 1) {
    co_await frame();
    while (!game->answers.empty() && !game->isAnswered) takeRun(*game);
    if (game->isAnswered) break;
    const Vec2 at = vec2(drill->pos()), way = vec2(drill->up());
    const Vec2 next = bounced(field, at + way * detect_length, way);
    Vec2 to = at + next * (drill_move_speed * Clock::dt());
    if (next != way) {
      to = {std::clamp(to.x, -field.half.x, field.half.x), std::clamp(to.y, -field.half.y, field.half.y)};
      SendBlastReq(*game, forts().fishes().FishInLane(at, box_size, way * -1, Length(at - from), Rank::Boss));
      from = to;
      drill->setAngles({0, 0, UpAngle(next)});
      play(SoundData::SE_DRILL_BOUND, game->playerID);
      tween::call(this, kFliesOn, {this, [this, game] {
                                     if (game) play(SoundData::SE_DRILL_FLY, game->playerID);
                                   }});
    }
    drill->setPos(vec3(to));
    stage().effects->Create("drill_effect_b", to, drill->angles().z, 0.4f);
    if ((sinceSpark += Clock::dt()) < hit_effect_interval) continue;
    const std::vector<FishHit> ahead = forts().fishes().Cast(to, 0, next * detect_length);
    if (ahead.empty()) continue;
    stage().effects->Create("drill_effect_a", ahead.front().area, drill->angles().z, 0.5f);
    sinceSpark = 0;
  }
}

Routine DrillGames::spin(Ref<Object> drill, int32_t player) {
  constexpr float fever_time = 4, drill_move_speed = 1800, detect_length = 30, kDegreesASecond = 300;
  const SeaField& field = forts().fishes().field();
  Vec2 way = vec2(drill->up());
  play(SoundData::SE_DRILL_UNCON, player);
  for (float left = fever_time; left > 0; left -= Clock::dt()) {
    const Vec2 at = vec2(drill->pos()), next = bounced(field, at + way * detect_length, way);
    if (next != way) play(SoundData::SE_DRILL_BOUND, player);
    way = next;
    const float slower = 0.25f + 0.75f * left / fever_time;
    drill->setPos(vec3(at + way * (drill_move_speed * slower * Clock::dt())));
    drill->setAngles({0, 0, drill->angles().z + kDegreesASecond * Clock::dt()});
    co_await frame();
  }
}

}  // namespace Brindor3::Bonus
