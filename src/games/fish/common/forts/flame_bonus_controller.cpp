/*
 * Runs a limited spell of free fire for each seat, with its state in _flameInfos. Begin changes
 * the cannon; for the local player a fort timer then leads to BeginFlame, and the menu's clock to
 * OnTimeUp, which stops the fire and waits for the last result. UpdateState adds up the hits until
 * that result reaches finish. finish shows the product and starts the ending, after which restore
 * gives the old cannon back. Other seats use neither timer nor menu.
 */
#include "games/fish/common/forts/flame_bonus_controller.h"

#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(fish::BD2Plus_FlameBonusController)

namespace fish {

// Serials run from 5000 to 9999 and then start over at 5000. They never reach 0, which UpdateState
// takes for the last result.
int32_t BD2Plus_FlameBonusController::GetBulletCode() {
  constexpr int32_t kLastSerial = 9999;
  if (_retBulletCode > kLastSerial) _retBulletCode = INIT_BONUS_ID;
  return _retBulletCode++;
}

void BD2Plus_FlameBonusController::Begin(const BlastResultInfo& blast, FishBase* killed) {
  const BulletParts source = BulletHelper::Decode(blast.m_BulletCode);
  // A source that is a flame itself begins nothing, so one flame can't start another.
  if (killed || source.cannon == m_Type || source.bullet == m_Type) return;
  const int32_t player = source.player;
  // A flame still active at this seat must go first. Its ending would otherwise run on and restore
  // the new one, and its flame cannon would be what cannonAfterwards finds.
  Cleanup(player);
  Fort& fort = forts().GetFort(player);
  _flameInfos[size_t(player)] = {.bet = blast.m_Bet,
                                 .odds = isLocal(player) ? 1 : blast.m_RushOdds,
                                 .prevCannon = cannonAfterwards(fort),
                                 .notification = banner(player, "flame"),
                                 .isActive = true};
  fort.ToggleFlameIcon(true);
  fort.ChangeCannon(m_Type);
  // Replaying a shot queued earlier would change the fort back to the cannon of that shot.
  fort.ClearSyncBullets();
  if (isLocal(player)) createLocal(player, blast.m_RushTime);
  play(Sfx::FLAME_TITLE, player);
  Debug::Log(Debug::LOG_1, "flame ctrl - create {0} bonus: {1}", isLocal(player) ? "local" : "sync",
             blast.m_BulletCode);
}

// If a bonus cannon is up, the first cannon is the one to return to, so the flame never hands back
// another bonus's weapon.
int32_t BD2Plus_FlameBonusController::cannonAfterwards(const Fort& fort) const {
  return forts().weapons().isOrdinary(fort.ActiveCannon()) ? fort.ActiveCannon() : forts().weapons().first;
}

void BD2Plus_FlameBonusController::createLocal(int32_t player, int32_t milliseconds) {
  Fort& fort = forts().GetFort(player);
  lock(player, Fort::LOCK_FLAME);
  stage().ui->ActivePlayerBtns(false);
  // With the default readyTime, 28000 ms are 28 seconds: 8 until the fire begins and 20 on the
  // menu's clock.
  const int32_t seconds = milliseconds / 1000, ready = readyTime(seconds);
  fort.StartTimer(float(ready), {this, [this, player] { BeginFlame(player); }});
  menu().Toggle(true);
  menu().SetWin(0);
  menu().SetInitTime(seconds - ready);
  menu().SetOdds(1);
  menu().PlayAnimation();
  stage().effects->CreateFlameIcon(fort.position());
  _retBulletCode = INIT_BONUS_ID;
}

void BD2Plus_FlameBonusController::BeginFlame(int32_t player) {
  menu().SetWin(0);
  menu().StartFlame({this, [this, player] { OnTimeUp(player); }});
  menu().PlayGoAnim();
  forts().GetFort(player).ToggleFlameShoot(true);
  forts().GetFort(player).Unlock(Fort::LOCK_FLAME);
}

// OnTimeUp, finish and restore all come here, so each step has to bear repeating. The empty timer
// callback calls off a BeginFlame that is still due.
void BD2Plus_FlameBonusController::stopFiring(int32_t player) {
  Fort& fort = forts().GetFort(player);
  fort.StartTimer(0, {});
  fort.ToggleFlameShoot(false);
  fort.Lock(Fort::LOCK_FLAME);
  m_waiting.stop();
}

void BD2Plus_FlameBonusController::OnTimeUp(int32_t player) {
  stopFiring(player);
  // This comes after stopFiring, which stops m_waiting and would end the new wait at once.
  m_waiting = start(giveUpWaiting(player));
}

// Should the last result be lost, the flame ends with what was seen of it.
Routine BD2Plus_FlameBonusController::giveUpWaiting(int32_t player) {
  constexpr float kPatience = 30;
  co_await seconds(kPatience);
  // finish leads to stopFiring, which stops m_waiting. That is this very routine, so the handle is
  // emptied first.
  m_waiting = {};
  finish(player, _flameInfos[size_t(player)].odds, _flameInfos[size_t(player)].totalWin);
}

void BD2Plus_FlameBonusController::UpdateState(const BlastResultInfo& blast) {
  const BulletParts parts = BulletHelper::Decode(blast.m_BulletCode);
  FlameInfo& flame = _flameInfos.at(size_t(parts.player));
  if (!flame.isActive) return Debug::Log("flame ctrl - it's inactive", Debug::ERROR);
  // Any serial above 0 is a single hit, and only the local player's are added up; for another seat
  // the last result is enough.
  if (parts.serial > 0) {
    if (isLocal(parts.player)) collect(flame, blast);
  } else if (!flame.ending.running()) {
    // In the last result m_RushTime holds the base win as money, not a time. A repeated one is
    // ignored while the ending runs.
    finish(parts.player, blast.m_RushOdds, network().inMoney(blast.m_RushTime));
    Debug::Log(Debug::LOG_1, "flame ctrl - finish state: {0}", blast.m_BulletCode);
  }
}

// Uses the bet kept since Begin, so odds of 5 at a bet of 20 add 100. The bonus signs appear at
// the last listed fish that is still spawned.
void BD2Plus_FlameBonusController::collect(FlameInfo& flame, const BlastResultInfo& blast) {
  Vec2 item;
  for (const DieResult& dead : blast.m_DieResultList)
    if (const FishBase* fish = forts().fishes().GetFish(dead.m_FishSID); fish && fish->isSpawned())
      item = fish->position();
  flame.totalWin += blast.Odds() * flame.bet;
  menu().SetWin(flame.totalWin);
  if (blast.m_RushOdds >= 1) {
    stage().awards->CreateFlameOdds(blast.m_RushOdds, item);
    Debug::Log(Debug::LOG_2, "flame ctrl - bonus odds: {0}({1})", blast.m_RushOdds, blast.m_BulletCode);
    flame.odds += blast.m_RushOdds;
  }
  if (blast.m_RushTime >= 1) {
    stage().awards->CreateFlameTime(blast.m_RushTime, item);
    Debug::Log(Debug::LOG_2, "flame ctrl - bonus time: {0}({1})", blast.m_RushTime / 1000, blast.m_BulletCode);
  }
}

void BD2Plus_FlameBonusController::finish(int32_t player, int32_t odds, int32_t baseWin) {
  FlameInfo& flame = _flameInfos[size_t(player)];
  if (isLocal(player)) {
    menu().StopFlame();
    menu().SetOdds(odds);
    menu().SetWin(baseWin);
    stopFiring(player);
    forts().addStatistics(m_Type, flame.bet, 0, flame.totalWin);
  }
  forts().GetFort(player).ClearSyncBullets();
  if (!flame.notification.get()) flame.notification = banner(player, "flame");  // a new level has taken it
  if (rollTime() > 0) flame.notification.SetRollTime(rollTime());
  flame.notification.SetValue(odds * baseWin);
  // isActive stays true until restore; meanwhile the running ending tells UpdateState and Cleanup
  // that the result is in.
  flame.ending = start(EndNotificationInternal(player, odds * baseWin));
}

Routine BD2Plus_FlameBonusController::EndNotificationInternal(int32_t player, int32_t win) {
  constexpr float kStands = 3;
  co_await seconds(win > 0 ? rollTime() + kStands : kStands);
  if (isLocal(player)) settled(win, _flameInfos[size_t(player)].bet);
  restore(player);
  _flameInfos[size_t(player)].notification.End();
}

void BD2Plus_FlameBonusController::restore(int32_t player) {
  FlameInfo& flame = _flameInfos[size_t(player)];
  Fort& fort = forts().GetFort(player);
  flame.isActive = false;
  if (isLocal(player)) {
    stopFiring(player);
    menu().Toggle(false);
    stage().ui->ActivePlayerBtns(true);
  }
  // stopFiring has just set LOCK_FLAME again, so the unlocking has to follow it.
  unlock(player, Fort::LOCK_FLAME);
  fort.ChangeCannon(flame.prevCannon);
  fort.ToggleFlameIcon(false);
}

// A flame goes on in the next level, where the server ends it.
void BD2Plus_FlameBonusController::Cleanup() {}

void BD2Plus_FlameBonusController::Cleanup(int32_t player) {
  FlameInfo& flame = _flameInfos.at(size_t(player));
  if (!flame.isActive) return;
  restore(player);
  if (flame.ending.running())
    flame.notification.End();
  else
    flame.notification.ForceEnd();
  // Stopped last, because the choice above asks whether it runs. Left running, it would restore
  // the seat a second time.
  flame.ending.stop();
}

}  // namespace fish
