/*
 * Plays the show that follows a caught king, from the ball's appearance to the win on the banner.
 * show runs appear, prepare, strikes and finish in that order, and strikes calls the strike of the
 * derived class once a round until the game is over. The props are found by position: appear adds
 * the ball, show the number, and prepare the animals, so this order must stay. Requests and
 * answers go through the game, which also gathers the odds that finish shows.
 */
#include "games/fish/common/attacks/powerup_games.h"

#include "engine/motion/skeleton.h"

namespace fish {

using enum SoundData;

// --- the frame of all

Routine PowerupGames::appear(Game game) {
  constexpr double show_award_time = 0.8;
  co_await seconds(m_power.dies);
  if (!m_power.isTitledLate) game->banner = banner(game->playerID, m_power.banner);
  if (m_power.fades > 0) co_await seconds(m_power.fades);
  if (m_power.bursts) {
    stage().effects->Create("bossAwardShow", game->at, 0, 2);
    co_await seconds(show_award_time);
  }
  // Without a flight the ball is created in the middle straight away, as nothing would move it
  // there later.
  const Vec2 from = m_power.flight > 0 ? game->at : Vec2{};
  const Ref<Object> ball = spawn(*game, m_power.banner + "_ball", from, stage().camera->upright());
  ball->get<Panel>()->alpha = 1;
  ball->setScale(Uniform(0));
  tween::scale(ball, Uniform(1), 0.5f).ease(Ease::OutQuart);
  m_Maps->playPowerupBGM(m_power.music);
  // The first shot of those sent ahead. From then on strikes sends the next one as soon as an
  // answer shows that there is another round.
  if (!m_power.blastAfter && m_power.firesAhead) SendShootReq(*game);
  if (m_power.hangs > 0) co_await seconds(m_power.hangs);
  if (m_power.isTitledLate) game->banner = banner(game->playerID, m_power.banner);
  if (m_power.flight > 0) co_await tween::move(ball, {}, m_power.flight).ease(Ease::Linear);
}

Routine PowerupGames::show(Game game) {
  game->winOdds = 0;
  co_await appear(game);
  BonusTips& tips = awards().createTips(m_power.multiplies ? "OddsTips" : "countTips", {0, 30});
  game->props.push_back(tips.object());
  tips.SetValue(m_power.multiplies ? 1 : m_power.countsFrom);
  game->banner.SetValue(0);
  if (m_power.rests > 0) co_await seconds(m_power.rests);
  prepare(*game);
  if (m_power.first > 0) co_await seconds(m_power.first);
  co_await strikes(game);
  co_await finish(game);
}

Routine PowerupGames::strikes(Game game) {
  float wait = m_power.wait;
  for (int32_t count = 1; !game->isOver(); ++count) {
    // With blastAfter the strike runs alongside the request, so it can't know yet whether it is
    // the last and is told false. Without it, the strike below starts only after the answer and
    // gets the real isLast.
    if (m_power.blastAfter) {
      start(strike(game, count, false));
      if (m_power.firesAhead) SendShootReq(*game);
      if (*m_power.blastAfter > 0) co_await seconds(*m_power.blastAfter);
    }
    if (!m_power.firesAhead) SendShootReq(*game);
    SendBlastReq(*game, targets());
    co_await answer(game);
    const BlastResultInfo result = takeAnswer(*game);
    // Read after takeAnswer, and kept, because the rest of the round hangs on it across several
    // pauses.
    const bool isLast = game->isOver();
    // At least 1, so that an answer with odds of 0 can't wipe out the win when total multiplies by
    // it.
    game->multiplier = std::max<int32_t>(1, result.m_RushOdds);
    if (!m_power.blastAfter) {
      if (m_power.firesAhead && !isLast) SendShootReq(*game);
      co_await strike(game, count, isLast);
      // With countsFrom 1, the first of several hits shows 2, the strike to come; the last hit
      // shows its own count.
      hit(*game, m_power.multiplies ? game->multiplier : count + (isLast ? 0 : m_power.countsFrom));
      if (m_power.multiplies && isLast) fadeBall(*game);
    }
    if (m_power.catchesAfter > 0) co_await seconds(m_power.catchesAfter);
    // If only the last strike catches, just its own result kills fish, but the odds of every round
    // are still added up below.
    if (m_power.catchesEachTime || isLast) KillFishes(result);
    if (m_power.catchesEachTime)
      RollWin(*game, result);
    else
      game->winOdds += result.Odds();
    caught(*game);
    if (isLast) co_return;
    co_await seconds(wait);
    // Tested before the step, so a pause can end up below leastWait: from 0.6 with leastWait 0.5
    // and a step of -0.2, the next is 0.4.
    if (wait > m_power.leastWait) wait += m_power.addToWait;
  }
}

Routine PowerupGames::finish(Game game) {
  constexpr float kFlight = 0.5f;
  const Ref<Object> number = game->props.at(kNumber);
  if (m_power.lingers > 0) co_await seconds(m_power.lingers);
  if (m_power.multiplies) {
    number->get<BonusTips>()->ShowTurnCircle();
    if (m_power.spins > 0) {
      // The win as it stands before multiplying, shown while the number turns and then flies to
      // the banner. The banner may be gone by then, which skips the flight only.
      showWin(*game);
      co_await seconds(m_power.spins);
      if (BonusNotification* title = game->banner.get())
        co_await tween::move(number, title->object().pos(), kFlight).ease(Ease::Linear);
      number->get<BonusTips>()->FadeOut();
    }
    total(*game);
    // Added after total, so the king's own odds aren't multiplied: 30 with multiplier 4 and a king
    // of 100 gives 220.
    if (m_power.paysKing) game->winOdds += game->fishOdds;
    showWin(*game);
  } else {
    number->get<BonusTips>()->FadeOut();
    fadeBall(*game);
  }
  if (m_power.toMusic > 0) co_await seconds(m_power.toMusic);
  stage().sound->PlayBGM(m_power.endMusic);
  if (m_power.toWin > 0) co_await seconds(m_power.toWin);
  showWin(*game);
  co_await seconds(m_power.shown);
}

void PowerupGames::ended(BonusGame& game) {
  if (m_power.isPraised) SeatGames::ended(game);
  // The ball becomes the first prop just before the music starts, so a game that ends earlier has
  // no music to end.
  if (!game.props.empty()) m_Maps->endPowerupBGM();
}

void PowerupGames::hit(BonusGame& game, int32_t number) {
  showNumber(game, number);
  swell(*game.props.at(kBall), game.props.at(kNumber)->get<BonusTips>()->sizeOf(number));
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
}

void PowerupGames::fadeBall(const BonusGame& game) const {
  tween::fade(game.props.at(kBall)->get<Panel>(), 0, m_power.ballFades);
}

void PowerupGames::showNumber(BonusGame& game, int32_t number) const {
  game.props.at(kNumber)->get<BonusTips>()->SetValue(number, m_power.settles);
}

std::vector<int16_t> PowerupGames::targets() const {
  constexpr auto kLarge = Kind(8);
  constexpr size_t kMost = 30;
  const BD2Plus_FishSystem& sea = forts().fishes();
  if (m_power.takesAnybody) return sea.fishOnTheWay({}, m_power.range, {0, m_power.range}, Rank::None);
  std::vector<int16_t> large, small;
  for (const FishHit& hit : sea.Cast({}, m_power.range, {m_power.range, 0})) {
    // Small ones get a list of their own only with takesAllSmall; otherwise they count towards the
    // thirty like the rest.
    std::vector<int16_t>& list = m_power.takesAllSmall && hit.fish->Info().Kind < kLarge ? small : large;
    const auto sid = int16_t(hit.fish->Info().SID);
    if (hit.fish->rank() == m_power.spared || std::ranges::count(list, sid)) continue;
    list.push_back(sid);
    // The limit looks at the large list alone. Thirty large and twelve small ones met before it
    // fills give 42 targets, the large ones first.
    if (large.size() == kMost) break;
  }
  large.insert(large.end(), small.begin(), small.end());
  return large;
}

void PowerupGames::swell(Object& ball, float size) const {
  // A swell still running would go on setting the scale against the new one.
  tween::killOn(ball);
  ball.setScale(Uniform(size));
  tween::scale(ball, Uniform(1), m_power.settles);
}

void PowerupGames::playHit(const BonusGame& game, int32_t count) const {
  constexpr int32_t kSounds = 5;
  // With firstHit 1, strikes 1 to 5 take the five sounds in turn and later ones repeat the fifth;
  // with firstHit 3 the first strike starts at the third. The five must follow each other in
  // SoundData.
  play(SoundData(int32_t(SE_POWERUP_HIT_COUNT_1) + std::min(count + m_power.firstHit - 1, kSounds) - 1), game.playerID);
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

Routine TentacleGames::strike(Game game, int32_t count, bool isLast) {
  constexpr struct {
    Vec2 at;
    float angle;
  } m_arrTacoFootPos[] = {{{200, 180}, 30}, {{260, -100}, -45}, {{-50, 50}, 90}, {{200, 50}, 0}};
  constexpr float kLife = 1.1f;
  constexpr double kImpact = 0.45;
  for (size_t row = 0; row < std::size(m_arrTacoFootPos); ++row) {
    const auto& [at, angle] = m_arrTacoFootPos[row];
    // The first two rows take turns: with m_first 1, strike 1 shows row 1 and strike 2 row 0. The
    // last strike shows all four, each mirrored through the middle, eight feet in all.
    if (!isLast && row != (m_first + size_t(count) - 1) % 2) continue;
    stage().effects->Create("powerup_taco_foot", at, angle, kLife);
    stage().effects->Create("powerup_taco_foot", at * -1, angle + 180, kLife);
  }
  co_await seconds(kImpact);
  thunder(*game, count, isLast);
}

// --- the crab's

constexpr size_t kRight = 2, kLeft = 3;  // among the props, after ball and number

// The right crab has to be spawned first, as strike finds the two by kRight and kLeft.
void ClawGames::prepare(BonusGame& game) {
  spawn(game, "powerup_crab_atk", {m_walk.from, 0}, -90);
  spawn(game, "powerup_crab_atk", {-m_walk.from, 0}, 90);
}

Routine ClawGames::strike(Game game, int32_t count, bool isLast) {
  constexpr float DEF_MOVE_TIME = 0.8f;
  constexpr double kClawsClose = 0.4;
  const size_t next = (count % 2 == 1) == m_walk.isRightFirst ? kRight : kLeft;
  for (const size_t side : {kRight, kLeft}) {
    const Ref<Object> crab = game->props.at(side);
    const float sign = side == kRight ? 1 : -1;
    // The crab whose turn it isn't walks back out in the same time, which is how the previous
    // striker gets home.
    const bool strikes = isLast || side == next;
    tween::killOn(crab);
    tween::move(crab, {sign * (strikes ? m_walk.to : m_walk.from), 0}, DEF_MOVE_TIME)
        .ease(strikes ? Ease::OutSine : Ease::Linear);
  }
  co_await seconds(DEF_MOVE_TIME);
  for (const size_t side : {kRight, kLeft}) {
    if (!isLast && side != next) continue;
    const Ref<Object> crab = game->props.at(side);
    crab->get<Skeleton>()->play(0, "strike", false);
    crab->get<Skeleton>()->queue(0, "swim", true);
    // No strike follows to send them back, so both leave from here, after a delay that lets them
    // strike first.
    if (isLast)
      tween::move(crab, {side == kRight ? m_walk.from : -m_walk.from, 0}, DEF_MOVE_TIME)
          .ease(Ease::Linear)
          .delay(DEF_MOVE_TIME);
  }
  co_await seconds(kClawsClose);
  thunder(*game, count, isLast);
}

// --- the lantern's

Routine CrystalGames::strike(Game game, int32_t count, bool) {
  constexpr double wait_create_atk_fx = 1;
  stage().effects->Create("powerup_crystal_exp_a", {}, 0, 2);
  burst(*game, count);
  co_await seconds(wait_create_atk_fx);
  // strikes may have started this without waiting for it, so the game can be gone after the pause.
  // The splinters below no longer need it.
  if (!game) co_return;
  scatter(*game, count);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BONUS_FROZEN);
  for (int i = 0; i < m_splinters.count; ++i) {
    co_await seconds(Random::global().range(m_splinters.least, m_splinters.most));
    // The root spreads the splinters evenly over the disc; a plain draw would crowd the middle. A
    // draw of 0.25 lands at half of far.
    const float far = m_splinters.far * std::sqrt(Random::global().range(0.f, 1.f));
    stage().effects->Create("powerup_crystal_exp_b", RotateXY({far, 0}, anyAngle()), anyAngle(), 1);
  }
}

// --- the crocodile's

constexpr float DEF_START_POS = 1900, DEF_BITE_POS = 550;

void BiteGames::prepare(BonusGame& game) { spawn(game, "powerup_crocodile_atk", {DEF_START_POS, 0}); }

Routine BiteGames::strike(Game game, int32_t count, bool) {
  constexpr float DEF_MOVE_OUT_TIME = 2;
  constexpr float kJawsClose = 1.12f;  // in its clip
  const Ref<Object> crocodile = game->props.at(kRight);
  // Odd strikes come from the right, even ones from the left; position and angle are set anew each
  // time, wherever the last crossing got to.
  const float side = count % 2 ? 1 : -1;
  const Ref<Skeleton> figure = crocodile->first<Skeleton>();
  tween::killOn(crocodile);
  crocodile->setPos({side * DEF_START_POS, 0});
  crocodile->setAngles({0, 0, side * -90});
  figure->play(0, "swim", true);
  play(SE_CROCODILE_ATK, game->playerID);
  co_await tween::move(crocodile, {side * DEF_BITE_POS, 0}, m_arrives).ease(Ease::OutCubic);
  if (!game) co_return;
  // The clip starts late enough for the jaws to close just when the explosion comes: with m_bites
  // 0.5 it starts at 0.62. m_bites must not exceed kJawsClose, or the start would be negative.
  figure->play(0, "bite", false).time = kJawsClose - float(m_bites);
  figure->queue(0, "swim", true);
  tween::move(crocodile, {-side * DEF_START_POS, 0}, DEF_MOVE_OUT_TIME).ease(Ease::InSine);
  co_await seconds(m_bites);
  if (!game) co_return;
  explode({}, 4);
  play(SE_POWERUP_EXPLO, game->playerID);
  // strikes calls hit itself only when it has waited for the answer, so here the bite has to.
  if (m_power.blastAfter) hit(*game, count);
}

}  // namespace fish
