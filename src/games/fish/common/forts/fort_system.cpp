/*
 * Ties together the seats, their bullets, the bonus controllers and the server. Update brings the
 * seats in line with the last player list and then runs the forts. A local shot passes CheckShoot
 * and is spawned under a new code, which goes to the server and into m_syncBulletList; another
 * player's shot is queued in that player's fort or handed to a bonus controller. Bullets report
 * back through OnHit, OnRecycle and OnError. A bonus result finds its controller by the bullet
 * type within its code.
 */
#include "games/fish/common/forts/fort_system.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/fish/common/forts/flame_bonus_controller.h"
#include "games/fish/common/stage/debug.h"
#include "lobby/news/play_statistics.h"

namespace fish {

using plexaslib::GameErrorCode;

void BD2Plus_FortSystem::onStart() {
  m_BonusCtrls = object().below<BonusController>();
  for (int32_t seat = 0; seat < MAX_PLAYERS; ++seat) GetFort(seat).Initialize(seat, *this);
  m_Events->EVENT_CLICK_CHANGE_CANNON_BTN.add({this, [this] { GetLocalFort().ChangeCannon(); }});
  m_Events->EVENT_CLICK_AUTO_SHOOT_BTN.add({this, [this](bool isOn) { GetLocalFort().m_autoShoot = isOn; }});
}

void BD2Plus_FortSystem::Update(float deltaTime) {
  // Seats are compared every two seconds. A list that comes in between only overwrites
  // m_GameFortStatus, so a player who comes and goes within that time changes nothing.
  constexpr float GAME_SYNC_PLAYER_THRESHOLD = 2;
  m_syncTimer += deltaTime;
  if (m_syncTimer >= GAME_SYNC_PLAYER_THRESHOLD) syncPlayers();
  for (const Ref<Fort>& fort : m_FortList) fort->Update(deltaTime);
}

// Only the cannons move on here; fort timers, replayed shots, touches and the idle check all stand
// still.
void BD2Plus_FortSystem::updateBetweenLevels(float deltaTime) {
  for (const Ref<Fort>& fort : m_FortList) fort->updateCannons(deltaTime);
}

void BD2Plus_FortSystem::Reset() {
  for (const Ref<Fort>& fort : m_FortList) fort->Reset();
}

void BD2Plus_FortSystem::CleanupBonusState() {
  for (const Ref<BonusController>& bonus : m_BonusCtrls) bonus->Cleanup();
  // The predicate picks the codes of bonus bullets alone, so ordinary shots are not forgotten
  // here.
  m_Network->forgetHits(
      {this, [this](int32_t code) { return !weapons().isOrdinary(BulletHelper::Decode(code).bullet); }});
}

void BD2Plus_FortSystem::Cleanup() {
  CleanupBonusState();
  for (const Ref<BonusController>& bonus : m_BonusCtrls) bonus->stopAll();
  for (int32_t seat = 0; seat < MAX_PLAYERS; ++seat) InactiveFort(seat);
  updateBetweenLevels(1);
  m_syncBulletList.clear();
  m_open.clear();
  // Serials begin again and old codes will recur, so m_syncBulletList has to be emptied along with
  // this, or OnCreateBullet would take new shots for known ones.
  m_BulletID = 1;
  m_syncTimer = 0;
  m_GameFortStatus = m_GameFortStatusRecord = {};
}

// --- seats

void BD2Plus_FortSystem::Cmd_SyncPlayers(const std::vector<PlayerInfo>& playerList) {
  // The list is taken as complete: a seat that it doesn't name counts as empty.
  m_GameFortStatus = {};
  for (const PlayerInfo& player : playerList) m_GameFortStatus.at(size_t(player.m_PlayerID)) = true;
}

void BD2Plus_FortSystem::syncPlayers() {
  m_syncTimer = 0;
  for (int32_t seat = 0; seat < MAX_PLAYERS; ++seat) {
    const bool isTaken = m_GameFortStatus[size_t(seat)];
    if (m_GameFortStatusRecord[size_t(seat)] != isTaken) Seat(seat, isTaken);
  }
}

void BD2Plus_FortSystem::Seat(int32_t index, bool isTaken) {
  // Both arrays get the same value, so the next syncPlayers finds no difference and doesn't seat
  // the player twice.
  m_GameFortStatus.at(size_t(index)) = m_GameFortStatusRecord.at(size_t(index)) = isTaken;
  if (isTaken) {
    ActiveFort(index);
    onJoin(index);
  } else {
    InactiveFort(index);
    onLeave(index);
  }
}

void BD2Plus_FortSystem::ActiveFort(int32_t index) {
  Fort& fort = GetFort(index);
  // Set here as well, so that a direct call doesn't lead syncPlayers to seat the same player
  // again.
  m_GameFortStatus[size_t(index)] = m_GameFortStatusRecord[size_t(index)] = true;
  if (index == m_LocalUser->ID) fort.SetAsLocalPlayer();
  fort.Enter(weapons().first);
  fort.Hide(false);
}

// The bonuses go first, because their cleanup may change the cannon, which makes the fort idle;
// after Break that would leave an empty seat ready to fire. Dropping the seat's codes lets its
// next player use them anew.
void BD2Plus_FortSystem::InactiveFort(int32_t index) {
  for (const Ref<BonusController>& bonus : m_BonusCtrls) bonus->Cleanup(index);
  GetFort(index).Release();
  GetFort(index).Break();
  std::erase_if(m_syncBulletList, [index](int32_t code) { return BulletHelper::Decode(code).player == index; });
}

// LOCK_SYSTEM is a bit of its own, so UnlockAllForts leaves a lock that a bonus holds in place.
void BD2Plus_FortSystem::LockAllForts() {
  for (const Ref<Fort>& fort : m_FortList) fort->Lock(Fort::LOCK_SYSTEM);
}

void BD2Plus_FortSystem::UnlockAllForts() {
  for (const Ref<Fort>& fort : m_FortList) fort->Unlock(Fort::LOCK_SYSTEM);
}

// --- the player's shots

bool BD2Plus_FortSystem::CheckShoot(int32_t cannon) {
  if (cannon == weapons().flame) return true;  // it costs nothing, and its time runs
  if (!checkGate()) return false;
  if (m_LocalUser->CheckUserMoney()) return hasRoomForABullet();
  refuseShot(GameErrorCode::ERRORID_COIN_NOT_ENOUGH);
  return false;
}

// The gate's sign tells the reason: below 0 the player has too little for this game, above 0 too
// much, and only 0 lets the shot pass.
bool BD2Plus_FortSystem::checkGate() {
  const int32_t gate = m_LocalUser->CheckUserMoneyGate();
  if (gate < 0) refuseShot(GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM);
  if (gate > 0) refuseShot(GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM);
  return gate == 0;
}

std::string BD2Plus_FortSystem::wordsOf(uint32_t errorCode) const { return GameErrorCode::GetMsg(errorCode); }

void BD2Plus_FortSystem::refuseShot(uint32_t errorCode) {
  const std::string message = wordsOf(errorCode);
  if (TopViewModel::Instance().IsShowMessageUI(message)) return;  // a held touch asks in every frame
  // Automatic fire is switched off, or it would go on asking for shots that can't be paid.
  m_Events->EVENT_TOGGLE_AUTO_SHOOT(false);
  TopViewModel::Tell(message);
}

void BD2Plus_FortSystem::CostUserCredit(int32_t cannon) {
  // The cannon's number of bets is charged; at 0 the shot is free.
  if (const int32_t bets = betsOfAShot(cannon)) m_LocalUser->CostUserCredit(bets);
}

BulletBase& BD2Plus_FortSystem::SpawnLocalBullet(int32_t cannonType, Vec2 position, int32_t focusFish) {
  const int32_t code = BulletHelper::Code(m_LocalUser->ID, cannonType, cannonType, nextSerial());
  BulletBase& bullet = SpawnBullet(shapeOf(cannonType, true), code, true);
  // The bet is kept with the bullet, so OnHit reports the one it was fired with even if the player
  // has changed it since.
  bullet.bet = m_LocalUser->Bet();
  m_Network->Send_shoot_req(code, bullet.bet, position, focusFish);
  OnCreateBullet(code);
  m_open.insert(code);
  // OnRecycle undoes this for each local ordinary bullet, so both places have to keep the same
  // condition.
  if (bulletsLockHome()) m_FishSystem->stage.ui->LockHomeBtn();
  return bullet;
}

// Gives 1 up to maxBulletID - 1 and then starts over: with a maximum of 1000, 999 is followed by
// 1. 0 is never given out.
int32_t BD2Plus_FortSystem::nextSerial() {
  if (m_BulletID >= weapons().maxBulletID) m_BulletID = 1;
  return m_BulletID++;
}

int32_t BD2Plus_FortSystem::flameSerial() {
  // Relies on the controller that takes the flame type being a BD2Plus_FlameBonusController; for
  // another class the cast throws std::bad_cast.
  return dynamic_cast<BD2Plus_FlameBonusController&>(*controllerOf(weapons().flame)).GetBulletCode();
}

BulletBase& BD2Plus_FortSystem::SpawnLocalFlameBullet(Vec2 position) {
  const int32_t flame = weapons().flame;
  const int32_t code = BulletHelper::Code(m_LocalUser->ID, flame, flame, flameSerial());
  // The flame's shots go out with a bet of 0. Unlike paid ones they are not entered in m_open and
  // don't lock the home button.
  m_Network->Send_shoot_req(code, 0, position);
  OnCreateBullet(code);
  return SpawnBullet(shapeOf(flame, true), code, true);
}

// No bullet flies here, so the shot and its blast are sent together, with the fish that are within
// range at this moment.
void BD2Plus_FortSystem::spawnLocalBlast(int32_t bulletCode, Vec2 centre, float range) {
  OnCreateBullet(bulletCode);
  m_Network->Send_shoot_req(bulletCode, 0);
  m_Network->Send_blast_req(bulletCode, m_FishSystem->fishInBlast(centre, range));
}

void BD2Plus_FortSystem::onChargeFailed(int32_t bulletCode) { RemoveSyncBullet(bulletCode); }

// A shot's may still come, and counts then. A bonus weapon can't wait for it.
void BD2Plus_FortSystem::onHitLost(int32_t bulletCode) {
  m_open.erase(bulletCode);
  if (weapons().isOrdinary(BulletHelper::Decode(bulletCode).bullet)) return;
  m_syncBulletList.erase(bulletCode);
  // An empty result, with only the code filled in, takes the place of the lost one, so the
  // controller is still called and needn't wait.
  UpdateBonusState({.m_BulletCode = bulletCode});
}

// --- the others' shots

void BD2Plus_FortSystem::Cmd_SyncPlayerShoot(const BulletInfo& shot) {
  const BulletParts parts = BulletHelper::Decode(shot.m_BulletCode);
  // The player's own shots were entered when they were fired; only those of other valid seats are
  // taken.
  if (!IsSeat(parts.player) || parts.player == m_LocalUser->ID) return;
  const BonusController* bonus = controllerOf(parts.bullet);
  // A known code is a repeat and is dropped, unless its bonus controller is still waiting for that
  // shot.
  if (!FindSyncBullet(shot.m_BulletCode) || (bonus && bonus->awaitsShot(shot.m_BulletCode)))
    takeRemoteShot(shot, parts);
}

void BD2Plus_FortSystem::takeRemoteShot(const BulletInfo& shot, const BulletParts& parts) {
  const SyncBulletData data{shot.m_BulletCode, {float(shot.m_tapX), float(shot.m_tapY)}, shot.m_FishSID};
  if (weapons().isOrdinary(parts.bullet) || parts.bullet == weapons().flame) {
    // For a cannon of two bets, serials 6 and 7 belong to one double shot: only 6 is queued for
    // replay, but both codes are entered.
    const bool isTwin = betsOfAShot(parts.bullet) > 1 && parts.serial % 2;  // the even one's replay shows both
    if (!isTwin) GetFort(parts.player).Cmd_Shoot(data);
    OnCreateBullet(shot.m_BulletCode);
  } else if (BonusController* bonus = controllerOf(parts.bullet)) {
    bonus->SyncShoot(data);
  }
}

BulletBase& BD2Plus_FortSystem::SpawnRemoteBullet(int32_t cannonType, int32_t bulletCode) {
  return SpawnBullet(shapeOf(cannonType, false), bulletCode, false);
}

// --- every bullet

BulletBase& BD2Plus_FortSystem::SpawnBullet(std::string_view shape, int32_t bulletCode, bool isLocal, Vec2 at) {
  auto& bullet = m_BulletPool->Spawn<BulletBase>(shape, at);
  bullet.Initialize(bulletCode, isLocal,
                    {.recycle = {this, &BD2Plus_FortSystem::OnRecycle},
                     .error = {this, &BD2Plus_FortSystem::OnError},
                     .hit = {this, &BD2Plus_FortSystem::OnHit}});
  return bullet;
}

void BD2Plus_FortSystem::OnCreateBullet(int32_t bulletCode) {
  // A code that is known already leaves the set as it was and is only logged.
  if (!m_syncBulletList.insert(bulletCode).second)
    Debug::Log(Debug::WARNING, "FortSystem - the bullet id is existed: {0}", bulletCode);
}

void BD2Plus_FortSystem::OnHit(BulletBase& bullet, const std::vector<int16_t>& fishes) {
  // Only the player's own hits are reported to the server; bullets from other seats explode here
  // without a request.
  if (bullet.isLocalPlayer())
    m_Network->Send_blast_req(bullet.BulletCode(), fishes, hitData(bullet, fishes), bullet.bet);
  bullet.Explode();
  onHit(bullet.BulletType(), fishes, bullet.isLocalPlayer());
}

void BD2Plus_FortSystem::OnRecycle(BulletBase& bullet) {
  // These conditions mirror the lock in SpawnLocalBullet: flames and other seats' bullets never
  // locked the button, so they mustn't unlock it.
  if (bullet.isLocalPlayer() && weapons().isOrdinary(bullet.BulletType()) && bulletsLockHome())
    m_FishSystem->stage.ui->UnlockHomeBtn();
  m_BulletPool->Despawn(bullet.object());
}

void BD2Plus_FortSystem::OnError(BulletBase& bullet) {
  Debug::Log(Debug::ERROR, "Error bullet: {0}", bullet.BulletCode());
  // The code is forgotten before the bullet goes back to the pool; OnRecycle also gives up its
  // hold on the home button.
  RemoveSyncBullet(bullet.BulletCode());
  OnRecycle(bullet);
}

// --- bonuses

BonusController* BD2Plus_FortSystem::controllerOf(int32_t bulletType) const {
  // The first controller that takes the type is used. Null means that none does, as callers have
  // to expect for an ordinary bullet.
  for (const Ref<BonusController>& bonus : m_BonusCtrls)
    if (bonus->Takes(bulletType)) return bonus.get();
  return nullptr;
}

void BD2Plus_FortSystem::beginBonus(const BlastResultInfo& blast, FishBase* killed) {
  // m_PlayerState names the bonus to begin, whereas UpdateBonusState goes by the bullet that
  // caused the blast.
  if (BonusController* bonus = controllerOf(blast.m_PlayerState)) bonus->Begin(blast, killed);
}

void BD2Plus_FortSystem::UpdateBonusState(const BlastResultInfo& blast) {
  if (BonusController* bonus = controllerOf(BulletHelper::Decode(blast.m_BulletCode).bullet)) bonus->UpdateState(blast);
}

int32_t BD2Plus_FortSystem::betOf(const BlastResultInfo& blast) const {
  const BonusController* bonus = controllerOf(BulletHelper::Decode(blast.m_BulletCode).bullet);
  return bonus ? bonus->betOf(blast) : blast.m_Bet;
}

// Keeps the player and serial of the shot that won the bonus and replaces cannon and bullet with
// the bonus type. A shot with serial 42 from seat 2 thus yields seat 2 and serial 42 again.
int32_t BD2Plus_FortSystem::firstBonusCode(const BlastResultInfo& blast, int32_t bulletType) const {
  const BulletParts source = BulletHelper::Decode(blast.m_BulletCode);
  return BulletHelper::Code(source.player, bulletType, bulletType, source.serial);
}

void BD2Plus_FortSystem::lockForBonus(uint32_t fortBit, int32_t) {
  // A bit of 0 leaves the fort free to fire, but the win is still awaited and the home button
  // locked. unlockAfterBonus needs the same bit to undo it all.
  if (fortBit) GetLocalFort().Lock(fortBit);
  m_LocalUser->awaitWin(true);
  m_FishSystem->stage.ui->LockHomeBtn();
}

void BD2Plus_FortSystem::unlockAfterBonus(uint32_t fortBit) {
  if (fortBit) GetLocalFort().Unlock(fortBit);
  m_LocalUser->awaitWin(false);
  m_FishSystem->stage.ui->UnlockHomeBtn();
}

// At a bet of 10, two ordinary fish with odds of 5 and 8 give 50 + 80 = 130. Fish that are no
// longer found or have another rank add nothing.
int32_t BD2Plus_FortSystem::BonusWin(const BlastResultInfo& blast) const {
  int32_t win = 0;
  for (const DieResult& dead : blast.m_DieResultList) {
    const FishBase* fish = m_FishSystem->GetFish(dead.m_FishSID);
    if (fish && IsOrdinary(fish->rank())) win += blast.m_Bet * dead.m_FishNowOdds;
  }
  return win;
}

void BD2Plus_FortSystem::reportShot(const BlastResultInfo& blast) const {
  // The bet is given twice, as the size of the stake and as what was paid. The flame passes 0 for
  // the second, since its shots are free.
  addStatistics(BulletHelper::Decode(blast.m_BulletCode).bullet, blast.m_Bet, blast.m_Bet, blast.Win());
}

void BD2Plus_FortSystem::addStatistics(int32_t bulletType, int32_t betType, int32_t bet, int32_t win) const {
  // Play over a local link isn't counted. Otherwise both bet figures and the win are converted to
  // credits first.
  if (m_Network->link().isLocal()) return;
  const auto inCredits = [this](int32_t money) { return m_Network->inCredits(money); };
  FishBetWinStatistics::AddFishBetWin(0, 0, inCredits(betType), inCredits(bet), inCredits(win),
                                      m_FishSystem->stage.data->CurLevel, turretOf(bulletType),
                                      GetLocalFort().m_autoShoot);
}

}  // namespace fish
