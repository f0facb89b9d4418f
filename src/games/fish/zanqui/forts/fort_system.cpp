/*
 * Decides whether the local player may shoot, passes other seats' shots on to their forts, and
 * packs what a hit report says beside its fish. It also locks and unlocks the local fort around a
 * bonus, together with its sign and the player's buttons. Most choices depend on the bullet type,
 * with CANNON_FLAME as the border between what a cannon fires and what a bonus brings.
 */
#include "games/fish/zanqui/forts/fort_system.h"

#include "games/fish/common/forts/bonus_controller.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_FortSystem)

namespace BD2PlusZQ {

const Weapons& BD2Plus_FortSystem::weapons() const {
  static constexpr Weapons kWeapons{
      .first = CANNON_FAST, .targeted = CANNON_TARGETED, .flame = CANNON_FLAME, .maxBulletID = 999};
  return kWeapons;
}

std::string_view BD2Plus_FortSystem::shapeOf(int32_t bulletType, bool isLocal) const {
  switch (bulletType) {
    case CANNON_HOWITZER:
      return "howitzer_bullet";
    case CANNON_TARGETED:
      return "focusedBullet_01";
    case CANNON_LASER:
      return "laser";
    case CANNON_FLAME:
      return "flameBullet";
    default:
      // Covers the fast cannon and the machine gun, whose bullets differ by whose they are.
      return isLocal ? "bullet_01" : "bullet_02";
  }
}

void BD2Plus_FortSystem::LockAllForts() {
  Reset();
  fish::BD2Plus_FortSystem::LockAllForts();
}

bool BD2Plus_FortSystem::CheckShoot(int32_t cannon) {
  constexpr size_t MAX_BULLET_SPAWNED_LOWER_DEVICE = 15;
  if (cannon == CANNON_FLAME) return true;  // it costs nothing, and its time runs
  if (!checkGate()) return false;
  // The credit must cover the whole shot: two bets if it fires two bullets. If it does not,
  // automatic fire is switched off rather than left to fail again and again.
  if (!m_LocalUser->CheckUserMoney(betsOfAShot(cannon))) {
    if (GetLocalFort().m_autoShoot) events().EVENT_TOGGLE_AUTO_SHOOT(false);
    return false;
  }
  if (hasRoomForABullet(fishes().stage.data->isLowQuality() ? MAX_BULLET_SPAWNED_LOWER_DEVICE : MAX_BULLET_SPAWNED))
    return true;
  Debug::Log("MAX_BULLET_SPAWNED", Debug::WARNING);
  return false;
}

void BD2Plus_FortSystem::takeRemoteShot(const BulletInfo& shot, const BulletParts& parts) {
  // These are dropped entirely and do not even reach OnCreateBullet.
  if (parts.bullet == CANNON_BOMB || parts.bullet == CANNON_ELECTRIC || parts.bullet > CANNON_ZANQUI) return;
  const SyncBulletData data{shot.m_BulletCode, {float(shot.m_tapX), float(shot.m_tapY)}, shot.m_FishSID};
  // A shot of several bets arrives as one message per bullet. Of serials 6 and 7 only 6 fires the
  // cannon, which stands for both, but each is passed to OnCreateBullet.
  const bool isTwin = betsOfAShot(parts.bullet) > 1 && parts.serial % 2;
  if (parts.bullet <= CANNON_FLAME && !isTwin) GetFort(parts.player).Cmd_Shoot(data);
  if (parts.bullet == CANNON_POISON) controllerOf(CANNON_POISON)->SyncShoot(data);
  OnCreateBullet(shot.m_BulletCode);
}

HitData BD2Plus_FortSystem::hitData(const BulletBase& bullet, const std::vector<int16_t>& hit) const {
  const int32_t type = bullet.BulletType();
  // The flame puts its heading in the second place, the other cannons in the first.
  if (type == CANNON_FLAME) return PackHit({}, bullet.heading());
  if (type > CANNON_FLAME) return {};
  // Howitzer and lock-on cannon send no heading. A drill fish among the hit replaces whatever is
  // there with its own angle and position; if there are several, the last one counts.
  HitData data = type == CANNON_HOWITZER || type == CANNON_TARGETED ? HitData() : PackHit(bullet.heading());
  for (const int16_t sid : hit)
    if (const FishBase* fish = fishes().GetFish(sid); fish->Info().Kind == FISH_BONUS_DRILL_FISH)
      data = PackHit({fish->transform()->angles().z, 0}, fish->position());
  return data;
}

// --- bonuses

void BD2Plus_FortSystem::lockForBonus(uint32_t fortBit, int32_t bulletType) {
  // A bonus without a bit leaves the fort free, and unlockAfterBonus skips it by the same test, so
  // the buttons are only given back where they were taken.
  if (!fortBit) return;
  fish::BD2Plus_FortSystem::lockForBonus(fortBit, bulletType);
  Fort& fort = fortOf(m_LocalUser->ID);
  fort.showBonusIcon(bulletType);
  fort.ResetRotation();
  fishes().stage.ui->ActivePlayerBtns(false);
}

void BD2Plus_FortSystem::unlockAfterBonus(uint32_t fortBit) {
  if (!fortBit) return;
  fish::BD2Plus_FortSystem::unlockAfterBonus(fortBit);
  GetLocalFort().ToggleFlameIcon(false);
  fishes().stage.ui->ActivePlayerBtns(true);
}

}  // namespace BD2PlusZQ
