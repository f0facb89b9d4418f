/*
 * Hands the pick game's clips to the client's shared SoundManager. Play() and PlayMusic() skip a
 * clip that is not set and then leave the volume as it was.
 */
#include "framework/game/jackpot_games/pick/sound_mgr.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(QMR_SoundMgr)

using plexaslib::SoundManager;

constexpr float kPickVolume = 0.8f;

void QMR_SoundMgr::Play(Ref<Sound> clip) {
  if (!clip) return;
  SoundManager::Instance().SetSoundVolume(kPickVolume);
  SoundManager::Instance().PlaySound(clip);
}

void QMR_SoundMgr::PlayMusic(Ref<Sound> clip) {
  if (!clip) return;
  SoundManager::Instance().SetMusicVolume(kPickVolume);
  SoundManager::Instance().PlayMusic(clip);
}

void QMR_SoundMgr::PlaySoundByOrder(int32_t nID, Ref<Sound> clip, float volume_offset) {
  // The channel is stopped whatever the clip is; the shared volume is not set here.
  SoundManager::Instance().StopSoundbyOrder(nID);
  SoundManager::Instance().PlaySoundByOrder(nID, clip, volume_offset);
}

void QMR_SoundMgr::Stop() {
  SoundManager::Instance().RemoveMusic();
  SoundManager::Instance().StopSound(false);
}
