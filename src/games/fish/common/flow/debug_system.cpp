/*
 * Fills a developer's overlay and decides when it opens. SystemWatcher subscribes to the game's
 * systems once, at its start, and from then on writes what they report to its labels; it also
 * spawns a FishWatcher for each fish that appears while it is active. A logged failure reaches it
 * through hear and stops the game. DebugSystem toggles the overlay object, from the cheat panel or
 * by a sequence of keys.
 */
#include "games/fish/common/flow/debug_system.h"

#include <algorithm>

#include "app/version.h"
#include "framework/game/cheat/cheat_panel.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(fish::FishWatcher)
REGISTER_COMPONENT(fish::SystemWatcher)
REGISTER_COMPONENT(fish::DebugSystem)

namespace fish {

void FishWatcher::onLate() {
  // The label returns itself to the pool once its fish is gone, so nobody else has to keep track
  // of it.
  if (!_fish || !_fish->isSpawned()) return BD2Plus_Pool::Recycle(object());
  object().get<Label>()->text = text::format("{0}/ {1}", {_fish->Info().SID, enumName(_fish->state())});
  object().setPos(vec3(m_Coordinates->WorldToCanvas(_fish->position())));
}

void SystemWatcher::onStart() {
  txtVersion->text = versionTips;
  log::written.add({this, &SystemWatcher::hear});
  const GameSystems& game = m_FSM->systems;
  game.fishes->onFishSpawned.add({this, [this](FishBase& fish) {
    // A fish that spawns while the overlay is hidden gets no label, not even when the overlay is
    // shown later.
    if (object().active()) _pool->Spawn<FishWatcher>("fishWatcher").Watch(fish);
  }});
  game.network->onRated.add({this, [this](int32_t updates) { txtSyncTime->text = text::number(updates, "F"); }});
  game.network->onScripts.add({this, [this](const std::vector<MainScriptInfo>& scripts) {
    txtScript->text = text::format("{0}/ {1}", {scripts[0].m_MainScriptName, scripts[0].m_MainScriptSceneID});
  }});
  game.network->onPlayers.add({this, [this, user = game.user](const std::vector<PlayerInfo>& players) {
    for (const PlayerInfo& player : players)
      if (player.m_PlayerID == user->ID) txtLocalCredit->text = std::to_string(player.m_Credit);
  }});
}

void SystemWatcher::onUpdate() {
  constexpr int FPS_SAMPLES = 30;
  const BD2Plus_FishSystem& fishes = *m_FSM->systems.fishes;
  txtFishCount->text = std::to_string(fishes.FishCount());
  txtScriptTime->text = text::format("{0}, {1}", {int(fishes.clock().local()), int(fishes.clock().server())});
  ShowFPSRange();
  accumulate += Clock::dt();
  if (++frames < FPS_SAMPLES) return;
  // An average over 30 frames: 30 in half a second give 60. Both sums start again from zero.
  ShowFPS(float(std::exchange(frames, 0)) / std::exchange(accumulate, 0));
}

void SystemWatcher::ShowFPS(float fps) {
  txtFPS->text = text::number(fps, "F");
  // From red at 0 to green at 60; 30 gives an even mix of both.
  txtFPS->color = {lerp(1, 0, fps / 60), lerp(0, 1, fps / 60), 0};
}

void SystemWatcher::ShowFPSRange() {
  constexpr int kMost = 99;
  // The floor of a millisecond prevents a division by zero, and the cap keeps the number to two
  // digits. Until the buffer has filled once, its initial zeros make the lowest rate 0.
  fpsBuffer[fpsBufferIndex++ % fpsBuffer.size()] = std::min(int(1 / std::max(Clock::realDt(), 0.001f)), kMost);
  const auto [lowest, highest] = std::ranges::minmax(fpsBuffer);
  txtFPSRange->text = text::format("{0:D2} - {1:D2}", {lowest, highest});
}

void SystemWatcher::hear(log::Level level, std::string_view line) {
  if (level == log::Failure) ShowError(line);
}

void SystemWatcher::ShowError(std::string_view error) {
  m_MainGame->StopGame();
  LogWriter::WriteLog(error);
  tween::killOn(txtVersion);
  tween::color(txtVersion, {1, 0.92f, 0.016f}, 0.5f).loops(-1);
  txtVersion->text = error;
}

static const char* logWords() { return LogWriter::isActive ? "Log file: on" : "Log file: off"; }

void DebugSystem::onStart() {
  const Ref<pX_UICheatPanel> list = pX_UICheatPanel::Instance();
  if (!list || plexaslib::VersionEx::IS_RELEASE_VERSION) return;
  list->AddItem("Overlay", {this, &DebugSystem::toggle});
  m_logItem = list->AddItem(logWords(), {this, &DebugSystem::toggleLogFile});
}

void DebugSystem::toggleLogFile() {
  LogWriter::isActive = !LogWriter::isActive;
  pX_UICheatPanel::Instance()->ChangeItemText(m_logItem, logWords());
}

void DebugSystem::SetDebugKey(int32_t key) {
  constexpr int32_t KEY_ALL = 7;
  constexpr float DEBUG_KEY_TIME = 6;
  if (plexaslib::VersionEx::IS_RELEASE_VERSION) return;
  // Each key is one bit, set in the first round and cleared in the second, in whatever order: 1,
  // 2, 4 lead to 1, 3, 7, and then to 6, 4, 0. Repeating a key within a round changes nothing.
  _debugKey = _debugKeyEnabled ? _debugKey & ~key : _debugKey | key;
  if (!_debugKeyEnabled && _debugKey == KEY_ALL) {
    _debugKeyEnabled = true;
    Debug::Log("Debug System - debug key enabled", Debug::SYSTEM);
    invoke({this, &DebugSystem::lockAgain}, DEBUG_KEY_TIME);
  } else if (_debugKeyEnabled && _debugKey == 0) {
    lockAgain();
    if (Debug::isActive || !m_NeedsDebugMode) toggle();
  }
}

void DebugSystem::lockAgain() {
  // Drops the pending timeout too, which would otherwise cut short a sequence begun after this
  // one.
  cancelInvokes();
  _debugKey = 0;
  _debugKeyEnabled = false;
}

}  // namespace fish
