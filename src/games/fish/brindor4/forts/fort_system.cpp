/*
 * Sets this game's rules for firing: which cannons are ordinary, whether a shot may be fired and
 * which shape a bullet gets. It also reports to the server award games that are missing or late,
 * and paid bullets that went wrong. At the start the bet menu is tied to the local fort, so a bet
 * can be chosen only while no award or lock holds the cannon.
 */
#include "games/fish/brindor4/forts/fort_system.h"

#include "app/config/common_string_table.h"
#include "games/fish/brindor4/forts/fort.h"
#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/brindor4/rules/weapons.h"

REGISTER_COMPONENT(Brindor4::Player::FortSystem)

namespace Brindor4::Player {

const Weapons& FortSystem::weapons() const {
  static constexpr Weapons kWeapons{.first = Fast, .targeted = Focused, .flame = -1, .maxBulletID = 1000};
  return kWeapons;
}

void FortSystem::onStart() {
  BD2Plus_FortSystem::onStart();
  m_BetLevelMenu->canChoose = {this, [this] { return dynamic_cast<Fort&>(GetLocalFort()).isFree(); }};
}

bool FortSystem::CheckShoot(int32_t cannon) {
  using plexaslib::CommonStringTable;
  // Only ordinary cannons are paid for, so the others pass without the gate, the credit or the
  // bullet limit being asked.
  if (!weapons().isOrdinary(cannon)) return true;
  if (!checkGate()) return false;
  if (!m_LocalUser->CheckUserMoney()) {  // their panel says so
    // Automatic fire is switched off, as it would otherwise run into the missing credit again and
    // again.
    if (GetLocalFort().m_autoShoot) events().EVENT_TOGGLE_AUTO_SHOOT(false);
    return false;
  }
  if (hasRoomForABullet()) return true;
  if (!GetLocalFort().input().isTouch()) return false;  // automatic fire waits without a word
  m_Warnings->ShowMessage(CommonStringTable::GetMsg(CommonStringTable::BD4_BULLET_LIMITED));
  return false;
}

std::string_view FortSystem::shapeOf(int32_t bulletType, bool isLocal) const {
  // Lightning looks the same from every seat; the other bullets have a second shape for those of
  // other players.
  if (bulletType == Lightning) return "focusedBullet_01";
  if (bulletType == Focused) return isLocal ? "focusBullet_01" : "focusBullet_02";
  return isLocal ? "bullet_01" : "bullet_02";
}

int32_t FortSystem::firstBonusCode(const BlastResultInfo& blast, int32_t award) const {
  // The first fish that died stands for the whole blast; with none the code is made with 0.
  return Award::CodeOf(blast.m_BulletCode, award,
                       blast.m_DieResultList.empty() ? 0 : blast.m_DieResultList.front().m_FishSID);
}

void FortSystem::onBonusTrouble(BonusTrouble trouble, int32_t code) const {
  dynamic_cast<Network::NetworkManager&>(network()).Send_Error_Msg(
      (trouble == BonusTrouble::NotFound ? "Not found the award game: " : "Award game Time-Out: ") +
      std::to_string(code));
}

// The server keeps the shot until it hears of it.
void FortSystem::OnError(BulletBase& bullet) {
  const bool isPaidFor = bullet.isLocalPlayer() && weapons().isOrdinary(bullet.BulletType());
  BD2Plus_FortSystem::OnError(bullet);
  // Told as a blast with empty lists, at the bullet's own bet. Bullets of other seats and of award
  // cannons are left out.
  if (isPaidFor) network().Send_blast_req(bullet.BulletCode(), {}, {}, bullet.bet);
}

}  // namespace Brindor4::Player
