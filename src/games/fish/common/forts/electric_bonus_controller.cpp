/*
 * Lets one blast strike several fish at once. create puts the bullet where the carrying fish is,
 * and for the local player also announces it to the server and sets it moving. close sends the
 * blast request, and update turns the result into a win, a banner and the animation.
 */
#include "games/fish/common/forts/electric_bonus_controller.h"

#include "games/fish/common/forts/electric.h"

REGISTER_COMPONENT(fish::BD2Plus_ElectricBonusController)

namespace fish {

void BD2Plus_ElectricBonusController::create(Info& info, const BlastResultInfo&) {
  const Vec2 jellyfish = info.fish->position();
  auto& electric =
      dynamic_cast<Electric&>(forts().SpawnBullet("electric", info.code, isLocal(info.playerID), jellyfish));
  info.bullet = electric;
  forts().OnCreateBullet(info.code);
  if (!isLocal(info.playerID)) return;
  network().Send_shoot_req(info.code, 0, jellyfish);
  electric.m_host = info.fish;
  electric.Move();
}

void BD2Plus_ElectricBonusController::update(Info info, const BlastResultInfo& blast) {
  std::vector<Ref<FishBase>> struck;
  // A fish that is no longer found, or isn't marked killed, is left out of the animation; BonusWin
  // goes through the list by its own rule.
  for (const DieResult& dead : blast.m_DieResultList)
    if (FishBase* fish = forts().fishes().GetFish(dead.m_FishSID); fish && fish->isKilled()) struck.push_back(fish);
  info.win += forts().BonusWin(blast);
  if (!info.notification.get()) info.notification = banner(info.playerID, "electric");
  finish(info, blast.m_Bet, 3, 3);
  dynamic_cast<Electric&>(*info.bullet).PlayAnim(info.fish, struck);
}

void BD2Plus_ElectricBonusController::close(const Info& info) {
  if (isLocal(info.playerID)) network().Send_blast_req(info.code);
}

}  // namespace fish
