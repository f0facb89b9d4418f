/*
 * Runs the poison bonus from the catch to the cleanup. create places the fish and, for the local
 * seat, opens the panel and sets up a countdown that begins once the fish waits. A touch or the
 * end of the countdown leads to Shoot, which reports the shot; shots of other seats come in
 * through SyncShoot, and both end in spit. Blast results then move the bonus on through nextStage
 * or finish it through lastStage. m_ownCode links the local player's touch to the bonus state.
 */
#include "games/fish/zanqui/forts/poison_bonus_controller.h"

#include "games/fish/common/stage/debug.h"
#include "games/fish/zanqui/forts/bullets.h"
#include "games/fish/zanqui/sea/poison_fish.h"
#include "games/fish/zanqui/stage/sounds.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_PoisonBonusController)

namespace BD2PlusZQ {

// Gives null for an empty reference, for a fish no longer spawned and for one of another type, so
// callers have a single pointer to test.
static PoisonFish* spitterOf(const Ref<FishBase>& fish) {
  return fish && fish->isSpawned() ? dynamic_cast<PoisonFish*>(fish.get()) : nullptr;
}

BD2Plus_PoisonBonusController::BD2Plus_PoisonBonusController()
    : StagedBonusController({{"poison", "poison ctrl - create a local poison: {0}",
                              "poison ctrl - create a sync poison: {0}", "poison ctrl - cleanup"},
                             POISON_ID,
                             Fort::LOCK_POISON,
                             OwnSfx::SFX_POISON_TITLE,
                             false}) {}

void BD2Plus_PoisonBonusController::create(Info& info, const BlastResultInfo&) {
  PoisonFish& fish = *spitterOf(info.fish);
  const Vec2 place = dynamic_cast<Fort&>(forts().GetFort(info.playerID)).GetPoisonFishPosition();
  info.notification = banner(info.playerID, "poison");
  if (!isLocal(info.playerID)) return fish.StartBonus(place, {&fish, &PoisonFish::EndTutorial});

  PoisonPanel& panel = *m_UISystem->poisonPanel;
  m_ownCode = info.code;
  m_AroundScreen->Apply({0, 1, 0, 0.6f});
  panel._touchCallback = {this, &BD2Plus_PoisonBonusController::Shoot};
  panel._tutorialCallback = {&fish, &PoisonFish::EndTutorial};
  // The countdown waits for the fish, not for create, so the opening takes nothing from the
  // player's ten seconds. The run is kept so that a shot can stop it.
  fish.onWait = {this, [this] { m_countdown = start(countDown()); }};
  fish.StartBonus(place, {&panel, &PoisonPanel::ShowTutorial});
}

Routine BD2Plus_PoisonBonusController::countDown() {
  constexpr float AUTO_FIRE_TIME = 10;
  m_UISystem->playerMenu->ToggleCountdownTimer(true);
  for (float left = AUTO_FIRE_TIME; left > 0; left -= Clock::dt()) {
    // The cast drops the fraction: 10 shows on the first pass only, 9.98 already shows as 9, and
    // the last second shows as 0.
    m_UISystem->playerMenu->SetCountdownTime(int32_t(left));
    co_await frame();
  }
  // Shoot calls endCountdown, which stops m_countdown. Letting go of the handle first keeps this
  // routine from being stopped in the middle of its own call.
  m_countdown = {};
  Shoot({});
}

void BD2Plus_PoisonBonusController::endCountdown() {
  m_countdown.stop();
  m_UISystem->playerMenu->ToggleCountdownTimer(false);
}

void BD2Plus_PoisonBonusController::Shoot(Vec2 point) {
  const Info* info = find(m_ownCode);
  // A touch counts only while the bonus exists and its fish waits; any other is dropped before
  // something is sent or the countdown is stopped.
  if (!info || !spitterOf(info->fish) || !spitterOf(info->fish)->isWaiting()) return;
  endCountdown();
  network().Send_shoot_req(m_ownCode, 0, point);
  forts().OnCreateBullet(m_ownCode);
  spit(*info, point);
}

void BD2Plus_PoisonBonusController::SyncShoot(const SyncBulletData& shot) {
  if (const Info* info = find(shot.bulletCode)) return spit(*info, shot.shootPosition);
  Debug::Log(Debug::ERROR, "poison ctrl - not found the state: {0}", shot.bulletCode);
}

void BD2Plus_PoisonBonusController::spit(const Info& info, Vec2 point) {
  PoisonFish* fish = spitterOf(info.fish);
  if (!fish) return;
  fish->spit(point);
  auto& gob = dynamic_cast<PoisonBullet&>(
      forts().SpawnBullet("poisonBullet", info.code, isLocal(info.playerID), fish->position()));
  gob.destination = point;
  gob.Move();
}

void BD2Plus_PoisonBonusController::nextStage(const Info& info, const BlastResultInfo& blast) {
  logStep("keep the state", blast.m_BulletCode);
  // Shoot finds the bonus through m_ownCode, so the code is renewed at each stage. With one that
  // find no longer knows, touches would be ignored.
  if (isLocal(info.playerID)) m_ownCode = info.code;
  if (PoisonFish* fish = spitterOf(info.fish)) fish->NextAttack();
}

void BD2Plus_PoisonBonusController::lastStage(const Info& info, const BlastResultInfo&) {
  logStep("finish the state", info.code);
  if (PoisonFish* fish = spitterOf(info.fish)) fish->FinishAttack();
  if (isLocal(info.playerID)) start(clearScreen());
}

Routine BD2Plus_PoisonBonusController::clearScreen() {
  m_UISystem->poisonPanel->Close();
  co_await seconds(timeOnShow());
  m_AroundScreen->Hide();
}

void BD2Plus_PoisonBonusController::close(const Info& info) {
  if (!isLocal(info.playerID)) return info.notification.End();
  m_UISystem->poisonPanel->Close();
  // The bonus can close before a shot was made. The countdown would then go on writing to the
  // player's menu.
  endCountdown();
  m_AroundScreen->Hide();
  network().Send_shoot_req(info.code, 0);
  StagedBonusController::close(info);
}

}  // namespace BD2PlusZQ
