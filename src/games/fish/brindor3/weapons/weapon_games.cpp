/*
 * Runs three bonus weapons as coroutines that mix animation with requests to the server. Each show
 * sends a shoot request, then a blast request naming the fish in reach, and waits for the answer
 * before it kills or holds a fish. The BonusGame carries the state between these steps: the odds
 * won, the props on the stage and the fish held back. The loops run until isOver, so the answers
 * decide how long a game lasts.
 */
#include "games/fish/brindor3/weapons/weapon_games.h"

#include "games/fish/common/ui/awards.h"

REGISTER_COMPONENT(Brindor3::Bonus::BombGames)
REGISTER_COMPONENT(Brindor3::Bonus::ElectricGames)
REGISTER_COMPONENT(Brindor3::Bonus::AutoTorpedoGames)

namespace Brindor3::Bonus {

// --- the bomb

Routine BombGames::show(Game game) {
  // The middle is used only for the first blast. Later ones cycle through the corners: count 2
  // gives index 3, then 4, 1, 2 and 3 again.
  constexpr Vec2 bomb_points[] = {{0, 0}, {-400, 200}, {400, 200}, {-400, -200}, {400, -200}};
  constexpr double move_time = 1.5, wait_bomb_time = 1.2, bomb_time = 0.5, show_win_time = 4;
  constexpr float bomb_range = 75;
  constexpr int32_t kMostShown = 99;
  constexpr float kPops = 1.6f;
  const Ref<Object> bomb = spawn(*game, "bonusBomb", game->at, stage().camera->upright());
  const Ref<CounterFlower> counter = awards().spawnCounter(*bomb);
  game->winOdds = 0;
  game->banner = banner(game->playerID, "bomb");
  showWin(*game);
  for (int32_t count = 1; !game->isOver(); ++count) {
    const Vec2 target = bomb_points[count == 1 ? 0 : count % 4 + 1];
    SendShootReq(*game, target);
    counter->SetValue(std::min(count, kMostShown));
    counter->object().setScale(Uniform(kPops));
    tween::scale(counter->object(), Uniform(1), float(move_time));
    // The last round's tweens must end before new ones start, and a punch cut short may leave an
    // odd scale, hence the reset to 1 below.
    tween::killOn(bomb);
    tween::move(bomb, vec3(target), move_time).ease(Ease::InOutQuart);
    bomb->setScale(Uniform(1));
    tween::punch(bomb, {1.5f, 1.5f, 1.5f}, move_time, 1, 0.5f);
    co_await seconds(move_time);

    play(SoundData::SE_BOMB_PREPARE, game->playerID);
    stage().effects->Create("bomb_area", target, 0, wait_bomb_time);
    co_await seconds(wait_bomb_time);

    stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
    explode(target, 2);
    play(SoundData::SE_BOMB_EXPLO, game->playerID);
    SendBlastReq(*game, forts().fishes().fishInBlast(target, bomb_range, Rank::None));
    // The pause is measured from the explosion, so the wait for the server counts towards it. An
    // answer after 0.2 s leaves 0.3 s to wait; one after 0.7 s leaves none.
    const double next = Clock::now() + bomb_time;
    co_await answer(game);
    const BlastResultInfo result = takeAnswer(*game);
    KillFishes(result, ENUM_FISH_EFFECT_TYPE::FIRE);
    RollWin(*game, result);
    if (!game->isOver()) co_await seconds(std::max(0.0, next - Clock::now()));
  }
  recycle(*game, *bomb);
  co_await seconds(show_win_time);
}

// --- the jellyfish

void ElectricGames::link(BonusGame& game, const FishBase& fish) {
  constexpr float link_time = 0.22f, img_height = 490;
  const Vec2 way = fish.position() - game.at;
  Object& bolt = spawn(game, "electric_b", game.at, UpAngle(way));
  bolt.setScale({0, 0, 1});
  tween::scale(bolt, {1, Length(way) / img_height, 1}, link_time);
}

Routine ElectricGames::show(Game game) {
  constexpr double wait_link_time = 1, link_time = 0.22, thunder_time = 1.5, wait_time = 1.5, show_win_time = 4;
  constexpr float atk_range = 250;
  game->banner = banner(game->playerID, "electric");
  play(Sfx::SFX_BONUS_ELECTRIC_TITLE, game->playerID);
  stage().effects->Create("electric_c", game->at, 0, 1);
  SendShootReq(*game, game->at);
  SendBlastReq(*game, forts().fishes().fishInBlast(game->at, atk_range, Rank::None));
  // Answers are gathered until the game is over, and their odds add up. The fish caught are only
  // held here, so that the bolts can still reach them later.
  while (!game->isOver()) {
    co_await answer(game);
    const BlastResultInfo result = takeAnswer(*game);
    game->winOdds += result.Odds();
    for (const DieResult& dead : result.m_DieResultList)
      if (FishBase* fish = forts().fishes().GetFish(dead.m_FishSID); fish && fish->isSpawned()) {
        game->held.push_back(fish);
        fish->OnDelayGet();
        fish->ApplyEffect(ENUM_FISH_EFFECT_TYPE::LIGHTING);
        spawn(*game, "electric_d", fish->position());
      }
  }
  co_await seconds(wait_link_time);

  spawn(*game, "electric_a", game->at);
  play(SoundData::SE_JELLYFISH_ATK, game->playerID);
  // A second has passed since the fish were caught, so each is checked again before a bolt is
  // drawn to it.
  for (const Ref<FishBase>& fish : game->held)
    if (fish && fish->isSpawned()) link(*game, *fish);
  co_await seconds(link_time);

  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BONUS_ELECTRIC);
  play(SoundData::SE_JELLYFISH_BE_HEART, game->playerID);
  co_await seconds(thunder_time);

  while (!game->props.empty()) recycle(*game, *game->props.back());
  // The jellyfish itself goes to the front of the held fish, so the one letGo below covers it too.
  game->held.insert(game->held.begin(), game->fish);
  letGo(*game);
  co_await seconds(wait_time);
  showWin(*game);
  co_await seconds(show_win_time);
}

// --- the torpedoes

Routine AutoTorpedoGames::show(Game game) {
  constexpr double show_win_time = 4.5, torpedo_interval = 0.1, torpedo_duration = 1.3333;
  constexpr float atk_range = 100;
  constexpr size_t atk_count = 20;
  game->winOdds = 0;
  SendShootReq(*game);
  std::vector<int16_t> around;
  std::vector<FishHit> hits = forts().fishes().Cast({}, atk_range, {atk_range, 0});
  // The limit comes before the test of rank, so other ranks use up places: 20 hits with 12 small
  // fish among them send 12 ids. An empty list is sent as well, since the loop below needs an
  // answer.
  hits.resize(std::min(hits.size(), atk_count));
  for (const FishHit& hit : hits)
    if (hit.fish->rank() == Rank::Small) around.push_back(int16_t(hit.fish->Info().SID));
  SendBlastReq(*game, around);
  while (!game->isOver()) {
    co_await answer(game);
    const BlastResultInfo result = takeAnswer(*game);
    // An answer that doesn't end the game is taken and passed over; only the last one sets the
    // odds and launches torpedoes.
    if (!game->isOver()) continue;
    game->winOdds = result.Odds();
    double delay = 0;
    for (const DieResult& dead : result.m_DieResultList) {
      if (FishBase* fish = forts().fishes().GetFish(dead.m_FishSID); fish && fish->isSpawned())
        start(fly(game->playerID, fish, delay));
      // Grows even for a fish that has gone. With three results the launches are at 0, 0.1 and 0.2
      // s, and the wait below is 0.3 + 1.3333 s, which outlasts the last flight.
      delay += torpedo_interval;
    }
    co_await seconds(delay + torpedo_duration);
  }
  co_await seconds(show_win_time);
}

// Runs beside show, one coroutine for each fish. The fish may vanish during any wait, so it is
// tested again after each one.
Routine AutoTorpedoGames::fly(int32_t player, Ref<FishBase> fish, double delay) {
  constexpr float torpedo_duration = 1.3333f, kTurn = 20;
  co_await seconds(delay);
  const Object& launcher = *forts().GetFort(player).object().find("launcher");
  const Vec2 from = vec2(launcher.worldPos());
  launcher.get<Animator>()->play("shoot");
  Vec2 target = fish && fish->isSpawned() ? fish->position() : Vec2{};
  const Ref<Object> torpedo = stage().effects->Create("freefire", from, UpAngle(target - from));
  stage().sound->PlaySFX(SoundData::SE_DRILL_SHOOT);
  for (float time = 0; time < torpedo_duration; time += Clock::dt()) {
    // Follows a moving fish; once it is gone, the torpedo flies on to the last place known, or to
    // the middle if it was gone before launch.
    if (fish && fish->isSpawned()) target = fish->position();
    const Vec2 at = from + (target - from) * (time / torpedo_duration);
    // The remainder picks the shorter way round: from 10 to 350 degrees gives -20, not 340. The
    // share turned per frame is capped at 1, so a slow frame can't overshoot.
    const float off = std::remainder(UpAngle(target - at) - torpedo->angles().z, 360.f);
    torpedo->setPos(vec3(at));
    torpedo->setAngles({0, 0, torpedo->angles().z + off * std::min(1.f, kTurn * Clock::dt())});
    co_await frame();
  }
  stage().effects->Recycle(torpedo);
  if (!fish || !fish->isSpawned()) co_return;
  explode(fish->position(), 1);
  stage().sound->PlaySFX(SoundData::SE_BOMB_EXPLO);
  fish->OnGet();
}

}  // namespace Brindor3::Bonus
