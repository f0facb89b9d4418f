/*
 * Keeps the list of running bonus games and leads each from the catch to its payment. Begin()
 * creates a game and starts its show() routine; UpdateState() queues the server's results, which
 * the routine takes out at its own pace. A game leaves through release(), either when its routine
 * has ended or when terminate() cuts it short. The code names a game only while it waits for a
 * result, and moves on with each one that continues it.
 */
#include "games/fish/common/attacks/bonus_games.h"

#include "games/fish/common/stage/debug.h"

namespace fish {

// Passes over games that have their last result, though their show may still run, so their code no
// longer counts as taken.
BonusGame* BonusGames::find(int32_t code) const {
  for (const auto& game : m_games)
    if (game->code == code && !game->isAnswered) return game.get();
  return nullptr;
}

// --- its results

void BonusGames::Begin(const BlastResultInfo& blast, FishBase* killed) {
  if (!forts().weapons().isOrdinary(BulletHelper::Decode(blast.m_BulletCode).bullet)) return;
  const int32_t code = forts().firstBonusCode(blast, m_Type);
  if (!killed && !m_manner.needsFish && !find(code)) {
    create(blast, code, nullptr);
    return;
  }
  if (!killed && m_manner.target != enumFishKind::NONE && !find(code))
    Debug::Log(Debug::ERROR, "{0} - Not found the target fish: {1}", m_manner.logTag, blast.m_BulletCode);
  // No killed fish counts as NONE, so a targeted weapon stops here without its own kind.
  if ((killed ? killed->Info().Kind : enumFishKind::NONE) != m_manner.target) return;
  if (find(code)) return Debug::Log(Debug::ERROR, "{0} - Failed to create a new game: {1}", m_manner.logTag, code);
  create(blast, code, killed);
  Debug::Log(Debug::NONE, "{0} - Create a new game: {1}", m_manner.logTag, code);
}

BonusGame& BonusGames::create(const BlastResultInfo& blast, int32_t code, FishBase* killed) {
  BonusGame& game = *m_games.emplace_back(std::make_unique<BonusGame>());
  game.code = code;
  game.playerID = BulletHelper::Decode(code).player;
  game.serial = BulletHelper::Decode(code).serial;
  game.bet = blast.m_Bet;
  game.isLocal = isLocal(game.playerID);
  game.winOdds = blast.m_RushOdds;
  game.rushTimes = blast.m_RushTime;
  game.fish = killed;
  if (killed) game.at = killed->position();
  if (!blast.m_DieResultList.empty()) game.fishOdds = blast.m_DieResultList.front().m_FishNowOdds;
  keepWaiting(game);
  // The local player's bullet is registered in SendShootReq() instead.
  if (!game.isLocal) forts().OnCreateBullet(code);
  lock(game.playerID, m_manner.fortBit);
  // Comes last, so the routine finds the fields, the deadline and the lock in place.
  game.running = start(show(game));
  return game;
}

void BonusGames::UpdateState(const BlastResultInfo& blast) {
  BonusGame* game = find(blast.m_BulletCode);
  if (!game) {
    forts().onBonusTrouble(BD2Plus_FortSystem::BonusTrouble::NotFound, blast.m_BulletCode);
    return Debug::Log(Debug::ERROR, "{0} - Not found the game: {1}", m_manner.logTag, blast.m_BulletCode);
  }
  const bool goesOn = Takes(blast.m_PlayerState);
  if (goesOn) {
    // The code moves on before the result is queued: by default a game at 40 then waits for 41.
    // Two waiting games must not share a code, or find() could not tell them apart.
    const int32_t next = nextCode(*game, blast);
    if (find(next))
      return Debug::Log(Debug::ERROR, "{0} - Failed to update the game: {1}", m_manner.logTag, blast.m_BulletCode);
    game->code = next;
    if (!game->isLocal) forts().OnCreateBullet(next);
  }
  game->isAnswered = !goesOn;
  game->answers.push_back(blast);
  keepWaiting(*game, game->isAnswered);
  Debug::Log(Debug::NONE, goesOn ? "{0} - Update the game: {1}" : "{0} - Finish the game: {1}", m_manner.logTag,
             game->code);
}

void BonusGames::SyncShoot(const SyncBulletData& shot) {
  BonusGame* game = find(shot.bulletCode);
  if (!game) return Debug::Log(Debug::WARNING, "{0} - Not found the game: {1}", m_manner.logTag, shot.bulletCode);
  // Only the first aim counts, and the local player's own game takes none.
  if (!game->isLocal && !game->syncShoot) game->syncShoot = shot.shootPosition;
}

// --- its end

void BonusGames::keepWaiting(BonusGame& game, bool forEver) const {
  // A deadline of 0 means none. Otherwise each result grants the full patience anew.
  game.givenUpAt = m_manner.patience == 0 || game.isLocal || forEver ? 0 : Clock::now() + m_manner.patience;
}

// Also one whose show has failed: its seat must not stay locked.
void BonusGames::onUpdate() {
  const auto isLate = [](const BonusGame& game) { return game.givenUpAt > 0 && Clock::now() > game.givenUpAt; };
  for (const auto& game : m_games)
    if (isLate(*game)) forts().onBonusTrouble(BD2Plus_FortSystem::BonusTrouble::TimeOut, game->code);
  terminateEach(isLate);
  // Gathered first, because release() erases from the list that is being walked.
  std::vector<Game> ended;
  for (const auto& game : m_games)
    if (!game->running.running()) ended.emplace_back(*game);
  for (const Game& game : ended) release(*game);
}

// The common way out. The erase must stay last: it destroys the game, and the reference is dead
// after it.
void BonusGames::release(BonusGame& game) {
  ended(game);
  unlock(game.playerID, m_manner.fortBit);
  pay(game);
  while (!game.props.empty()) recycle(game, *game.props.back());
  letGo(game);
  if (game.fish && m_manner.target != enumFishKind::NONE) game.fish->Release();
  std::erase_if(m_games, [&](const auto& each) { return each.get() == &game; });
}

// What its banner shows. That may have come to its end, or never have come.
void BonusGames::pay(BonusGame& game) {
  // Without a win the banner is just closed; a win that has no banner is paid straight to the
  // seat.
  if (game.win() <= 0) return game.banner.ForceEnd();
  if (!game.banner.get()) return stage().awards->Pay(game.playerID, game.win());
  game.banner.End();
}

void BonusGames::close(BonusGame& game) { network().Send_blast_req(game.code); }

// Stops the routine before the win is totalled, so it cannot go on changing it, and sets the
// banner's value before release() ends that banner.
void BonusGames::terminate(BonusGame& game) {
  if (game.isLocal && !game.isAnswered && !m_manner.endsAtOnce) close(game);
  forts().RemoveSyncBullet(game.code);
  game.running.stop();
  total(game);
  game.banner.SetValue(game.win());
  release(game);
}

template <class Condition>
void BonusGames::terminateEach(Condition isMeant) {
  std::vector<Game> meant;
  for (const auto& game : m_games)
    if (isMeant(*game)) meant.emplace_back(*game);
  for (const Game& game : meant) terminate(*game);
}

void BonusGames::Cleanup() {
  // Games that have all their results may play out their show, unless the manner ends them with
  // the level.
  terminateEach([this](const BonusGame& game) { return m_manner.endsAtOnce || !game.isAnswered; });
}

void BonusGames::Cleanup(int32_t player) {
  terminateEach([player](const BonusGame& game) { return game.playerID == player; });
}

// --- what games are made of

void BonusGames::SendShootReq(BonusGame& game, Vec2 at) {
  if (!game.isLocal) return;
  forts().OnCreateBullet(game.code);
  network().Send_shoot_req(game.code, 0, at);
}

void BonusGames::SendBlastReq(BonusGame& game, std::vector<int16_t> fishes) {
  if (game.isLocal) network().Send_blast_req(game.code, std::move(fishes));
}

Wait BonusGames::answer(Game game) {
  return until({game.get(), [game] { return !game->answers.empty(); }});
}

// Needs a queued result, so the routine must have waited on answer() before.
BlastResultInfo BonusGames::takeAnswer(BonusGame& game) {
  BlastResultInfo first = std::move(game.answers.front());
  game.answers.pop_front();
  return first;
}

void BonusGames::KillFishes(const BlastResultInfo& blast, FishBase::Effect effect) {
  for (const DieResult& dead : blast.m_DieResultList) {
    FishBase* fish = forts().fishes().GetFish(dead.m_FishSID);
    // The fish may have left the field before its result is shown.
    if (!fish || !fish->isSpawned()) continue;
    if (effect != FishBase::Effect::NONE) fish->ApplyEffect(effect);
    fish->OnGet();
  }
}

void BonusGames::letGo(BonusGame& game) {
  for (const Ref<FishBase>& fish : std::exchange(game.held, {}))
    if (fish && fish->isSpawned()) fish->OnGet();
}

void BonusGames::RollWin(BonusGame& game, const BlastResultInfo& blast) {
  // Adds to the odds from the catch: with a bet of 10, odds of 5 and 3 more make the banner show
  // 80.
  game.winOdds += blast.Odds();
  game.banner.SetValue(game.win());
}

Object& BonusGames::spawn(BonusGame& game, std::string_view shape, Vec2 at, float angle) {
  Object& prop = stage().effects->Create(shape, at, angle);
  game.props.emplace_back(prop);
  return prop;
}

void BonusGames::recycle(BonusGame& game, Object& prop) {
  std::erase(game.props, Ref<Object>(prop));
  // A tween left running would move the object after the pool has handed it out again.
  tween::killOn(prop);
  BD2Plus_Pool::Recycle(prop);
}

}  // namespace fish
