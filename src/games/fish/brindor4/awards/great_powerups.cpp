/*
 * Plays two long power-ups whose answers can carry wins that belong to no fish. A network listener
 * keeps the raw results under their bullet code, and wholeOf hands them out when the matching
 * answer is taken. Each show is a coroutine that sends a shot and a blast, waits for the answer,
 * takes it and then plays it, while winOdds gathers the odds to be shown. The phoenix has at most
 * two such rounds with a flight of feathers between them; the dragon repeats its round until the
 * game is over.
 */
#include "games/fish/brindor4/awards/great_powerups.h"

#include "games/fish/brindor4/awards/awaken_bar.h"
#include "games/fish/brindor4/awards/manner.h"
#include "games/fish/brindor4/ui/award_panel.h"

REGISTER_COMPONENT(Brindor4::Award::PhoenixPowerupAward)
REGISTER_COMPONENT(Brindor4::Award::RedDragonPowerupAward)

namespace Brindor4::Award {

using enum FishType;
using enum SoundData;
using enum AwardSound;

// Results of bullets that Takes refuses are not kept, so m_told holds just the codes of this
// power-up's own two bullet types.
void GreatPowerup::onStart() {
  m_Network->onResult.add({this, [this](const Network::BlastResult& result) {
    if (Takes(BulletHelper::Decode(result.code).bullet)) m_told[result.code] = result.fishResults;
  }});
}

// Takes the entry out of m_told, so a second call with the same code falls back to the answer's
// own m_DieResultList. Keep the returned list if it is needed twice.
std::vector<DieResult> GreatPowerup::wholeOf(const BlastResultInfo& result) {
  const auto told = m_told.extract(result.m_BulletCode);
  return told ? told.mapped() : result.m_DieResultList;
}

// Shows a win without adding it to winOdds; the callers do that. The cast is to a reference, so it
// throws std::bad_cast if the panel is of another type.
void GreatPowerup::showScore(const BonusGame& game, Vec2 at, int32_t odds) const {
  dynamic_cast<UI::AwardPanel&>(awards()).CreateScoreAndCoins(
      {.IsLocal = game.isLocal, .Player = game.playerID, .Odds = odds, .Bet = game.bet}, kind(NORNAL_MIN), at);
}

static Vec2 anywhere(Random& random) {
  // x is drawn in a statement of its own before y, so one seed gives the same places in the same
  // order.
  const int32_t x = random.range(-600, 600);
  return {float(x), float(random.range(-320, 320))};
}

// --- the phoenix

PhoenixPowerupAward::PhoenixPowerupAward()
    : GreatPowerup(awardOf(KRAKEN_PHOENIX, kNone), {.banner = "power_phoenix",
                                                    .dies = 1,
                                                    .hangs = 1.2,
                                                    .isTitledLate = true,
                                                    .firesAhead = false,
                                                    .range = 500,
                                                    .takesAnybody = true,
                                                    .music = kPhoenix,
                                                    .isPraised = false}) {}

bool PhoenixPowerupAward::Takes(int32_t bulletType) const {
  return bulletType == Powerup_Phoenix || bulletType == Powerup_PhoenixExplod;
}

// Builds the code anew, with the exploding type in both type fields and the serial raised by one:
// after serial 4 comes 5.
int32_t PhoenixPowerupAward::nextCode(const BonusGame& game, const BlastResultInfo&) const {
  constexpr int32_t type = Powerup_PhoenixExplod;
  return BulletHelper::Code(game.playerID, type, type, BulletHelper::Decode(game.code).serial + 1);
}

// The first answer's m_PlayerState decides the course. If Takes accepts it, that answer pays the
// feathers and a second request brings the fish; otherwise it stays in the queue and serves as the
// last answer itself.
Routine PhoenixPowerupAward::show(Game game) {
  constexpr double kOpens = 0.8, kDone = 1, kShrinks = 1;
  constexpr Vec2 kCounter{0, 90};
  game->winOdds = 0;
  co_await appear(game);
  explode({}, 7);
  play(SE_POWERUP_EXPLO, game->playerID);
  recycle(*game, *game->props.at(kBall));
  const auto fire = spawn(*game, "phoenix_fire", {}, stage().camera->upright()).below<Particles>();
  BonusTips& hits = awards().createTips("countTips", kCounter);
  game->props.push_back(hits.object());
  showWin(*game);
  co_await seconds(kOpens);

  size_t feathers = 0;
  SendShootReq(*game);
  SendBlastReq(*game, targets());
  co_await answer(game);
  // isOver is asked first, so front is not read once the game is over.
  if (!game->isOver() && Takes(game->answers.front().m_PlayerState)) {
    const BlastResultInfo start = takeAnswer(*game);
    std::vector<int32_t> odds;
    // Here m_FishSID is a number of wins, not a fish: 3 with odds of 50 becomes 50, 50, 50. A
    // negative number counts as 0, as it would turn into a huge size_t.
    for (const DieResult& each : wholeOf(start))
      odds.insert(odds.end(), size_t(std::max<int16_t>(0, each.m_FishSID)), each.m_FishNowOdds);
    // Counted before the list is moved into fly, because the last hit count still needs it.
    feathers = odds.size();
    keepWaiting(*game, true);
    co_await fly(game, hits, start, std::move(odds));
    keepWaiting(*game);
    play(SE_PHOENIX_HITS_DONE, game->playerID);
    co_await seconds(kDone);
    SendShootReq(*game);
    SendBlastReq(*game, targets());
    co_await answer(game);
  }
  const BlastResultInfo last = takeAnswer(*game);
  play(SE_POWERUP_EXPLO, game->playerID);
  stage().effects->Create("phoenix_leaves", {}, stage().camera->upright(), 2);
  co_await seconds(kShrinks);
  explode({}, 7);
  stage().camera->Shake(Shake3);
  play(SE_THNDR_DRGN_EXPL_END, game->playerID);
  KillFishes(last);
  RollWin(*game, last);
  // Goes on from the feathers: 40 of them and 6 results in the last answer show 46.
  hits.SetValue(int32_t(feathers + last.m_DieResultList.size()), m_power.settles);
  co_await seconds(kDone);
  play(SE_PHOENIX_HITS_LAST, game->playerID);
  co_await seconds(kDone);
  hits.FadeOut(1);
  for (const Ref<Particles>& edge : fire) edge->stop();
  showWin(*game);
  stage().sound->PlayBGM(kPowerupEnd);
  co_await seconds(DEF_SHOW_WIN_TIME);
}

// Its draws are the same on every client.
Routine PhoenixPowerupAward::fly(Game game, BonusTips& counter, BlastResultInfo start, std::vector<int32_t> odds) {
  // flight starts at 1, so the first angle used is -135 and the 0 at the front comes with the
  // sixth flight.
  constexpr float DEF_ATTACK_ANGLE[] = {0, -135, -45, 180, 45, 135};
  constexpr double kArrives = 0.6, kPause = 0.1;
  constexpr int32_t kMore = 5;
  constexpr float kUsual = 20;
  const Ref<BonusTips> hits = counter;
  // The seed comes from the answer. Draws run in a fixed order, first the feathers of a flight,
  // then a pause, x and y for each; one draw more or less shifts all that follow.
  Random random(start.m_RushOdds);
  size_t shed = 0;
  for (size_t flight = 1; shed < odds.size(); ++flight) {
    play(SE_PHOENIX_ATTACK, game->playerID);
    stage().effects->Create("powerup_phoenix", {}, DEF_ATTACK_ANGLE[flight % 6], 2);
    co_await seconds(kArrives);
    play(SoundConfig::SE_PHOENIX_FLY, game->playerID);
    const int32_t feathers = random.range(start.m_RushTime, start.m_RushTime + kMore);
    // At least one feather falls in each flight, even if the drawn number is 0 or less, so the
    // outer loop comes to its end.
    for (int32_t i = 0; i < std::max(1, feathers) && shed < odds.size(); ++i) {
      // The pause shrinks as feathers grow in number, so full flights last about equally long: a
      // draw of 1 gives 0.05 s with 40 feathers and 0.2 s with 10.
      const double pause = random.range(1, 3) * kPause / std::max(1.f, float(feathers)) * kUsual;
      const int32_t won = odds[shed++];
      game->winOdds += won;
      showWin(*game);
      hits->SetValue(int32_t(shed), m_power.settles);
      // Not awaited, so several feathers are in the air together. The win is already counted
      // above, before its feather lands.
      BonusController::start(drop(game, anywhere(random), won));
      co_await seconds(pause);
    }
  }
}

// Runs beside the show and may outlast the game, hence the test of game after each wait.
Routine PhoenixPowerupAward::drop(Game game, Vec2 target, int32_t odds) {
  constexpr float kFlies = 1;
  constexpr double kExplodes = 0.4;
  const Ref<Object> feather = spawn(*game, "feather", {}, UpAngle(target));
  co_await tween::move(feather, vec3(target), kFlies);
  if (!game) co_return;
  recycle(*game, *feather);
  explode(target, 1);
  play(SE_PHOENIX_FEATHER_HIT, game->playerID);
  co_await seconds(kExplodes);
  if (!game) co_return;
  stage().camera->Shake(Shake1);
  play(SE_PHOENIX_HITS, game->playerID);
  showScore(*game, target, odds);
}

// --- the red dragon

RedDragonPowerupAward::RedDragonPowerupAward()
    : GreatPowerup(awardOf(RED_DRAGON, kNone, false), {.banner = "power_red_dragon",
                                                       .dies = 1,
                                                       .hangs = 1.2,
                                                       .isTitledLate = true,
                                                       .firesAhead = false,
                                                       .range = 500,
                                                       .takesAnybody = true,
                                                       .music = kRedDragon}) {}

bool RedDragonPowerupAward::Takes(int32_t bulletType) const {
  return bulletType == Powerup_RedDragon || bulletType == Powerup_RedDragonSP;
}

// Once an answer's state is the special type, the next code carries that type too. show later
// reads it from the code of the last answer to tell whether the dragon comes itself.
int32_t RedDragonPowerupAward::nextCode(const BonusGame& game, const BlastResultInfo& result) const {
  constexpr int32_t type = Powerup_RedDragonSP;
  if (result.m_PlayerState != type) return game.code + 1;
  return BulletHelper::Code(game.playerID, type, type, BulletHelper::Decode(game.code).serial + 1);
}

struct Gun {
  Vec2 at;
  float angle;  // towards the middle
};
// Angles turn counterclockwise from straight up: -117 at (-600, 310) points along about (0.89,
// -0.45), to the middle.
constexpr Gun kGuns[] = {{{-600, 310}, -117}, {{600, 310}, 117}, {{600, -310}, 63}, {{-600, -310}, -63}};

std::vector<int16_t> RedDragonPowerupAward::inSightOf(int corner) const {
  // Opposite corners are about 1350 apart, so the lane reaches past the far one.
  constexpr float kWidth = 200, kLength = 1500;
  const auto& [at, angle] = kGuns[corner];
  return forts().fishes().fishInLane(at, kWidth, RotateXY({0, 1}, angle), kLength, Rank::None);
}

Routine RedDragonPowerupAward::show(Game game) {
  constexpr double kFires = 1, DEF_NEXT_ATTACK_WAIT_TIME = 2.5, kSpecial = 3.5;
  constexpr float kLeaves = 0.5f;
  constexpr int kCorners = 4;
  Random random(game->winOdds);  // the catch's second value
  // Cleared after it has seeded the draws above; the other way round, each game would draw the
  // same corners.
  game->winOdds = 0;
  co_await appear(game);
  auto& bar = awards().Create<AwakenBar>("awakenBar", {});
  game->props.push_back(bar.object());
  bar.Show();
  const Ref<Object> ball = game->props.at(kBall);
  bool isAwake = false, isSpecial = false;
  for (int32_t count = 1; !game->isOver(); ++count) {
    // Drawn also when all guns fire and the corner goes unused, so each round takes one draw.
    const int corner = random.range(0, kCorners);
    SendShootReq(*game);
    SendBlastReq(*game, isAwake ? targets() : inSightOf(corner));
    co_await answer(game);
    const BlastResultInfo result = takeAnswer(*game);
    // Set after the request has gone out: it rules the guns of this round but the targets of the
    // next. The last round counts as awake.
    isAwake = game->isOver() || result.m_PlayerState == Powerup_RedDragonSP;
    isSpecial = game->isOver() && BulletHelper::Decode(result.m_BulletCode).bullet == Powerup_RedDragonSP;
    if (isSpecial) {
      keepWaiting(*game, true);
      stage().effects->Create("powerup_red_dragon", {}, stage().camera->upright(), 3);
      play(SE_RED_DRGN_ATTACK_SP, game->playerID);
    } else {
      for (int gun = 0; gun < kCorners; ++gun)
        if (isAwake || gun == corner) stage().effects->Create("powerup_gun", kGuns[gun].at, kGuns[gun].angle, 2);
    }
    co_await seconds(kFires);
    play(SE_RED_DRGN_BALL_SCALE, game->playerID);
    play(SE_RED_DRGN_BALL_EXPL, game->playerID);
    swell(*ball, 2);
    bar.Strike(count);
    if (isSpecial) {
      co_await sweep(game, random, result);
      break;
    }
    bar.SyncBarView(result.m_RushOdds);
    stage().camera->Shake(Shake1);
    play(SE_RED_DRGN_ATTACK, game->playerID);
    KillFishes(result);
    // A negative m_FishSID is a number of wins without a fish: -3 with odds of 20 adds 60. A
    // fish's own positive number adds its odds once.
    for (const DieResult& each : wholeOf(result)) game->winOdds += each.m_FishNowOdds * std::max(1, -each.m_FishSID);
    bar.SetScore(game->win());
    co_await seconds(DEF_NEXT_ATTACK_WAIT_TIME);
  }
  tween::fade(ball->get<Panel>(), 0, 1);
  bar.FadeOut();
  showWin(*game);
  stage().sound->PlayBGM(kPowerupEnd);
  co_await seconds(DEF_SHOW_WIN_TIME);
  if (!isSpecial || !game->isLocal) co_return;
  // props.back() is the badge that sweep pushed under the same banner test, so this must run
  // before the winning sign joins props.
  if (const BonusNotification* title = game->banner.get())  // with the badge above it
    for (const Ref<Object>& part : {Ref<Object>(title->object()), game->props.back()})
      tween::scale(part, Uniform(0), kLeaves);
  play(SE_RED_DRGN_AWARD_SP, game->playerID);
  Object& sign = awards().Create<Panel>("redDragonWin", {}).object();
  game->props.push_back(sign);
  sign.first<Label>()->text = std::to_string(game->win());
  co_await seconds(kSpecial);
}

// Each win has its moment, also those without a fish.
Routine RedDragonPowerupAward::sweep(Game game, Random& random, const BlastResultInfo& result) {
  constexpr double DEF_ATTACK_SP_HIT_FISH_TIME = 0.05;
  // Relies on show having pushed the bar as the second prop, right after the ball; another prop
  // put between them breaks the index.
  const Ref<AwakenBar> bar = game->props.at(1)->get<AwakenBar>();
  stage().camera->Shake(Shake3);
  play(SE_RED_DRGN_ATTACK_SP, game->playerID);
  play(SE_RED_DRGN_EXPL_SP, game->playerID);
  explode({}, 8);
  if (const BonusNotification* title = game->banner.get()) {
    constexpr Vec3 kAbove{0, 98};  // Burmese letters are high
    Object& badge = awards().Create<Image>("superBadge", vec2(title->object().pos() + kAbove)).object();
    badge.setScale(Uniform(0));
    tween::scale(badge, Uniform(1), 0.5f);
    game->props.push_back(badge);
  }
  for (const DieResult& each : wholeOf(result))
    for (int times = std::max(1, -each.m_FishSID); times > 0; --times) {
      game->winOdds += each.m_FishNowOdds;
      FishBase* fish = forts().fishes().GetFish(each.m_FishSID);
      // A fish no longer in the sea still pays: its score comes up at a drawn place instead, as
      // for wins without a fish.
      if (fish && fish->isSpawned())
        fish->OnGet();
      else
        showScore(*game, anywhere(random), each.m_FishNowOdds);
      stage().camera->Shake(Shake1);
      play(SE_PHOENIX_HITS, game->playerID);
      bar->SetScore(game->win());
      co_await seconds(DEF_ATTACK_SP_HIT_FISH_TIME);
    }
}

}  // namespace Brindor4::Award
