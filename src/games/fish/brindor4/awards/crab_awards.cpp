/*
 * Runs the awards of four crabs and a jellyfish as coroutines, each from its title to the display
 * of the win. They choose the fish in reach, send them in a blast request and wait for the
 * server's answer before showing who is caught. Laser and drill are first brought to the player's
 * fort by popUp and then aimed, while the others act on the stage directly. The BonusGame holds
 * the odds, the props and the fish that carried the weapon, which must be let go once in each
 * show.
 */
#include "games/fish/brindor4/awards/crab_awards.h"

#include "games/fish/brindor4/awards/manner.h"
#include "games/fish/common/ui/awards.h"

REGISTER_COMPONENT(Brindor4::Award::BombCrabAward)
REGISTER_COMPONENT(Brindor4::Award::LaserCrabAward)
REGISTER_COMPONENT(Brindor4::Award::DrillCrabAward)
REGISTER_COMPONENT(Brindor4::Award::HammerCrabAward)
REGISTER_COMPONENT(Brindor4::Award::ElectricFishAward)

namespace Brindor4::Award {

using enum FishType;
using enum SoundData;
using enum AwardSound;

// Takes 3.3 s in all: the item grows for 0.8 s, drops for 0.5 s and flies for 2 s. The lift of 10
// and the drop of 30 leave it 20 below where it began before it sets off.
Routine popUp(Ref<Object> item, float largest, Vec2 goal) {
  constexpr float kLift = 10, kDrop = 30, kGrows = 0.8f, kDrops = 0.5f, kFlies = 2;
  const Vec3 at = item->pos() + Vec3{0, kLift};
  item->setPos(at);
  item->setScale(Uniform(0));
  co_await tween::scale(item, Uniform(largest), kGrows);
  co_await tween::move(item, at - Vec3{0, kDrop}, kDrops).ease(Ease::OutBounce);
  tween::scale(item, Uniform(1), kFlies).ease(Ease::Linear);
  co_await tween::move(item, vec3(goal), kFlies).ease(Ease::OutQuad);
}

// Harmless to call when the carrier is missing or has already left the stage.
static void letCarrierGo(const BonusGame& game) {
  if (game.fish && game.fish->isSpawned()) game.fish->OnGet();
}

// --- the bomb

BombCrabAward::BombCrabAward() : SeatGames(awardOf(CRAB_BOMB, kBomb)) {}

Routine BombCrabAward::show(Game game) {
  constexpr Vec2 DEF_BOMB_POS[] = {{0, 0}, {-320, 200}, {320, -200}, {-320, -200}, {320, 200}};
  constexpr float DEF_MOVE_TIME = 1.3f, DEF_BIG_SCALE = 3, DEF_SCALE_TIME = 1, DEF_ROTATE_TIME = 1.5f,
                  DEF_ATTACK_RANGE = 600, kTurn = 359;
  constexpr double kWaits = 1;
  const Ref<Object> bomb = spawn(*game, "bonusBomb", game->at, stage().camera->upright());
  const Ref<CounterFlower> counter = awards().spawnCounter(*bomb);
  letCarrierGo(*game);
  game->winOdds = 0;
  game->banner = banner(game->playerID, "bomb");
  showWin(*game);
  play(SE_BOME_TITLE, game->playerID);
  for (int32_t count = 0; !game->isOver(); ++count) {
    // Counts from 0, so the first stop is the middle, and it comes round again at every fifth
    // blast.
    const Vec2 stop = DEF_BOMB_POS[count % 5];
    counter->SetValue(count + 1);
    SendShootReq(*game, stop);
    // Tweens left from the last round would fight the new ones over the same scale and angle.
    tween::killOn(bomb);
    bomb->setScale(Uniform(1));
    tween::scale(bomb, Uniform(DEF_BIG_SCALE), DEF_SCALE_TIME).ease(Ease::OutQuad).onDone({bomb.get(), [bomb] {
      tween::scale(bomb, Uniform(1), DEF_SCALE_TIME).ease(Ease::OutCubic);
    }});
    // Two turns of 1.5 s run on while the bomb moves and then waits, 3 s in all.
    tween::turn(bomb, {0, 0, kTurn}, DEF_ROTATE_TIME).relative().ease(Ease::Linear).loops(2);
    co_await tween::move(bomb, vec3(stop), DEF_MOVE_TIME).ease(Ease::Linear);
    const Ref<Object> area = spawn(*game, "bomb_area", stop);
    play(SE_BOMB_PREPARE, game->playerID);
    // Fills up the time to the end of the turning: 3 - 1.3 = 1.7 s after the bomb arrives.
    co_await seconds(2 * DEF_ROTATE_TIME - DEF_MOVE_TIME);

    SendBlastReq(*game, forts().fishes().fishOnTheWay(stop, DEF_ATTACK_RANGE, {0, DEF_ATTACK_RANGE}, Rank::None));
    // The explosion waits for the answer, so that the blast and the deaths show together.
    co_await answer(game);
    const BlastResultInfo result = takeAnswer(*game);
    // The bomb serves every round and goes only with the last, but each round has its own area
    // mark.
    if (game->isOver()) recycle(*game, *bomb);
    recycle(*game, *area);
    explode(stop, 4);
    play(SE_BOMB_EXPLO, game->playerID);
    stage().camera->Shake(Shake1);
    KillFishes(result);
    RollWin(*game, result);
  }
  co_await seconds(kWaits);
  showWin(*game);
  co_await seconds(DEF_SHOW_WIN_TIME);
}

// --- the laser

LaserCrabAward::LaserCrabAward() : CannonGames(awardOf(CRAB_LASER, kCannon), Laser, 0.6) {}

// The carrier is released before the weapon flies, and the banner appears only once the weapon has
// reached the fort.
Routine LaserCrabAward::bring(Game game, Ref<Object> weapon) {
  constexpr float kLargest = 2.5f;
  letCarrierGo(*game);
  play(SE_LASER_TITLE, game->playerID);
  co_await popUp(weapon, kLargest, fort(*game).position());
  game->banner = banner(game->playerID, "laser");
}

Routine LaserCrabAward::show(Game game) {
  constexpr float kWidth = 400, kLength = 870, kNear = 80;
  constexpr double kHits = 0.15, kWaits = 2;
  // Starts from the odds of the crab itself; the catch is added later. With 50 for the crab and
  // 120 for the catch, the win is 170.
  game->winOdds = game->fishOdds;
  Shot shot;
  co_await deliver(game, "bonusLaser", SE_LASER_FUEL, shot);
  const Vec2 ahead = RotateXY({0, 1}, shot.angle), gun = fort(*game).position();
  // The lane covers 1,740 units from 80 ahead of the gun. Its start lies 280 ahead and its length
  // is 1,340, which leaves half the width, 200, free at both ends.
  SendBlastReq(*game, forts().fishes().fishInLane(gun + ahead * (kNear + kWidth / 2), kWidth, ahead,
                                                  2 * kLength - kWidth, Rank::None));
  co_await answer(game);
  const BlastResultInfo result = takeAnswer(*game);
  stage().effects->Create("laser_a", shot.from, shot.angle, 1);
  play(SE_LASER_SHOOT, game->playerID);
  // The beam needs a moment to be seen before the fish die from it.
  co_await seconds(kHits);
  stage().camera->Shake(Shake3);
  KillFishes(result);
  game->winOdds += result.Odds();
  co_await seconds(kWaits);
  showWin(*game);
  co_await seconds(DEF_SHOW_WIN_TIME);
}

// --- the drill

DrillCrabAward::DrillCrabAward()
    : DrillGames(awardOf(CRAB_DRILL, kCannon), Award::Drill,
                 {.explosion = DrillBomb,
                  .turnsAt = 0,
                  .sees = 250,
                  .trailEvery = 0.02f,
                  .sparksEvery = 0.05f,
                  .rages = 3.5f,
                  .least = 0.25f,
                  .more = 0.55f,
                  .spins = 300}) {}

Routine DrillCrabAward::bring(Game game, Ref<Object> weapon) {
  constexpr float kLargest = 2.5f;
  letCarrierGo(*game);
  seatOf(*game).Hide(true);
  play(SE_DRILL_ADD_GUN, game->playerID);
  game->banner = banner(game->playerID, "drill");
  showWin(*game);
  play(SE_DRILL_TITLE, game->playerID);
  co_await popUp(weapon, kLargest, fort(*game).position());
}

// Undoes the hiding done in bring, so that the player sees the seat while aiming.
void DrillCrabAward::aim(BonusGame& game) {
  seatOf(game).Hide(false);
  seatOf(game).aimAt({});
}

// Notes each fish once per player, in the order met: meeting 7, 9 and 7 again leaves 7 and 9.
void DrillCrabAward::meets(BonusGame& game, const FishHit& hit) {
  std::vector<int16_t>& met = m_met[game.playerID];
  const auto fish = int16_t(hit.fish->Info().SID);
  if (!std::ranges::count(met, fish)) met.push_back(fish);
}

// Moving the list out leaves it empty, so a later call gives only the fish met since this one. The
// two points aren't needed, as meets has already gathered the fish.
std::vector<int16_t> DrillCrabAward::passed(BonusGame& game, Vec2, Vec2) { return std::move(m_met[game.playerID]); }

void DrillCrabAward::turned(int32_t player, bool rages) {
  constexpr float kFliesOn = 0.5f;
  stage().camera->Shake(Shake0);
  // A turn that isn't part of the rage only shakes the camera; the sounds belong to the rage, with
  // the second one 0.5 s after the first.
  if (!rages) return;
  play(SE_DRILL_BOUND, player);
  tween::call(this, kFliesOn, {this, [this, player] { play(SE_DRILL_FLY, player); }});
}

Routine DrillCrabAward::show(Game game) {
  constexpr float BOMB_ATK_RANGE = 320;
  constexpr double kShown = 2;
  Shot shot;
  game->winOdds = game->fishOdds;
  // Fish left from this player's earlier drill must not be counted for the new one.
  m_met[game->playerID].clear();
  co_await deliver(game, "bonusDrill", SE_DRILL_READY, shot);

  play(SE_DRILL_SHOOT, game->playerID);
  seatOf(*game).Hide(true);
  const Ref<Object> drill = spawn(*game, "moveDrill", fort(*game).position(), shot.angle);
  // The order matters: the drill flies first, then rages on the spot, and the blast is taken from
  // wherever that leaves it.
  co_await race(game, drill);
  co_await rage(drill, game->playerID);

  // Copied now, because the drill is recycled before the wait for the answers.
  const Vec2 at = vec2(drill->pos());
  SendBlastReq(*game, forts().fishes().fishInBlast(at, BOMB_ATK_RANGE, Rank::None));
  explode(at, 4);
  play(SE_DRILL_ELPLO, game->playerID);
  recycle(*game, *drill);
  stage().camera->Shake(Shake1);
  // There may be several answers to take, so this goes on until the game is over.
  while (!game->isOver()) {
    co_await answer(game);
    takeRun(*game);
  }
  showWin(*game);
  co_await seconds(kShown);
}

// --- the hammer

HammerCrabAward::HammerCrabAward() : SeatGames(awardOf(CRAB_RAYTHEON, kHammer)) {}

Routine HammerCrabAward::show(Game game) {
  constexpr float DEF_CRAB_TO_CENTER_TIME = 1, DEF_CRAB_ROTATE_TIME = 1, DEF_ATTACK_RANGE = 600, kTurn = 359;
  constexpr double DEF_WAIT_TO_ATTACK = 4, kAppears = 1, kFalls = 0.6, kWave = 0.5, kWaits = 2;
  play(SE_HUMMER_TURN, game->playerID);
  // The crab itself is animated, so game->fish must be set here, and it can't be let go before the
  // turns end.
  const Ref<Object> crab = game->fish->transform();
  tween::move(crab, {}, DEF_CRAB_TO_CENTER_TIME);
  game->banner = banner(game->playerID, "hammer");
  play(SE_HUMMER_TITLE, game->playerID);
  // Two turns of 1 s outlast the move of 1 s, so waiting for them is enough to have the crab in
  // the middle.
  co_await tween::turn(crab, {0, 0, kTurn}, DEF_CRAB_ROTATE_TIME).relative().ease(Ease::Linear).loops(2);
  letCarrierGo(*game);

  const Ref<Object> hammer = spawn(*game, "hammer", {}, stage().camera->upright());
  m_standby.Play(*stage().sound, SE_HUMMER_STANDBY, Channel::BonusLoop, OffsetOf(game->isLocal));
  // The hammer stands for 5 s before the fish are chosen, so the blast takes those near the middle
  // at that time, not at the start.
  co_await seconds(kAppears + DEF_WAIT_TO_ATTACK);
  SendShootReq(*game);
  SendBlastReq(*game, forts().fishes().fishOnTheWay({}, DEF_ATTACK_RANGE, {0, DEF_ATTACK_RANGE}, Rank::None));
  co_await answer(game);
  // The standby sound loops until the answer is here, however long that takes.
  m_standby.Stop();
  const BlastResultInfo result = takeAnswer(*game);
  play(SE_HUMMER_ATTACK, game->playerID);
  hammer->get<Animator>()->play("strikes");
  // Gives the hammer time to fall, so that shake, explosion and deaths come as it lands.
  co_await seconds(kFalls);
  stage().camera->Shake(Shake1);
  explode({}, 5);
  KillFishes(result);
  game->winOdds = result.Odds();
  co_await seconds(kWave);
  play(SE_HUMMER_WAVE, game->playerID);
  // Takes off the time already spent before the wave, so the hammer goes 2 s after it lands.
  co_await seconds(kWaits - kWave);
  recycle(*game, *hammer);
  showWin(*game);
  co_await seconds(DEF_SHOW_WIN_TIME);
}

// --- the jellyfish

ElectricFishAward::ElectricFishAward() : SeatGames(awardOf(ELECTRIC_JELLYFISH, kElectric)) {}

Routine ElectricFishAward::show(Game game) {
  constexpr float ATTACK_RANGE = 225, kLinks = 0.3333f, VFX_FADE_OUT_TIME = 0.5f, kBolt = 490, kShort = 0.2f;
  constexpr double SHOW_SCORE_TIME = 3, kWaits = 0.5;
  game->winOdds = game->fishOdds;
  game->banner = banner(game->playerID, "electric");
  play(SE_JELLYFISH_TITLE, game->playerID);
  spawn(*game, "electric_c", game->at);
  SendShootReq(*game);
  SendBlastReq(*game, forts().fishes().fishOnTheWay(game->at, ATTACK_RANGE, {0, ATTACK_RANGE}, Rank::None));
  co_await answer(game);

  const BlastResultInfo result = takeAnswer(*game);
  game->winOdds += result.Odds();
  std::vector<std::pair<Ref<Object>, float>> links;
  // The links and marks are placed before KillFishes, while the caught fish are still on the
  // stage. A fish that has already gone gets none, though its odds still count.
  for (const DieResult& dead : result.m_DieResultList)
    if (const FishBase* fish = forts().fishes().GetFish(dead.m_FishSID); fish && fish->isSpawned()) {
      const Vec2 way = fish->position() - game->at;
      Object& link = spawn(*game, "electric_b", game->at, UpAngle(way));
      link.setScale({1, kShort, 1});
      // The full scale is kept for later, as the bolt starts at 0.2. A fish 980 away needs 980 /
      // 490 = 2.
      links.emplace_back(link, Length(way) / kBolt);
      spawn(*game, "electric_d", fish->position());
    }
  KillFishes(result);
  play(SE_JELLYFISH_ATK, game->playerID);
  co_await seconds(kWaits);

  play(SE_JELLYFISH_BE_HEART, game->playerID);
  stage().camera->Shake(Shake2);
  // The short bolts reach out to their fish only now, together with the shock.
  for (const auto& [link, length] : links) tween::scale(link, {1, length, 1}, kLinks);
  showWin(*game);
  co_await seconds(SHOW_SCORE_TIME);
  // The fade isn't awaited itself; the wait at the end has the same length and keeps the game
  // alive until it is done.
  for (const Ref<Object>& prop : game->props) tween::fade(prop->get<Image>(), 0, VFX_FADE_OUT_TIME);
  letCarrierGo(*game);
  co_await seconds(VFX_FADE_OUT_TIME);
}

}  // namespace Brindor4::Award
