/*
 * Plays two bonus games that follow a catch. Each show is a coroutine around one loop: it sends a
 * shot and a blast, waits for the answer and plays the result, until the game is over. The tuk-tuk
 * adds each sunk fish to its board as it goes, while the dragon boat gathers the odds in
 * game->winOdds and lets the banner climb at the end. Fish and boards can vanish during a wait, so
 * their references are tested again afterwards.
 */
#include "games/fish/brindor4/events/event_powerups.h"

#include "games/fish/brindor4/awards/manner.h"
#include "games/fish/brindor4/events/event_titles.h"

REGISTER_COMPONENT(Brindor4::Award::TukTukPowerupAward)
REGISTER_COMPONENT(Brindor4::Award::DragonBoatPowerupAward)

namespace Brindor4::Award {

using enum EventSound;

constexpr float DEF_ATTACK_RANGE = 500;

// --- the tuk-tuk's

TukTukPowerupAward::TukTukPowerupAward()
    : PowerupGames(awardOf(FishType::PARTY_TUK_TUK, kNone), {.range = DEF_ATTACK_RANGE, .takesAnybody = true}) {}

Routine TukTukPowerupAward::show(Game game) {
  constexpr int32_t kHighest = 2;
  constexpr double kNextAttack = 1.5;
  const Ref<Guest> fish = dynamic_cast<Guest*>(game->fish.get());
  if (!fish || !fish->isSpawned()) co_return;
  // The board is also kept under its game, because ended has no Drive and must still find it.
  const Drive drive{fish, m_boards[game.get()] = m_Party->takeBoard(*fish)};
  // The level only picks the banner's name: rushTimes of 5 becomes 2 and gives "tuk_power_2".
  const int32_t level = std::clamp(game->rushTimes, 0, kHighest);
  co_await getAngry(game, drive);
  spawn(*game, "tuk_water", {2000, 0});
  dynamic_cast<KingSea&>(forts().fishes()).maps().playPowerupBGM(kPowerup);
  co_await driveOff(drive);
  while (!game->isOver()) {
    SendShootReq(*game);
    SendBlastReq(*game, targets());
    co_await answer(game);
    // The loop waits for the whole splash and then 1.5 seconds more, so two crossings of one game
    // never overlap.
    co_await splash(game, drive, takeAnswer(*game));
    co_await seconds(kNextAttack);
  }
  putAway(*game);
  game->banner = banner(game->playerID, "tuk_power_" + std::to_string(level));
  game->banner.SetValue(game->win());
  stage().sound->PlayBGM(kPowerupEnd);
  co_await seconds(DEF_SHOW_WIN_TIME);
}

// Called by show when the shots are over, and again by ended, which also covers a game that stops
// early. Extracting the entry makes the second call find nothing, so a board isn't scaled out
// twice.
void TukTukPowerupAward::putAway(const BonusGame& game) {
  if (const auto board = m_boards.extract(&game); board && board.mapped()) board.mapped()->ScaleOut();
}

void TukTukPowerupAward::ended(BonusGame& game) {
  PowerupGames::ended(game);
  putAway(game);
}

Routine TukTukPowerupAward::getAngry(Game game, Drive drive) {
  constexpr double DEF_READY_ANGRY_TIME = 2, kSwellsAfter = 0.5, kRests = 0.2;
  constexpr float kSwollen = 1.4f, kSwells = 0.5f;
  drive.fish->voice.Play(*stage().sound, SE_TUK_TO_ANGRY, Channel::BonusLoop);
  co_await Tremble(drive.fish, DEF_READY_ANGRY_TIME, 4);
  if (!drive.fish) co_return;
  stage().effects->Create("blessing", drive.fish->position(), stage().camera->upright(), 2);
  play(SE_TUK_POWER_UP, game->playerID);
  play(SE_TUK_ODDS_BOARD_MOV, game->playerID);
  stage().camera->Shake(Shake1);
  // The flight starts here but is awaited further down, so the fish swells while its board is
  // still on the way to the seat.
  const Tween flight = drive.board ? m_Party->bringToSeat(*drive.board, game->playerID) : Tween();
  co_await seconds(kSwellsAfter);
  if (drive.fish && drive.fish->isSpawned()) {
    drive.fish->voice.Stop();
    tween::scale(drive.fish->transform(), Uniform(kSwollen), kSwells);
  }
  if (drive.board) co_await flight;
  co_await seconds(kRests);
  if (!drive.board) co_return;
  // The win is set before the board opens, so the number that pops up is already the one from
  // before the first splash.
  drive.board->SetWin(game->win());
  drive.board->Open();
}

// Straight on, until it is out of sight.
Routine TukTukPowerupAward::driveOff(Drive drive) {
  constexpr float ESCAPE_SPEED = 1000, kOutside = 900;
  // Ends at once if the fish is gone. From the middle, at 1000 units a second, it takes about 0.9
  // seconds to pass 900.
  while (drive.fish && drive.fish->isSpawned() && std::abs(drive.fish->position().x) < kOutside) {
    const float side = HeadingOf(*drive.fish->transform()).x < 0 ? -1 : 1;
    drive.fish->transform()->setPos(vec3(drive.fish->position() + Vec2{side * ESCAPE_SPEED * Clock::dt(), 0}));
    co_await frame();
  }
}

// It comes back from where it has gone. How high is the same for all seats.
Routine TukTukPowerupAward::splash(Game game, Drive drive, BlastResultInfo result) {
  constexpr float kCrosses = 2;
  constexpr int32_t kHalfHeight = 360;
  constexpr double DEF_WAIT_HIT_TIME = 0.8, kBetween = 0.1;
  // The answer's bullet code seeds the height, so all who get the same result see the same
  // crossing without sending the height.
  const float height = float(Random(result.m_BulletCode + 1).range(-kHalfHeight, kHalfHeight));
  Vec2 from, to;
  if (drive.fish && drive.fish->isSpawned()) {
    from = drive.fish->position();
    // The far side is the mirrored x. From (900, 0) with height 200 it swims to (-900, 200), and
    // the water springs up half way, at (0, 100). If the fish is gone, both points stay zero and
    // the water appears in the middle.
    to = {-from.x, height};
    Face(*drive.fish->transform(), to - from);
    tween::move(drive.fish->transform(), vec3(to), kCrosses).ease(Ease::Linear);
  }
  play(SE_TUK_SPRINTER, game->playerID);
  co_await seconds(DEF_WAIT_HIT_TIME);
  Object& water = *game->props.front();
  water.setPos(vec3((from + to) * 0.5f));
  water.setAngles({0, 0, UpAngle(to - from)});
  water.first<Particles>()->play();
  stage().camera->Shake(Shake1);
  play(SE_TUK_SPLASH, game->playerID);
  for (const DieResult& sunk : result.m_DieResultList) {
    // The odds grow first, since the board's new total and game->win() below are taken after this
    // fish has been counted.
    game->winOdds += sunk.m_FishNowOdds;
    if (drive.board) {
      drive.board->AddOdds(sunk.m_FishNowOdds, game->winOdds);
      drive.board->AddWin(game->win());
    }
    play(SE_TUK_ODDS_ADD, game->playerID);
    // A copy of the result that names just this fish, so that the fish die one by one, 0.1 seconds
    // apart, in step with the numbers on the board.
    BlastResultInfo one = result;
    one.m_DieResultList = {sunk};
    KillFishes(one);
    co_await seconds(kBetween);
  }
}

// --- the dragon boat's

DragonBoatPowerupAward::DragonBoatPowerupAward()
    : PowerupGames(awardOf(FishType::DRAGON_BOAT_FISH, kNone), {.banner = "power_boat",
                                                                .dies = 1,
                                                                .isTitledLate = true,
                                                                .flight = 0.8f,
                                                                .firesAhead = false,
                                                                .range = DEF_ATTACK_RANGE,
                                                                .takesAnybody = true,
                                                                .music = kPowerup,
                                                                .isPraised = false}) {}

Routine DragonBoatPowerupAward::show(Game game) {
  constexpr double DEF_WAIT_TO_EXPLO_TIME = 3.5, DEF_WAIT_TO_SHOW_WIN_TIME = 1;
  constexpr double kBoatRests = 3;
  // The catch itself counts from the start; the blasts add to it, and the last climb begins from
  // this value.
  game->winOdds = game->fishOdds;
  // Not awaited: the boat trembles and breaks up while the banner appears.
  if (const Ref<Guest> boat = dynamic_cast<Guest*>(game->fish.get())) start(sink(boat));
  co_await appear(game);
  game->banner.SetValue(game->win());
  co_await seconds(DEF_WAIT_TO_EXPLO_TIME);
  for (int32_t count = 1; !game->isOver(); ++count) {
    SendShootReq(*game);
    SendBlastReq(*game, targets());
    co_await answer(game);
    const BlastResultInfo result = takeAnswer(*game);
    // By now the answer is in, so isOver tells whether this was the last burst. The fish die only
    // after the parcel has burst.
    co_await strike(game, count, game->isOver());
    KillFishes(result);
    game->winOdds += result.Odds();
    co_await seconds(DEF_WAIT_TO_SHOW_WIN_TIME);
  }
  // With fishOdds 100 and 60 more from the blasts, the banner climbs from what it shows for 100 up
  // to 160.
  co_await ClimbWithCoins(stage().sound, game->banner, game->bet, game->winOdds, game->fishOdds,
                          OffsetOf(game->isLocal));
  stage().sound->PlayBGM(kPowerupEnd);
  co_await seconds(kBoatRests);
}

Routine DragonBoatPowerupAward::sink(Ref<Guest> boat) {
  constexpr double kTrembles = 1, kParcelComes = 0.8;
  co_await Tremble(boat, kTrembles, 10);
  if (!boat) co_return;
  for (const Vec2 area : boat->Areas()) stage().effects->CreateBossCoinEffect(area);
  stage().sound->PlaySFX(SoundData::SE_COIN_KING);
  stage().camera->Shake(Shake1);
  boat->Release();
  co_await seconds(kParcelComes);
  stage().sound->PlaySFX(SE_DRGNBOAT_ZONGZI_APPEAR);
}

Routine DragonBoatPowerupAward::strike(Game game, int32_t, bool isLast) {
  constexpr float kSwollen = 1.5f, kSwells = 0.5f, kShrinks = 0.2f;
  const Ref<Object> parcel = game->props.at(kBall);
  co_await tween::scale(parcel, Uniform(kSwollen), kSwells);
  if (!game) co_return;
  play(SE_DRGNBOAT_ZONGZI_EXPLO, game->playerID);
  stage().effects->Create("zongzi_burst", {}, 0, 2);
  explode({}, 4);
  stage().camera->Shake(Shake1);
  // Back to its normal size for the next burst, or down to nothing after the last.
  tween::scale(parcel, Uniform(isLast ? 0 : 1), kShrinks);
}

}  // namespace Brindor4::Award
