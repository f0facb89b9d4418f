/*
 * Runs the bonuses that a killed fish carries, from the kill to the end of their banner. Begin
 * stores an entry in m_running under the bonus's code, UpdateState takes it out when a result with
 * that code arrives, and finish shows the win and frees the fort. Entries that get no result are
 * removed by drop, through Cleanup or when the same code begins again. Only the local player's
 * fort is locked and unlocked.
 */
#include "games/fish/common/forts/bonus_controller.h"

#include "games/fish/common/stage/debug.h"

namespace fish {

Banner BonusController::banner(int32_t player, const std::string& kind) const {
  return stage().notifier->CreateBonusNotification(player, kind, isLocal(player));
}

void BonusController::lock(int32_t player, uint32_t fortBit) {
  if (isLocal(player)) forts().lockForBonus(fortBit, m_Type);
}

void BonusController::unlock(int32_t player, uint32_t fortBit) {
  if (isLocal(player)) forts().unlockAfterBonus(fortBit);
}

// --- those that a fish carries

void FishBonusController::logStep(std::string_view what, int32_t code) const {
  Debug::Log(Debug::LOG_1, "{0} ctrl - {1}: {2}", m_manner.words.name, what, code);
}

FishBonusController::Info* FishBonusController::find(int32_t code) {
  const auto found = m_running.find(code);
  return found == m_running.end() ? nullptr : &found->second;
}

int32_t FishBonusController::firstCode(const BlastResultInfo& blast, const FishBase&) const {
  return codeOf(BulletHelper::Decode(blast.m_BulletCode).player, m_manner.INIT_BONUS_ID);
}

void FishBonusController::Begin(const BlastResultInfo& blast, FishBase* killed) {
  if (!killed || !isCarriedBy(killed->Info().Kind)) return;
  const int32_t player = BulletHelper::Decode(blast.m_BulletCode).player;
  const int32_t code = firstCode(blast, *killed);
  // Copied because drop erases the entry that the pointer refers to and goes on using its
  // argument.
  if (const Info* earlier = find(code)) drop(Info(*earlier));  // its result was lost
  Info info{.fish = killed, .code = code, .playerID = player, .bet = blast.m_Bet, .win = killed->blastData().Win()};
  lock(player, m_manner.fortBit);
  // The assignment yields the stored entry, so create is handed the one in m_running and not the
  // local info.
  create(m_running[code] = info, blast);
  if (isLocal(player) || m_manner.isHeardByOthers) play(m_manner.title, player);
  Debug::Log(Debug::LOG_1, isLocal(player) ? m_manner.words.ownStart : m_manner.words.otherStart, code,
             blast.m_BulletCode, enumName(Unmarked(killed->Info().Kind)));
}

void FishBonusController::UpdateState(const BlastResultInfo& blast) {
  // Extracted before update runs, so the entry has one owner: a later Cleanup no longer finds it,
  // and a repeated result is only logged.
  auto entry = m_running.extract(blast.m_BulletCode);
  if (!entry)
    return Debug::Log(Debug::ERROR, "{0} ctrl - not found the state: {1}", m_manner.words.name, blast.m_BulletCode);
  update(std::move(entry.mapped()), blast);
}

void FishBonusController::finish(const Info& info, int32_t betType, float beforeTheWin, float afterIt) {
  if (isLocal(info.playerID)) report(info, betType);
  start(End(info, beforeTheWin, afterIt));
}

// Takes the info by value, since the routine outlives its caller. With 1 and 2 seconds the win
// shows after 1 and the fort is freed after 3; with 0 and 2 no win is set here and the banner ends
// after 2.
Routine FishBonusController::End(Info info, float beforeTheWin, float afterIt) {
  if (beforeTheWin > 0) {
    co_await seconds(beforeTheWin);
    info.notification.SetValue(info.win);
  }
  co_await seconds(afterIt);
  unlock(info.playerID, m_manner.fortBit);
  info.notification.End();
}

// The info must not be a reference into m_running, because the first line erases that entry and
// the rest still reads it.
void FishBonusController::drop(const Info& info) {
  m_running.erase(info.code);
  close(info);
  forts().RemoveSyncBullet(info.code);
  if (info.bullet) BD2Plus_Pool::Recycle(info.bullet->object());
  if (info.fish) info.fish->Release();
  info.notification.ForceEnd();
  unlock(info.playerID, m_manner.fortBit);
}

void FishBonusController::Cleanup() {
  if (m_running.empty()) return;
  // Loops over a copy of the map, as drop erases from the original, which would invalidate the
  // iterator in use.
  for (const auto& [code, info] : std::map(m_running)) drop(info);
  Debug::Log({m_manner.words.cleanup});
}

void FishBonusController::Cleanup(int32_t player) {
  for (const auto& [code, info] : std::map(m_running)) {
    if (info.playerID != player) continue;
    drop(info);
    Debug::Log({text::format("{0} {1} player", {m_manner.words.cleanup, player})});
  }
}

}  // namespace fish
