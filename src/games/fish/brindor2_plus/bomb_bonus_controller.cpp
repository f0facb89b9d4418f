/*
 * Leads the bomb crab from station to station, one explosion and one code at each. BombFishMove()
 * sends it off, and its onAttack brings the local player's explosion through BombAttack(). For
 * other players the explosion is shown when its result arrives. nextStage() then moves the crab
 * on, and lastStage() ends it.
 */
#include "games/fish/brindor2_plus/bomb_bonus_controller.h"

#include "games/fish/brindor2_plus/bonus_fish.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(BD2Plus::Bomb)
REGISTER_COMPONENT(BD2Plus::BD2Plus_BombBonusController)

namespace BD2Plus {

using namespace fish;

static BombFish* crabOf(const Ref<FishBase>& fish) {
  return fish && fish->isSpawned() ? dynamic_cast<BombFish*>(fish.get()) : nullptr;
}

void Bomb::OnMove() {
  m_SpriteAnim->onFinished = {this, [this] { enter(RELEASE); }};
  m_SpriteAnim->ResetToBeginning();
  // The fish are named at once, while the bullet itself stays until its animation has finished.
  m_reports.hit(*this, m_FishSystem->fishInBlast(position(), m_AtackRange));
}

void BD2Plus_BombBonusController::create(Info& info, const BlastResultInfo&) {
  info.notification = banner(info.playerID, "bomb");
  crabOf(info.fish)->ToggleBombRange(isLocal(info.playerID));
  BombFishMove(info);
}

void BD2Plus_BombBonusController::BombFishMove(const Info& info) {
  // Registered before the crab is looked up, so the result is awaited even if the crab has gone.
  forts().OnCreateBullet(info.code);
  BombFish* crab = crabOf(info.fish);
  if (!crab) return;
  crab->onAttack = {this, [this, code = info.code] { BombAttack(code); }};
  crab->BombMove(stageOf(info.code));
}

void BD2Plus_BombBonusController::BombAttack(int32_t code) {
  const Info* info = find(code);
  // Other players' crabs call this too, but must send nothing.
  if (!info || !isLocal(info->playerID)) return;
  network().Send_shoot_req(code, 0, info->fish->position());
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  explode(*info, code);
}

void BD2Plus_BombBonusController::explode(const Info& info, int32_t code) {
  if (crabOf(info.fish)) forts().SpawnBullet("bomb", code, isLocal(info.playerID), info.fish->position()).Move();
}

void BD2Plus_BombBonusController::nextStage(const Info& info, const BlastResultInfo& blast) {
  logStep("update state", blast.m_BulletCode);
  // The result carries the code of the explosion that it answers, while info.code serves for the
  // next station.
  if (!isLocal(info.playerID)) explode(info, blast.m_BulletCode);
  BombFishMove(info);
  logStep("keep a bomb", info.code);
}

void BD2Plus_BombBonusController::lastStage(const Info& info, const BlastResultInfo&) {
  logStep("update state", info.code);
  if (!isLocal(info.playerID)) explode(info, info.code);
  if (BombFish* crab = crabOf(info.fish)) crab->BombEnd();
  logStep("finish a bomb", info.code);
}

void BD2Plus_BombBonusController::close(const Info& info) {
  if (!isLocal(info.playerID)) return;
  // The station still open is closed with a shot and a blast that names no fish.
  network().Send_shoot_req(info.code, 0);
  network().Send_blast_req(info.code);
  Debug::Log({"Bomb Ctrl - cleanup local bomb flow"});
}

}  // namespace BD2Plus
