/*
 * Runs the weapons that a catch brings, with the whirlwind and the bomb as two of them. create()
 * shows the banner and calls begin(); a result then leads to nextStage() and goOn(), or to
 * lastStage(). A player's attacks share one code, so awaitResult() must register it again before
 * each request. Shots that the server tells of reach showShot() through takeShot(), and
 * closeStale() ends a weapon whose last result never came.
 */
#include "games/fish/brindor2/weapons/special_weapon.h"

REGISTER_COMPONENT(BD2::BD2_WindCtrl)
REGISTER_COMPONENT(BD2::BD2_BombCtrl)

namespace BD2 {

constexpr std::string_view kStart = "bonus {0} begins with {1}, from {2}";

SpecialWeapon::SpecialWeapon(const char* name, uint32_t fortBit, Cue title)
    : StagedBonusController({.words = {name, kStart, kStart, std::string(name) + " ctrl - cleanup"},
                             .INIT_BONUS_ID = 0,
                             .fortBit = fortBit,
                             .title = title,
                             .isHeardByOthers = false}) {}

void SpecialWeapon::onStart() {
  dynamic_cast<BD2_Network&>(network()).onSpecialShot.add({this, &SpecialWeapon::takeShot});
  network().onBullets.add({this, &SpecialWeapon::closeStale});
}

// Counts, by seat, shots in a row that the holder of this weapon would not fire. Any other shot
// sets the count back to 0, so the 51st in a row is the one that closes it. A seat outside the
// array makes at() throw.
void SpecialWeapon::closeStale(const std::vector<BulletInfo>& shots) {
  constexpr int kMost = 50;
  for (const BulletInfo& shot : shots) {
    const BulletParts parts = BulletHelper::Decode(shot.m_BulletCode);
    int& stale = m_staleShots.at(size_t(parts.player));
    const bool isStale = isStaleAfter(parts.bullet) && !Takes(parts.bullet) && find(codeOf(parts.player, 0));
    stale = isStale ? stale + 1 : 0;
    if (stale > kMost) Cleanup(parts.player);
  }
}

void SpecialWeapon::takeShot(const pX06_BulletInfo& shot) {
  if (!Takes(shot.m_cBulletProperty)) return;
  if (Info* info = find(codeOf(shot.m_cPlayerID, 0))) showShot(*info, shot);
}

// Both points are multiplied by the holder's ViewOf() and lose their fractions;
// BD2_BombCtrl::showShot() applies the factor of the shooter's seat to what arrives.
void SpecialWeapon::sendShot(int32_t code, Vec2 from, Vec2 aim, int32_t number) const {
  const BD2_FortCtrl& holder = fort(forts().localUser().ID);
  const float view = ViewOf(holder.ID());
  dynamic_cast<BD2_Network&>(network()).Send_special_shot(code, {.m_cGunID = int8_t(holder.ActiveCannon()),
                                                                 .m_iLocationX = int32_t(aim.x * view),
                                                                 .m_iLocationY = int32_t(aim.y * view),
                                                                 .m_iStartLocationX = int32_t(from.x * view),
                                                                 .m_iStartLocationY = int32_t(from.y * view),
                                                                 .m_cCrabUseNumber = int8_t(number)});
}

// A kill by the weapon's own bullets starts no new one, which would share the code of the one that
// is running.
void SpecialWeapon::Begin(const BlastResultInfo& blast, FishBase* killed) {
  if (!Takes(BulletHelper::Decode(blast.m_BulletCode).bullet)) StagedBonusController::Begin(blast, killed);
}

void SpecialWeapon::create(Info& info, const BlastResultInfo&) {
  info.notification = banner(info.playerID, m_manner.words.name);
  info.notification.get()->object().get<BD2_AwardBet>()->show(info.bet);
  fort(info.playerID).weapon = info.notification;
  awaitResult(info.code);
  begin(info);
}

void SpecialWeapon::nextStage(const Info& info, const BlastResultInfo& blast) {
  awaitResult(info.code);
  goOn(info, caughtBy(blast));
}

void SpecialWeapon::lastStage(const Info& info, const BlastResultInfo&) {
  if (!isLocal(info.playerID)) return;
  if (!locksUntilPaid()) forts().GetLocalFort().Unlock(m_manner.fortBit);
  // The result is worked out now and kept by the callback, since `info` need not outlive the wait.
  tween::call(this, beforeTheWin(),
              {this, [this, result = ResultOf(info.win, info.bet)] { stage().sound->PlaySFX(result); }});
}

// The code stays the same from attack to attack, so it is registered only if no bullet is waiting
// under it.
void SpecialWeapon::awaitResult(int32_t code) {
  if (!forts().FindSyncBullet(code)) forts().OnCreateBullet(code);
}

// Whoever carries a weapon is spared: no second one can be won meanwhile.
void SpecialWeapon::attack(int32_t code, std::vector<int16_t> fishes) {
  // A fish that is no longer found stays in the list. The request is sent even if the list ends up
  // empty, so an answer can still move the weapon on.
  std::erase_if(fishes, [this](int16_t sid) {
    const FishBase* fish = forts().fishes().GetFish(sid);
    return fish && BD2_AllFishMgr::carriesWeapon(*fish);
  });
  awaitResult(code);
  forts().onHit(BulletHelper::Decode(code).bullet, fishes, true);
  network().Send_blast_req(code, fishes);
}

std::vector<FishBase*> SpecialWeapon::caughtBy(const BlastResultInfo& blast) const {
  std::vector<FishBase*> caught;
  for (const DieResult& dead : blast.m_DieResultList)
    if (FishBase* fish = forts().fishes().GetFish(dead.m_FishSID); fish && fish->isKilled() && fish->isSpawned())
      caught.push_back(fish);
  return caught;
}

// --- the whirlwind

BD2_WindCtrl::BD2_WindCtrl() : SpecialWeapon("wind", BD2_FortCtrl::LOCK_WIND, OwnSfx::WIND_SWIRL) {}

void BD2_WindCtrl::begin(Info& info) {
  info.win = 0;  // its carrier has paid already
  if (!isLocal(info.playerID)) return;
  std::vector<int16_t> alike;
  for (const FishBase* fish : forts().fishes().GetFishInScene(info.fish->Info().Kind))
    if (fish != info.fish.get()) alike.push_back(int16_t(fish->Info().SID));
  // Sent even when no other fish of the kind is there, as the weapon ends by a result.
  attack(info.code, alike);
}

void BD2_WindCtrl::lastStage(const Info& info, const BlastResultInfo& blast) {
  SpecialWeapon::lastStage(info, blast);
  for (FishBase* fish : caughtBy(blast)) blow(*fish, info.playerID);
}

// The flight would take 7 seconds but is cut at 6, when the fish is collected: with InQuad it has
// come (6/7)², about 73%, of the way. The spin of 2160 degrees in 4 seconds, six turns, loops
// without end, so both tweens must be killed before OnGet().
void BD2_WindCtrl::blow(FishBase& fish, int32_t player) {
  constexpr float DEF_WIND_TO_PLAYER_TIME = 7, kTurns = 2160, kForSoLong = 4;
  const Ref<Object> object = fish.transform();
  const Vec2 fort = forts().GetFort(player).GetPullbackPosition();
  stage()
      .effects->Create("whirl", fish.position(), 0, DEF_WIND_TO_PLAYER_DIE_TIME)
      .setScale(Uniform(fish.reach() / 60));
  tween::turn(object, {0, 0, kTurns}, kForSoLong).relative().ease(Ease::Linear).loops(-1);
  tween::move(object, vec3(fort), DEF_WIND_TO_PLAYER_TIME).ease(Ease::InQuad);
  tween::call(fish, DEF_WIND_TO_PLAYER_DIE_TIME, {&fish, [&fish, object] {
    tween::killOn(object);
    fish.OnGet();
  }});
}

// --- the bomb

BD2_BombCtrl::BD2_BombCtrl() : SpecialWeapon("bomb", BD2_FortCtrl::LOCK_BOMB, Sfx::SFX_BONUS_BOMB_TITLE) {}

// Starting also stops first, which keeps the ticking silent for a second after each throw. Other
// players' bombs return early, or they would stop the local player's sound.
void BD2_BombCtrl::tick(const Info& info, bool isOn) {
  constexpr float kAfterTheBlast = 1;
  if (!isLocal(info.playerID)) return;
  m_ticksAgain.kill();
  m_ticking.Stop();
  if (isOn)
    m_ticksAgain =
        tween::call(this, kAfterTheBlast,
                    {this, [this] { m_ticking.Play(*stage().sound, Sfx::SFX_BONUS_BOMB_MOVE, Channel::BonusLoop); }});
}

// The carrier's own win is taken off, or it would count twice: of 500 with 120 for the crab, 380
// is reported.
void BD2_BombCtrl::report(const Info& info, int32_t betType) const {
  forts().addStatistics(m_Type, betType, 0, info.win - (info.fish ? info.fish->blastData().Win() : 0));
}

// The fish are looked up when the bomb lands, not when it is thrown, around the place of the
// blast. The result of that attack leads to goOn(), which throws again, or to lastStage().
void BD2_BombCtrl::throwIt(const Info& info) {
  if (!isLocal(info.playerID) || !info.fish) return;
  tick(info, true);
  BD2_fishBombHnd& crab = crabOf(info);
  sendShot(info.code, crab.position(), crab.ShootToPos(), crab.BombTimes());
  crab.shootBomb(crab.ShootToPos(), crab.BombTimes(), {this, [this, code = info.code, &crab] {
    attack(code, forts().fishes().fishOnTheWay(crab.BombEffectPos(), crab.DEF_EXPLO_R, {}, Rank::Bonus));
  }});
}

void BD2_BombCtrl::showShot(Info& info, const pX06_BulletInfo& shot) {
  const Vec2 at = Vec2{float(shot.m_iLocationX), float(shot.m_iLocationY)} * ViewOf(shot.m_cPlayerID);
  // No callback here: another player's bomb is just shown, and its attack is left to that player's
  // side.
  if (info.fish) crabOf(info).shootBomb(at, shot.m_cCrabUseNumber, {});
}

void BD2_BombCtrl::goOn(const Info& info, const std::vector<FishBase*>&) {
  if (info.fish) crabOf(info).doExplo(false);
  throwIt(info);
}

void BD2_BombCtrl::lastStage(const Info& info, const BlastResultInfo& blast) {
  SpecialWeapon::lastStage(info, blast);
  tick(info, false);
  if (info.fish) crabOf(info).doExplo(true);
}

}  // namespace BD2
