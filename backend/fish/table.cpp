/*
 * Runs one shooter table: its levels, its gunners and the money for shots and catches. shoot
 * charges a bet and remembers it under the bullet's code; blast takes it out again, and hit
 * decides by chance which fish die. tick drives the rest ten times a second: bonuses, baits,
 * guests, the collected messages and last the level clock. Guests, who have no seat, go through
 * the same shoot and blast as players do. m_time and the school's time must move together, because
 * clients are told the one and fish swim by the other.
 */
#include "table.h"

namespace backend::fish {

using namespace ::fish;
using enum ENUM_S2C_PROTOCOL;

namespace {

constexpr int32_t kOk = 0;
constexpr double kTick = 0.1, kPause = 7, kNextIsTold = 5;
constexpr double kWindfallsPay = 0.05;  // of each bet, besides what the fish pay

}  // namespace

FishTable::FishTable(Site site, const Rules& rules)
    : Room(site, {MAX_PLAYERS, MAX_PLAYERS - 1}), school(rules.sea), m_rules(rules) {
  constexpr double kFullOfFish = 14;
  school.load(site.game.assets, rules.levels.front().script);
  // Starts 14 seconds into the first level, so that the first player finds fish already swimming.
  school.advance(float(m_time = kFullOfFish));
}

std::vector<int32_t> FishTable::betsOf(const Theme& theme) {
  // A minimum of 10 and a maximum of 300 give 10, 20, 30, 50, 100, 200 and 300. The minimum must
  // not exceed the maximum, since callers take the front of this list.
  std::vector<int32_t> bets;
  for (const int32_t times : {1, 2, 3, 5, 10, 20, 30, 50, 100})
    if (times * theme.limits.minBet <= theme.limits.maxBet) bets.push_back(times * int32_t(theme.limits.minBet));
  return bets;
}

ThemeSetting FishTable::settings(const Rules& rules, const Theme& theme) {
  ThemeSetting all{.m_iRatio = theme.limits.ratio,
                   .m_iMaxGate = theme.limits.maxGate > 0 ? int32_t(theme.limits.maxGate - 1) : INT32_MAX,
                   .m_iMinGate = int32_t(theme.limits.minGate),
                   .m_vecBetTable = betsOf(theme),
                   .m_cRoomMatch = rules.picksTables(theme)};
  for (const auto [least, most] : rules.odds) {
    all.m_vecFishOddsTableSmallMin.push_back(least);
    all.m_vecFishOddsTableSmallMax.push_back(most);
  }
  all.m_vecFishOddsTableBigMin = all.m_vecFishOddsTableSmallMin;
  all.m_vecFishOddsTableBigMax = all.m_vecFishOddsTableSmallMax;
  return all;
}

// --- who sits here

void FishTable::woke() {
  // Starts over from whoever sits here; shots and hits collected earlier are no longer told to
  // anyone.
  m_gunners.clear();
  m_shots.clear();
  m_blasts.clear();
  for (const auto& [chair, player] : players()) {
    entered(player);
    // Comes after entered, which would have guests wait five seconds.
    m_gunners[chair].readyAt = now() + 2;
  }
  every(kTick, [this] { tick(); });
  every(1, [this] {
    tellPlayers();
    tellScripts();
  });
}

void FishTable::entered(const Player& player) {
  constexpr double kToSitDown = 5;
  m_gunners[player.chair] = {.chair = player.chair,
                             .nickname = player.nickname,
                             .purse = player.purse,
                             .seat = player.seat,
                             .bet = betsOf(theme()).front(),
                             .readyAt = now() + kToSitDown,
                             .cannon = m_rules.plainCannon};
}

void FishTable::left(const Player& player) {
  if (const auto gone = m_gunners.find(player.chair); gone != m_gunners.end()) {
    // Must come before the erase: the bonus holds a reference to its gunner and pays through it.
    if (gone->second.bonus) gone->second.bonus->playerLeaves();
    m_gunners.erase(gone);
  }
  // The bait swims on as an ordinary fish that anyone may catch.
  if (Fish* bait = school.keptFor(player.chair)) bait->keptFor = -1;
  player.purse->settle();
}

std::vector<PlayerInfo> FishTable::playerInfos() const {
  std::vector<PlayerInfo> all;
  for (const auto& [chair, gunner] : m_gunners)
    all.push_back({.m_PlayerID = int8_t(chair),
                   .m_UserName = gunner.nickname,
                   .m_Bet = gunner.bet,
                   .m_Money = double(gunner.purse->credit() * theme().limits.ratio),
                   .m_Credit = int32_t(std::min<int64_t>(gunner.purse->credit(), INT32_MAX)),
                   .m_WinTotal = gunner.winTotal});
  return all;
}

GameInfo FishTable::gameInfo(const Seat& seat) const {
  // The client runs the script by itself, so it needs the current time and the numbers of the fish
  // that are already dead.
  return {number(), chairs(), int8_t(playerAt(seat).chair), scripts(), playerInfos(), school.dead(), password};
}

void FishTable::welcome(Seat& seat) { seat.reply(uint8_t(BD2PLUS_S2C_GAME_INFO_ACK), kOk, gameInfo(seat)); }
void FishTable::tellPlayers() { broadcast(uint8_t(BD2PLUS_S2C_PLAYER_UPDATE), kOk, playerInfos()); }
void FishTable::tellSupply(const SupplyFishInfo& fish) { broadcast(uint8_t(BD2PLUS_S2C_SUPPLY_FISH), kOk, fish); }
void FishTable::tellScripts() { broadcast(uint8_t(BD2PLUS_S2C_SCRIPT_UPDATE), kOk, scripts()); }
void FishTable::tellShots(const std::vector<BulletInfo>& shots) {
  broadcast(uint8_t(BD2PLUS_S2C_BULLET_UPDATE), kOk, shots);
}
void FishTable::tellBlasts(const std::vector<BlastResultInfo>& blasts) {
  broadcast(uint8_t(BD2PLUS_S2C_BLAST_UPDATE), kOk, blasts);
}
void FishTable::tellResult(Gunner& gunner, const BlastResultInfo& result) {
  gunner.seat->reply(uint8_t(BD2PLUS_S2C_BLAST_ACK), kOk, result);
}
void FishTable::tellRefusal(Gunner& gunner, const ShootReq& shot, Refusal refusal, int32_t refund) {
  gunner.seat->reply(uint8_t(BD2PLUS_S2C_CHARGE_FAILED), kOk,
                     ChargeFailed{int32_t(refusal), refund, 0, shot.m_BulletCode});
}

// --- the clock

std::vector<MainScriptInfo> FishTable::scripts() const {
  std::vector<MainScriptInfo> all{{m_isBetweenLevels ? "PASS" : level().name, int32_t(m_time * 1000), level().scene}};
  // In a level of 60 seconds the next one is announced from 55 on. During the pause level() is
  // still the one that has ended, because m_level moves on only after it.
  if (m_isBetweenLevels || m_time > level().seconds - kNextIsTold)
    all.push_back({"NEXT_" + nextLevel().name, 0, nextLevel().scene});
  return all;
}

// A level waits with its end for the hit that takes it, which would count for nothing between the levels.
bool FishTable::owesADeal() const {
  return std::ranges::any_of(m_gunners, [](const auto& each) {
    const Seat* seat = each.second.seat;
    return seat && !seat->wish.empty();
  });
}

void FishTable::runClock() {
  constexpr double kMostAwaited = 5;
  if (now() < m_heldUntil) return;
  m_time += kTick;
  // While a seated player has a wish open, the level runs up to five seconds longer.
  const double lasts = m_isBetweenLevels ? kPause : level().seconds + (owesADeal() ? kMostAwaited : 0);
  if (m_time < lasts) return school.advance(float(m_time));
  m_time = 0;
  m_isBetweenLevels = !m_isBetweenLevels;
  if (m_isBetweenLevels) {
    school.clear();
    // Only marks and pays the bonuses; the next tick removes them.
    for (auto& [chair, gunner] : m_gunners)
      if (gunner.bonus) gunner.bonus->levelEnds();
  } else {
    m_level = (m_level + 1) % m_rules.levels.size();
    school.load(game().assets, level().script);
    levelBegins();
  }
  tellScripts();
}

// A line that was silent brings half a minute's shots at once, and a message holds only so much.
template <class Record, class Tell>
static void inPieces(const std::vector<Record>& all, ptrdiff_t most, Tell tell) {
  // With 130 records and a limit of 60 it tells 60, 60 and 10. An empty list sends nothing.
  for (auto from = all.begin(); from != all.end();) {
    const auto to = from + std::min(most, all.end() - from);
    tell(std::vector(from, to));
    from = to;
  }
}

void FishTable::tick() {
  constexpr double kOnShow = 7, kLocksCannon = 3;
  constexpr ptrdiff_t kShots = 60, kBlasts = 10;  // in one message
  for (auto& [chair, gunner] : m_gunners) {
    // Bonuses stand still during the pause between levels.
    if (gunner.bonus && isPlaying() && !gunner.bonus->isOver) gunner.bonus->tick(kTick);
    if (gunner.bonus && gunner.bonus->isOver) {
      // A bonus is removed here and not where it ends, because it may end inside one of its own
      // methods. readyAt then holds a guest back for seven seconds.
      gunner.bonus.reset();
      gunner.calmUntil = now() + kLocksCannon;
      gunner.readyAt = now() + kOnShow;
    }
    if (gunner.seat)
      serveWish(gunner);
    else if (isPlaying() && now() >= gunner.readyAt)
      playGuest(gunner);
  }
  // The exchange empties the list as it is sent, so each shot is broadcast once.
  inPieces(std::exchange(m_shots, {}), kShots, [this](const auto& some) { tellShots(some); });
  inPieces(std::exchange(m_blasts, {}), kBlasts, [this](const auto& some) { tellBlasts(some); });
  runClock();
}

// --- shots and hits

bool FishTable::charge(Gunner& gunner, const ShootReq& shot) {
  // A bet that the theme does not offer never reaches the purse, so its refusal names a refund of
  // 0. When the purse refuses, the refund is the bet.
  const bool isOffered = std::ranges::count(betsOf(theme()), shot.m_Bet);
  const Refusal refusal = isOffered ? gunner.purse->charge(shot.m_Bet) : Refusal::Illegal;
  if (refusal != Refusal::None && gunner.seat) tellRefusal(gunner, shot, refusal, isOffered ? shot.m_Bet : 0);
  return refusal == Refusal::None;
}

void FishTable::shoot(Gunner& gunner, const ShootReq& shot) {
  const BulletParts parts = BulletHelper::Decode(shot.m_BulletCode);
  // The chair is part of the code, so nobody can shoot in another's name.
  if (parts.player != gunner.chair || shot.m_BulletCode < 0) return;
  // Bullet types up to beamCannon are cannons that cost a bet. Higher ones belong to a bonus and
  // are free, but only while the gunner has one that takes them.
  if (parts.bullet > m_rules.beamCannon) {
    if (!gunner.bonus || !gunner.bonus->takes(parts.bullet)) return;
    gunner.bonus->shoot(shot);
  } else {
    if (!charge(gunner, shot)) return;
    // blast looks the bet up by this code. A code that is used again before its hit replaces the
    // earlier entry.
    gunner.flying[shot.m_BulletCode] = gunner.bet = shot.m_Bet;
    charged(gunner, shot);
  }
  m_shots.push_back({shot});
}

void FishTable::blast(Gunner& gunner, const BlastReq& blast) {
  BlastResultInfo result{.m_BulletCode = blast.m_BulletCode, .m_Hit = blast.m_Hit};
  const BulletParts parts = BulletHelper::Decode(blast.m_BulletCode);
  if (parts.player != gunner.chair) return;
  // Taking the entry out makes each paid shot count for one hit at most, and the bet is what was
  // charged, not what the client claims now.
  if (const auto paid = gunner.flying.extract(blast.m_BulletCode)) {
    result.m_Bet = paid.mapped();
    // Between levels the shot is used up but catches nothing.
    if (isPlaying()) hit(gunner, blast, result);
    gunner.purse->settle();
  } else if (gunner.bonus && !gunner.bonus->isOver && gunner.bonus->takes(parts.bullet)) {
    result.m_Bet = gunner.bonus->bet;
    gunner.bonus->strike(blast, result);
  }
  // A hit that matches no shot or bonus is still answered, with no catch in it.
  tell(gunner, result);
}

void FishTable::hit(Gunner& gunner, const BlastReq& blast, BlastResultInfo& result) {
  if (gunner.seat && !gunner.seat->wish.empty()) return dealHit(gunner, result);
  const bool isArea = BulletHelper::Decode(blast.m_BulletCode).bullet == m_rules.areaCannon;
  // A plain bullet counts only for the first fish named. With the area cannon four named fish
  // share the chance, a quarter each, so naming more does not raise the return.
  const size_t named = std::min<size_t>(blast.m_vecFishSID.size(), isArea ? mostInABlast() : 1);
  for (size_t i = 0; i < named; ++i)
    if (Fish* fish = school.find(blast.m_vecFishSID[i]); fish && fish->keptFor < 0)
      tryCatch(gunner, *fish, 1.0 / double(named), result);
  // Asked after the catches, since one of them may just have begun a bonus.
  if (!mayBeginBonus(gunner)) return;
  if (auto found = windfall(gunner, "");
      found && hasTimeFor(found->lasts()) && happens(chance(), kWindfallsPay / found->worth()))
    beginBonus(gunner, std::move(found), result);
}

std::unique_ptr<Bonus> FishTable::windfall(Gunner& gunner, const std::string& name) {
  // An empty name means any windfall; an unknown one gives none.
  if (!name.empty() && name != "flame") return nullptr;
  return std::make_unique<FlameBonus>(*this, gunner, m_rules.flame);
}

void FishTable::tryCatch(Gunner& gunner, Fish& fish, std::optional<double> share, BlastResultInfo& result) {
  constexpr double kGreatCatch = 9;  // seconds on show
  const bool isGreat = rankOf(fish) == ::fish::Rank::Boss || rankOf(fish) == ::fish::Rank::Event;
  // Odds and bonus are drawn before the chance, because the chance depends on both. Without a
  // share the catch is certain, which is how a deal uses it.
  int32_t odds = drawOdds(fish);
  std::unique_ptr<Bonus> bonus = bonusOf(gunner, fish, odds);
  if (bonus && !bonus->paysCarrier()) odds = 0;
  // A fish that carries a bonus cannot be caught while its bonus could not begin.
  if (share && bonus && !mayBeginBonus(gunner)) return;
  if (share && !hasTimeFor(bonus ? bonus->lasts() : isGreat ? kGreatCatch : 0))
    return;  // the level's end would hide it
  // The richer the catch, the rarer: were pays 0.9, odds of 20 with a bonus worth 160 would give
  // 0.9 / 180 = 0.005 for a full share.
  if (share && !happens(chance(), *share * m_rules.pays / (odds + (bonus ? bonus->worth() : 0)))) return;
  kill(fish, odds, result);
  pay(gunner, int64_t(odds) * result.m_Bet);
  if (bonus) beginBonus(gunner, std::move(bonus), result);
}

void FishTable::beginBonus(Gunner& gunner, std::unique_ptr<Bonus> bonus, BlastResultInfo& result) {
  gunner.bonus = std::move(bonus);
  // The bonus needs its bet before begin, and it keeps the one from the hit that brought it.
  gunner.bonus->bet = result.m_Bet;
  gunner.readyAt = now() + gunner.bonus->begin(result);
}

int32_t FishTable::drawOdds(const Fish& fish) {
  const auto [least, most] = m_rules.odds.at(size_t(Unmarked(fish.info.Kind)));
  // A range from 20 to 50 moves in steps of 5, so there are (50 - 20) / 5 = 6 steps above the
  // least. A kind outside the table makes at() throw.
  const int32_t step = least >= 100 ? 10 : least >= 20 ? 5 : 1;
  return least + step * between(chance(), 0, (most - least) / step);
}

void FishTable::kill(Fish& fish, int32_t odds, BlastResultInfo& result) {
  // Only marks the fish. The school drops it from the water at its next advance but keeps its
  // record.
  fish.isDead = true;
  result.m_DieResultList.push_back({int16_t(odds), fish.sid()});
}

void FishTable::pay(Gunner& gunner, int64_t win) {
  gunner.winTotal += int32_t(win);
  gunner.purse->owe(win);
  gunner.purse->settle();
}

void FishTable::tell(Gunner& gunner, const BlastResultInfo& result) {
  // The shooter hears at once; the whole table gets the same result with the next tick.
  if (gunner.seat) tellResult(gunner, result);
  m_blasts.push_back(result);
}

void FishTable::supply(Kind kind, const School::Way& way, int keptFor) {
  // The school adds the fish and returns the record it was built from, so clients show the same
  // one.
  tellSupply(school.supply(kind, way, keptFor));
}

// --- deals

void FishTable::serveWish(Gunner& gunner) {
  const std::string& wish = gunner.seat->wish;
  const bool isSeaEmpty = !wish.empty() && school.onScreen().empty();  // near a level's end: any hit needs a fish
  // With nothing on screen a client has no fish to name, so a wish without a bait of its own
  // borrows the one for "win".
  const auto bait = m_rules.baits.find(isSeaEmpty && !m_rules.baits.contains(wish) ? "win" : wish);
  if (bait == m_rules.baits.end() || !isPlaying()) return;
  Fish* kept = school.keptFor(gunner.chair);
  // Runs at every tick, so a bait that still serves and can be seen must stop it from sending
  // another.
  if (kept && serves(*kept, bait->second) && isOnScreen(*kept)) return;
  // Baits that no longer serve are released for everyone before a new one sets out.
  for (; kept; kept = school.keptFor(gunner.chair)) kept->keptFor = -1;
  supply(bait->second, {{-200, 40}, {10, 0}}, gunner.chair);
}

void FishTable::dealHit(Gunner& gunner, BlastResultInfo& result) {
  // The wish stays open while a bonus runs or its bait is missing, and a later hit settles it.
  if (gunner.bonus && !gunner.bonus->isOver) return;
  Fish* bait = school.keptFor(gunner.chair);
  const bool isBaited = m_rules.baits.contains(gunner.seat->wish);
  if (isBaited && !bait) return;
  if (isBaited) tryCatch(gunner, *bait, {}, result);
  // Taken out before it is granted, so it is granted once. It cannot be empty here, as hit has
  // checked; windfall would read an empty name as any bonus.
  const std::string wish = std::exchange(gunner.seat->wish, {});
  if (auto found = windfall(gunner, wish)) beginBonus(gunner, std::move(found), result);
  // Puts the clock at the level's end, so the pause follows as soon as no other player's wish
  // holds it up.
  if (wish == "level") m_time = level().seconds;
  grant(gunner, wish);
}

// --- playing without a client

Vec2 FishTable::muzzleOf(int chair) const {
  // Chairs go round the centre of the field: 0 at (-260, -313), 1 at (260, -313), 2 at (260, 313)
  // and 3 at (-260, 313).
  return {chair == 0 || chair == 3 ? -260.f : 260.f, chair < 2 ? -313.f : 313.f};
}

Move FishTable::aim(Gunner& gunner, int32_t bulletCode, int32_t bet) {
  constexpr float kSpeed = 1000, kHeadStart = 190;
  Fish* target = school.find(gunner.target);
  if (!target || !isOnScreen(*target)) {
    const std::vector<Fish*> seen = school.onScreen();
    if (seen.empty()) return {.pause = 1};
    // The higher kind of two random fish, so guests lean towards the higher kinds without always
    // choosing them.
    target = std::max(oneOf(chance(), seen), oneOf(chance(), seen),
                      [](const Fish* a, const Fish* b) { return a->info.Kind < b->info.Kind; });
    gunner.target = target->sid();
  }
  const int32_t bullet = BulletHelper::Decode(bulletCode).bullet;
  const bool isBeam = bullet == m_rules.beamCannon || bullet == m_rules.otherBeam;
  const Vec2 from = muzzleOf(gunner.chair), at = target->position(), direction = unit(at - from);
  // A bullet stops at the first fish in its way, which may not be the target; a beam reaches the
  // target itself.
  const Fish* first = isBeam ? nullptr : school.firstOnTheWay(from, direction);
  const Fish& struck = first ? *first : *target;
  // The flight follows from the distance: a fish 690 away is hit after (690 - 190) / 1000 = 0.5
  // seconds, and never sooner than one tick.
  return {ShootReq{bulletCode, bet, int16_t(at.x), int16_t(at.y), isBeam ? target->sid() : int16_t(-1)},
          BlastReq{bulletCode, {struck.sid()}, hitData(struck, direction)},
          isBeam ? kTick : std::max<double>(kTick, (Length(struck.position() - from) - kHeadStart) / kSpeed),
          isBeam ? 0.35 : 0.16};
}

Move FishTable::plan(Gunner& gunner) {
  constexpr int32_t kSerials = 499;
  if (gunner.bonus) return gunner.bonus->isOver ? Move{} : gunner.bonus->plan();
  // Serials run from 1 to 499 and then begin at 1 again.
  gunner.serial = gunner.serial % kSerials + 1;
  Move move = aim(gunner, BulletHelper::Code(gunner.chair, gunner.cannon, gunner.cannon, gunner.serial), gunner.bet);
  // Odd serials are followed at once by the even one, so the shots leave in pairs.
  if (gunner.cannon == m_rules.twinCannon && gunner.serial % 2) move.pause = 0;
  return move;
}

void FishTable::playGuest(Gunner& guest) {
  // Shots of a bonus do not use up the burst.
  if (!guest.bonus && guest.burst-- <= 0) return changeMind(guest);
  const Move move = plan(guest);
  guest.readyAt = now() + move.pause;
  if (move.shot) shoot(guest, *move.shot);
  if (!move.blast) return;
  // Holds the chair and the purse, not the gunner, who may be gone when the shot lands. The purse
  // tells whether the same guest still sits there.
  after(move.flight, [this, chair = guest.chair, purse = guest.purse, hit = *move.blast] {
    if (const auto still = m_gunners.find(chair); still != m_gunners.end() && still->second.purse == purse)
      blast(still->second, hit);
  });
}

// Between two bursts a guest takes a breath, looks for another fish, and now and then changes bet or cannon.
void FishTable::changeMind(Gunner& guest) {
  const std::vector<int32_t> bets = betsOf(theme());
  guest.burst = between(chance(), 8, 40);
  guest.target = -1;
  guest.readyAt = now() + 0.4 + 2.2 * fraction(chance());
  // One time in five, and only from the lower half: of seven bets the first four.
  if (happens(chance(), 0.2)) guest.bet = bets[size_t(roll(chance(), (bets.size() + 1) / 2))];
  changeCannon(guest);
}

void FishTable::changeCannon(Gunner& guest) {
  guest.cannon = happens(chance(), 0.15) ? m_rules.beamCannon : m_rules.plainCannon;
}

}  // namespace backend::fish
