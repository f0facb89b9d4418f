#include "games/fish/brindor3/weapons/powerup_games.h"

#include "engine/motion/skeleton.h"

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

// --- the frame of all

Routine PowerupGames::show(Game game) {
  constexpr double show_award_time = 0.8, powerup_ball_wait_time = 0.5, show_win_time = 6;
  constexpr float kFlight = 1, kRest = 0.5f, kSoftly = 1;
  constexpr int32_t kEndMusic = 7;
  game->winOdds = 0;
  co_await seconds(m_power.fishFade);
  stage().effects->Create("bossAwardShow", game->at, 0, 2);
  game->banner = banner(game->playerID, m_power.banner);
  co_await seconds(show_award_time);

  const Ref<Object> ball = spawn(*game, m_power.banner + "_ball", game->at);
  ball->get<Panel>()->alpha = 1;
  ball->setScale(Uniform(0));
  tween::scale(ball, Uniform(1), 0.5f).ease(Ease::OutQuart);
  stage().sound->PlayBGM(m_power.music, kSoftly);
  if (m_power.blastAfter == 0) SendShootReq(*game);
  co_await seconds(powerup_ball_wait_time);

  co_await tween::move(ball, {}, kFlight).ease(Ease::Linear);
  const Ref<BonusTips> tips = awards().CreateTips(m_power.multiplies ? "OddsTips" : "countTips", {0, 30});
  game->props.push_back(tips->object());
  tips->SetValue(1, false);
  game->banner.SetValue(0);
  co_await seconds(kRest);
  prepare(*game);
  co_await strikes(game);

  if (m_power.multiplies)
    tips->ShowTurnCircle();
  else
    tips->FadeOut();
  tween::fade(ball->get<Panel>(), 0, 1.5f);
  stage().sound->PlayBGM(kEndMusic);
  showWin(*game);
  co_await seconds(show_win_time);
}

Routine PowerupGames::strikes(Game game) {
  double wait = m_power.wait;
  for (int32_t count = 1; !game->isOver(); ++count) {
    if (m_power.blastAfter > 0) {
      start(strike(game, count, false));
      SendShootReq(*game);
      co_await seconds(m_power.blastAfter);
    }
    SendBlastReq(*game, targets());
    co_await answer(game);
    const BlastResultInfo result = takeAnswer(*game);
    const bool isLast = game->isOver();
    if (m_power.blastAfter == 0) {
      if (!isLast) SendShootReq(*game);
      co_await strike(game, count, isLast);
      hit(*game, m_power.multiplies ? std::max<int32_t>(1, result.m_RushOdds) : count + !isLast);
      if (m_power.multiplies && isLast) game->props.at(kBall)->get<Panel>()->alpha = 0;
    }
    if (!m_power.multiplies) {
      KillFishes(result);
      RollWin(*game, result);
    } else {
      game->winOdds += result.Odds();
      if (isLast) {
        KillFishes(result);
        game->winOdds *= std::max<int32_t>(1, result.m_RushOdds);
      }
    }
    if (isLast) co_return;
    co_await seconds(wait);
    if (wait > m_power.leastWait) wait += m_power.addToWait;
  }
}

void PowerupGames::hit(BonusGame& game, int32_t number) {
  showNumber(game, number);
  swell(*game.props.at(kBall), number);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
}

void PowerupGames::showNumber(BonusGame& game, int32_t number) {
  game.props.at(kNumber)->get<BonusTips>()->SetValue(number, true);
}

// Thirty at most, but for the small ones, which come last.
std::vector<int16_t> PowerupGames::targets() const {
  constexpr auto kLarge = Kind(8);
  constexpr size_t kMost = 30;
  std::vector<int16_t> large, small;
  for (const FishHit& hit : forts().fishes().Cast({}, atk_range, {atk_range, 0})) {
    std::vector<int16_t>& list = m_power.takesAllSmall && hit.fish->Info().Kind < kLarge ? small : large;
    const auto sid = int16_t(hit.fish->Info().SID);
    if (hit.fish->rank() == m_power.spared || std::ranges::count(list, sid)) continue;
    list.push_back(sid);
    if (large.size() == kMost) break;
  }
  large.insert(large.end(), small.begin(), small.end());
  return large;
}

void PowerupGames::ended(BonusGame& game) {
  WeaponGames::ended(game);
  m_Maps->PlayMapBGM();
}

void PowerupGames::swell(Object& ball, int32_t value) const {
  constexpr float DEF_PRE_SCALE_ADD = 0.2f, DEF_SCALE_MIN = 1.4f, DEF_BIG_RETURN_SMALL_TIME = 1.5f;
  tween::killOn(ball);
  ball.setScale(Uniform(DEF_SCALE_MIN + float(value - 1) * DEF_PRE_SCALE_ADD));
  tween::scale(ball, Uniform(1), DEF_BIG_RETURN_SMALL_TIME);
}

void PowerupGames::playHit(const BonusGame& game, int32_t count) const {
  constexpr int32_t kSounds = 5;
  play(SoundData(int32_t(SE_POWERUP_HIT_COUNT_1) + std::min(count, kSounds) - 1), game.playerID);
}

void PowerupGames::thunder(const BonusGame& game, int32_t count, bool isLast) const {
  if (isLast) {
    explode({}, 4);
    return play(SE_THNDR_DRGN_EXPL_END, game.playerID);
  }
  stage().effects->Create("powerup_thunder", {}, 0, 1);
  playHit(game, count);
  play(SE_POWERUP_HIT_THUNDER, game.playerID);
}

// --- the kraken's

PowerupTacoGames::PowerupTacoGames()
    : PowerupGames({.logTag = "PUpTacoGame", .banner = "power_taco", .target = FISH_KRAKEN_TACO, .multiplies = true}) {}

Routine PowerupTacoGames::strike(Game game, int32_t count, bool isLast) {
  constexpr struct {
    Vec2 at;
    float angle;
  } m_arrTacoFootPos[] = {{{200, 180}, 30}, {{260, -100}, -45}, {{-50, 50}, 90}, {{200, 50}, 0}};
  constexpr float kLife = 1.1f;
  constexpr double kImpact = 0.45;
  for (size_t row = 0; row < std::size(m_arrTacoFootPos); ++row) {
    const auto& [at, angle] = m_arrTacoFootPos[row];
    if (!isLast && row != size_t(count - 1) % 2) continue;
    stage().effects->Create("powerup_taco_foot", at, angle, kLife);
    stage().effects->Create("powerup_taco_foot", at * -1, angle + 180, kLife);
  }
  co_await seconds(kImpact);
  thunder(*game, count, isLast);
}

// --- the crab's

constexpr size_t kRight = 2, kLeft = 3;  // among the props, after ball and number

PowerupCrabGames::PowerupCrabGames()
    : PowerupGames({.logTag = "PUpCrabGame",
                    .banner = "power_crab",
                    .target = FISH_KRAKEN_CRAB,
                    .fishFade = 4.8,
                    .multiplies = true,
                    .wait = 0.6,
                    .leastWait = 0}) {}

constexpr float DEF_APPEAR_POS = 1060, DEF_ATK_POS = 450, DEF_MOVE_TIME = 0.8f;

void PowerupCrabGames::prepare(BonusGame& game) {
  spawn(game, "powerup_crab_atk", {DEF_APPEAR_POS, 0}, -90);
  spawn(game, "powerup_crab_atk", {-DEF_APPEAR_POS, 0}, 90);
}

Routine PowerupCrabGames::strike(Game game, int32_t count, bool isLast) {
  constexpr double kClawsClose = 0.4;
  const size_t next = count % 2 ? kRight : kLeft;
  for (const size_t side : {kRight, kLeft}) {
    const Ref<Object> crab = game->props.at(side);
    const float sign = side == kRight ? 1 : -1;
    const bool strikes = isLast || side == next;
    tween::killOn(crab);
    tween::move(crab, {sign * (strikes ? DEF_ATK_POS : DEF_APPEAR_POS), 0}, DEF_MOVE_TIME)
        .ease(strikes ? Ease::OutSine : Ease::Linear);
  }
  co_await seconds(DEF_MOVE_TIME);
  for (const size_t side : {kRight, kLeft}) {
    if (!isLast && side != next) continue;
    const Ref<Object> crab = game->props.at(side);
    crab->get<Skeleton>()->play(0, "strike", false);
    crab->get<Skeleton>()->queue(0, "swim", true);
    if (isLast)
      tween::move(crab, {side == kRight ? DEF_APPEAR_POS : -DEF_APPEAR_POS, 0}, DEF_MOVE_TIME)
          .ease(Ease::Linear)
          .delay(DEF_MOVE_TIME);
  }
  co_await seconds(kClawsClose);
  thunder(*game, count, isLast);
}

// --- the lantern's

PowerupCrystalGames::PowerupCrystalGames()
    : PowerupGames({.logTag = "PUpCrystalGame",
                    .banner = "power_crystal",
                    .target = FISH_KRAKEN_CRYSTAL,
                    .fishFade = 4.8,
                    .multiplies = false,
                    .wait = 1,
                    .addToWait = 0,
                    .blastAfter = 3,
                    .takesAllSmall = false}) {}

Routine PowerupCrystalGames::strike(Game game, int32_t count, bool) {
  showNumber(*game, count);
  stage().effects->Create("powerup_crystal_exp_a", {}, 0, 2);
  play(SE_POWERUP_EXPLO, game->playerID);
  return splinters();
}

Routine PowerupCrystalGames::splinters() {
  constexpr double wait_create_atk_fx = 1;
  constexpr float num_of_ball = 10, range_of_ball = 250, time_of_ball = 3, each = time_of_ball / num_of_ball;
  co_await seconds(wait_create_atk_fx);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BONUS_FROZEN);
  for (int i = 0; i < int(num_of_ball); ++i) {
    co_await seconds(Random::global().range(0.3f * each, each));
    const float far = range_of_ball * std::sqrt(Random::global().range(0.f, 1.f));
    stage().effects->Create("powerup_crystal_exp_b", RotateXY({far, 0}, AnyAngle()), AnyAngle(), 1);
  }
}

// --- the crocodile's

PowerupCrocodileGames::PowerupCrocodileGames()
    : PowerupGames({.logTag = "PUpCrocodileGame",
                    .banner = "power_crocodile",
                    .target = FISH_KRAKEN_CROCODILE,
                    .multiplies = false}) {}

constexpr float DEF_START_POS = 1900, DEF_BITE_POS = 550;

void PowerupCrocodileGames::prepare(BonusGame& game) { spawn(game, "powerup_crocodile_atk", {DEF_START_POS, 0}); }

Routine PowerupCrocodileGames::strike(Game game, int32_t count, bool) {
  constexpr float DEF_MOVE_IN_TIME = 0.8f, DEF_MOVE_OUT_TIME = 2;
  constexpr double kBites = 0.7;
  constexpr float kJawsClose = 1.12f;  // in its clip
  const Ref<Object> crocodile = game->props.at(kRight);
  const float side = count % 2 ? 1 : -1;
  const Ref<Skeleton> figure = crocodile->first<Skeleton>();
  tween::killOn(crocodile);
  crocodile->setPos({side * DEF_START_POS, 0});
  crocodile->setAngles({0, 0, side * -90});
  figure->play(0, "swim", true);
  play(SE_CROCODILE_ATK, game->playerID);
  co_await tween::move(crocodile, {side * DEF_BITE_POS, 0}, DEF_MOVE_IN_TIME).ease(Ease::OutCubic);
  figure->play(0, "bite", false).time = kJawsClose - float(kBites);
  figure->queue(0, "swim", true);
  tween::move(crocodile, {-side * DEF_START_POS, 0}, DEF_MOVE_OUT_TIME).ease(Ease::InSine);
  co_await seconds(kBites);
  explode({}, 4);
  play(SE_POWERUP_EXPLO, game->playerID);
}

// --- the turtle's

PowerupTurtleGames::PowerupTurtleGames()
    : PowerupGames({.logTag = "PUpTurtleGame",
                    .banner = "power_turtle",
                    .target = FISH_KRAKEN_TURTLE,
                    .multiplies = false,
                    .addToWait = 0,
                    .takesAllSmall = false}) {}

Routine PowerupTurtleGames::strike(Game game, int32_t count, bool isLast) {
  constexpr float powerup_ball_atk_size = 1.5f, powerup_ball_scale_time = 1;
  constexpr double wait_create_atk_fx = 1.5;
  const Ref<Object> ball = game->props.at(kBall);
  showNumber(*game, count + !isLast);
  ball->get<TurnTween>()->setEnabled(false);
  ball->setAngles({});
  tween::killOn(ball);
  tween::scale(ball, Uniform(powerup_ball_atk_size), powerup_ball_scale_time).ease(Ease::Linear);
  stage().effects->Create("powerup_turtle_exp_a", {}, 0, 2);
  play(SE_POWERUP_EXPLO, game->playerID);
  co_await seconds(wait_create_atk_fx);
  stage().effects->Create("powerup_turtle_exp_b", {}, 0, 3);
  play(SE_THNDR_DRGN_EXPL_END, game->playerID);
}

void PowerupTurtleGames::hit(BonusGame& game, int32_t) {
  const Ref<Object> ball = game.props.at(kBall);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BIG_FISH);
  ball->get<TurnTween>()->setEnabled(true);
  tween::scale(ball, Uniform(1), 1).ease(Ease::Linear);
}

// --- the dragons'

PowerupFireDragonGames::PowerupFireDragonGames()
    : PowerupGames({.logTag = "PUpFireDragonGame",
                    .banner = "power_dragon",
                    .target = FISH_KRAKEN_DRAGON,
                    .multiplies = false,
                    .wait = 2.5,
                    .addToWait = 0,
                    .blastAfter = 0.75,
                    .music = 6,
                    .spared = Rank::Boss,
                    .takesAllSmall = false}) {}

Routine PowerupFireDragonGames::strike(Game game, int32_t count, bool) {
  constexpr double wait_create_atk_fx = 0.75;
  stage().effects->Create("powerup_fire_dragons", {}, 0, 3);
  play(SE_POWERUP_EXPLO, game->playerID);
  co_await seconds(wait_create_atk_fx);
  if (!game) co_return;
  showNumber(*game, count);
  swell(*game->props.at(kBall), 1);
  explode({}, 4);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
}

PowerupThunderDragonGames::PowerupThunderDragonGames()
    : PowerupGames({.logTag = "PUpThunderDragonGame",
                    .banner = "power_thunder",
                    .target = FISH_DRAGON_BOMB,
                    .multiplies = true,
                    .wait = 1.2,
                    .music = 6}) {}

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
  PowerupGames::hit(game, game.isOver() ? number : 1);  // only the last strike multiplies
}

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
      co_await seconds(wati_pre_drgn_appear_time);
    }
}

}  // namespace Brindor3::Bonus
