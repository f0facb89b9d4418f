/*
 * Brings a game up and takes it down again. startUp saves the lobby's volumes before it sets its
 * own, and onUpdate does nothing until the sheets are ready and the first stage is due.
 * OnExitThemeCB stops what runs and gives the volumes back.
 */
#include "framework/kit/app/app.h"

#include <algorithm>

#include "app/sound/sound_manager.h"
#include "app/sound/sound_player.h"
#include "app/version.h"
#include "engine/scene/scene.h"
#include "framework/game/core/screen_sleep_ctrl.h"
#include "framework/kit/data/tables.h"
#include "framework/kit/sound/sound_player.h"
#include "framework/kit/ui/gauges.h"

namespace kit {

using plexaslib::SoundManager;

Routine App::startUp() {
  co_await frame();
  // The game may have been left during the frame just waited for; then nothing has been taken over
  // yet.
  if (!m_beEnable) co_return;
  const bool forDevelopers = !plexaslib::VersionEx::IS_RELEASE_VERSION;
  GameLog::enableHttpLog(forDevelopers);

  SoundManager& lobby = SoundManager::Instance();
  m_originalGlobalMusicVolumn = lobby.GetMusicVolume();
  m_originalGlobalSoundVolumn = lobby.GetSoundVolume();
  // Set once both volumes are saved, so that restoreVolumes can't write back the initial zeros.
  m_hasVolumes = true;
  lobby.SetMusicVolume(reqMusicVolumn);
  lobby.SetSoundVolume(reqSoundVolumn);
  if (!options.soundsThroughLobby) object().add<GameCustomSoundPlayer>().reqMusicVolumn = reqMusicVolumn;

  if (const auto screen = pX_ScreenSleepCtrl::Instance()) screen->PushScreenLockPrevent();
  if (const auto fps = scene::one<FPSCtl>()) fps->EnableFPS(forDevelopers);
  if (const auto timer = scene::one<Timer>()) timer->Init(forDevelopers);

  for (const auto& sheet : scene::all<SheetComponent>())
    while (!sheet->beInit()) co_await frame();
  m_beInitFinish = true;
  fsm.Start(&begin());
}

void App::onUpdate() {
  // Asked anew before each part, because a stage or a job may end the game in the middle of the
  // frame.
  if (running()) fsm.Update();
  if (running()) stepJobsAndCalls();
  if (running()) SoundPlayer::Update();
}

void App::stopEverything() {
  plexaslib::SoundPlayer::StopAll();
  SoundPlayer::StopMusic();
  SoundPlayer::StopSound();
  PSJob::RemoveAllJob();
  call.RemoveAll();
}

void App::OnExitThemeCB() {
  if (!std::exchange(m_beEnable, false)) return;
  GameLog::Reset();
  stopEverything();
  restoreVolumes();
}

void App::restoreVolumes() {
  // Leaving and destruction both come here; the second call must not overwrite a volume changed in
  // between.
  if (!std::exchange(m_hasVolumes, false)) return;
  SoundManager::Instance().SetSoundVolume(m_originalGlobalSoundVolumn);
  SoundManager::Instance().SetMusicVolume(m_originalGlobalMusicVolumn);
}

}  // namespace kit
