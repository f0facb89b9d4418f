/*
 * Decides what a shot costs, whether it may leave the cannon and which template its bullet is
 * drawn with. betsOfAShot sets the price, and CheckShoot holds it against the player's credit and
 * the room left for bullets. Bonuses are counted as they lock and unlock a seat, and that count
 * switches the player's buttons.
 */
#include "games/fish/brindor3/forts/fort_system.h"

#include "games/fish/brindor3/net/network_manager.h"
#include "games/fish/brindor3/rules/weapons.h"

REGISTER_COMPONENT(Brindor3::Player::FortSystem)

namespace Brindor3::Player {

const Weapons& FortSystem::weapons() const {
  static constexpr Weapons kWeapons{
      .first = WEAPON_FAST, .targeted = WEAPON_FOCUSED, .flame = BONUS_FLAME, .maxBulletID = 951};
  return kWeapons;
}

std::string_view FortSystem::shapeOf(int32_t bulletType, bool isLocal) const {
  if (bulletType == WEAPON_FOCUSED) return "focusedBullet_01";
  if (bulletType == BONUS_FLAME) return "flameBullet";
  return isLocal ? "bullet_01" : "bullet_02";
}

int32_t FortSystem::betsOfAShot(int32_t cannon) const {
  // Outside the machine gun the bool serves as the price: 1 for an ordinary cannon, 0 for another,
  // which CheckShoot then lets through.
  return cannon == WEAPON_MACHINE_GUN ? 2 : weapons().isOrdinary(cannon);
}

bool FortSystem::CheckShoot(int32_t cannon) {
  const int32_t bets = betsOfAShot(cannon);
  if (bets == 0) return true;  // it costs nothing, and its time runs
  // A shot of one bet is held against MAX_BULLET_SPAWNED itself, one of two bets against one less.
  // A full field only refuses the shot; lack of money goes on below and ends automatic fire as
  // well.
  if (m_LocalUser->Credit > 0 && m_LocalUser->CheckUserMoney(bets))
    return hasRoomForABullet(MAX_BULLET_SPAWNED + 1 - size_t(bets));
  if (GetLocalFort().m_autoShoot) events().EVENT_TOGGLE_AUTO_SHOOT(false);
  return false;
}

void FortSystem::lockForBonus(uint32_t fortBit, int32_t bulletType) {
  BD2Plus_FortSystem::lockForBonus(fortBit, bulletType);
  // Without a seat bit nothing is counted, neither here nor at the unlock, so the two stay in
  // balance.
  if (fortBit) countBonuses(1);
}

void FortSystem::unlockAfterBonus(uint32_t fortBit) {
  BD2Plus_FortSystem::unlockAfterBonus(fortBit);
  if (fortBit) countBonuses(-1);
}

void FortSystem::countBonuses(int by) {
  m_bonuses += by;
  // With two bonuses running the count goes 2, 1, 0, and the buttons come back only at 0.
  fishes().stage.ui->ActivePlayerBtns(m_bonuses == 0);
}

HitData FortSystem::hitData(const BulletBase& bullet, const std::vector<int16_t>&) const {
  return bullet.BulletType() == WEAPON_FOCUSED ? HitData() : Network::PackDirection(bullet.heading());
}

// The server keeps the shot until it hears of it.
void FortSystem::OnError(BulletBase& bullet) {
  const bool isPaidFor = bullet.isLocalPlayer() && weapons().isOrdinary(bullet.BulletType());
  BD2Plus_FortSystem::OnError(bullet);
  if (!isPaidFor) return;
  network().Send_blast_req(bullet.BulletCode(), {}, {}, bullet.bet);
  dynamic_cast<Network::NetworkManager&>(network()).Send_Error_Msg("Invalid bullet: " +
                                                                   std::to_string(bullet.BulletCode()));
}

}  // namespace Brindor3::Player
