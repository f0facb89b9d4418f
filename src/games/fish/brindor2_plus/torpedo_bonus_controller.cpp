/*
 * Runs a fort's torpedo bonus from the catch to the payout. The fort is hidden and the bonus fish
 * moves to its place; for the local player a chain of routines then waits for the banner, opens
 * the drag panel and fires when the panel is released or its time is up. m_step holds the routine
 * of that chain that was started last, so that close can stop it. Another player's torpedo arrives
 * through SyncShoot, which shows the fall but sends nothing.
 */
#include "games/fish/brindor2_plus/torpedo_bonus_controller.h"

#include "games/fish/brindor2_plus/bonus_fish.h"
#include "games/fish/brindor2_plus/fort_system.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(BD2Plus::BD2Plus_TorpedoBonusController)

namespace BD2Plus {

using namespace fish;

constexpr float kFallingTime = 1.5f;

BD2Plus_TorpedoBonusController::BD2Plus_TorpedoBonusController()
    : FishBonusController({{"torpedo", "Torpedo Ctrl - create bonus torpedo: {0}",
                            "Torpedo Ctrl - create sync bonus torpedo: {0}", "Torpedo Ctrl - cleanup"},
                           4000,
                           BD2Plus::Fort::LOCK_TORPEDO,
                           Sfx::SFX_BONUS_TORPEDO_TITLE}) {}

void BD2Plus_TorpedoBonusController::create(Info& info, const BlastResultInfo&) {
  fish::Fort& fort = forts().GetFort(info.playerID);
  info.notification = banner(info.playerID, "torpido");
  fort.Hide(true);
  dynamic_cast<TorpedoFish&>(*info.fish).Move(fort.position(), fort.object().angles().z);
  if (isLocal(info.playerID)) m_step = start(WaitNotificationFinished(info.code));
}

Routine BD2Plus_TorpedoBonusController::WaitNotificationFinished(int32_t code) {
  constexpr float kTimeToAim = 15;
  co_await seconds(4);
  // The timer and the release share this callback. It stops the timer first, so a release is not
  // followed by a second shot when the fifteen seconds run out.
  const Callback<void()> shoot{this, [this, code] {
    endAiming();
    m_step = start(ShootInternal(code, m_PlayerDragPanel->torpedoPosition()));
  }};
  stage().ui->timer().StartTimer(kTimeToAim, shoot);
  m_PlayerDragPanel->onRelease = shoot;
  m_PlayerDragPanel->TogglePanel(true);
}

void BD2Plus_TorpedoBonusController::endAiming() {
  stage().ui->timer().StopTimer();
  m_PlayerDragPanel->TogglePanel(false);
}

Routine BD2Plus_TorpedoBonusController::ShootInternal(int32_t code, Vec2 worldPos) {
  constexpr float kRange = 350;
  // The shot is reported at once, the blast only after 1.5 + 1 = 2.5 seconds. The fish in range
  // are gathered at that later moment, so one that swims in during the fall counts and one that
  // leaves does not.
  network().Send_shoot_req(code, 0, worldPos);
  CreateTorpedoDown(worldPos, true);
  co_await seconds(kFallingTime);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  co_await seconds(1);
  forts().OnCreateBullet(code);
  network().Send_blast_req(code, forts().fishes().fishInBlast(worldPos, kRange));
}

void BD2Plus_TorpedoBonusController::SyncShoot(const SyncBulletData& shot) {
  forts().OnCreateBullet(shot.bulletCode);  // its kills count also for who came too late to see the crab caught
  if (!find(shot.bulletCode))
    return Debug::Log(Debug::WARNING, "Torpedo Ctrl - not found the bullet code: {0}", shot.bulletCode);
  CreateTorpedoDown(shot.shootPosition, false);
}

void BD2Plus_TorpedoBonusController::CreateTorpedoDown(Vec2 position, bool isLocal) {
  BD2Plus_SoundManager& sound = *stage().sound;
  sound.PlaySFX(Sfx::SFX_BONUS_TORPEDO_DOWN, OffsetOf(isLocal));
  Object& torpedo =
      stage().effects->Create("torpedo_down", position, stage().camera->upright(), BD2Plus_EffectManager::kLongLife);
  torpedo.get<Animator>()->play("falls");
  const auto bang = [&sound, isLocal] { sound.PlaySFX(Sfx::SFX_BONUS_TORPEDO_EXPLOSION, OffsetOf(isLocal)); };
  // The bang waits for the same kFallingTime as the camera's shake in ShootInternal, so changing
  // the constant moves both.
  tween::call(sound, kFallingTime, bang).clock(By::Real);
}

void BD2Plus_TorpedoBonusController::update(Info info, const BlastResultInfo& blast) {
  logStep("update state", info.code);
  if (info.fish) info.fish->Die();
  forts().GetFort(info.playerID).Hide(false);
  // info is a copy here, so the added win gets out only through finish.
  info.win += forts().BonusWin(blast);
  finish(info, blast.m_Bet, 3, 3);
}

void BD2Plus_TorpedoBonusController::close(const Info& info) {
  forts().GetFort(info.playerID).Hide(false);
  if (!isLocal(info.playerID)) return;
  // The routine is stopped before anything is sent; a shot still waiting in it would otherwise
  // send its own blast request later.
  m_step.stop();
  endAiming();
  network().Send_shoot_req(info.code, 0);
  network().Send_blast_req(info.code);
}

}  // namespace BD2Plus
