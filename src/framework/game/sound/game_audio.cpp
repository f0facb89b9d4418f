/*
 * Plays a game's sounds and music through the shared SoundManager, taking clips from the
 * component's own list where it can. Fades run in onUpdate: starting one sets its flag and enables
 * the component, which switches itself off when no fade is left.
 */
#include "framework/game/sound/game_audio.h"

#include "app/sound/sound_manager.h"

static plexaslib::SoundManager& speaker() { return plexaslib::SoundManager::Instance(); }

// A name must be in the list, or this throws. Without a name the index counts, and one past the
// end falls back to the clip's own sound.
Ref<Sound> GameAudio::soundOf(const Clip& clip) const {
  if (clip.name.empty()) return clip.index < m_vecSound.size() ? m_vecSound[clip.index] : clip.sound;
  for (const Ref<Sound>& sound : m_vecSound)
    if (sound->name == clip.name) return sound;
  throw Error("there is no sound " + std::string(clip.name));
}

void GameAudio::Play(const Clip& clip, bool isBGM, float volume) {
  const Ref<Sound> sound = soundOf(clip);
  if (!sound) return;
  if (isBGM) {
    speaker().SetMusicVolume(volume);
    speaker().PlayMusic(sound);
  } else {
    speaker().SetSoundVolume(volume);
    speaker().PlaySound(sound);
  }
}
void GameAudio::PlaySoundByOrder(const Clip& clip, float volume_offset, bool bLoop) {
  speaker().PlaySoundByOrder(soundOf(clip), volume_offset, bLoop);
}
void GameAudio::PlaySoundByOrder(int32_t nID, const Clip& clip, float volume_offset, bool bLoop) {
  speaker().PlaySoundByOrder(nID, soundOf(clip), volume_offset, bLoop);
}
void GameAudio::StopSoundbyOrder(int32_t nID) { speaker().StopSoundbyOrder(nID); }
void GameAudio::StopSound(bool stopChannelSound) { speaker().StopSound(stopChannelSound); }
void GameAudio::StopMusic() { speaker().RemoveMusic(); }
void GameAudio::SetMusicVolume(float volume) { speaker().SetMusicVolume(volume); }
float GameAudio::GetMusicVolume() const { return speaker().GetMusicVolume(); }
bool GameAudio::GetMusicIsPlaying() const { return speaker().GetMusicIsPlaying(); }

void GameAudio::PlayMusicFadeOut(float fFadeOutTime) {
  m_fOriVolume = GetMusicVolume();
  // Silent music has nothing to fade, and the component is not woken for it.
  if (m_fOriVolume == 0) return;
  m_bFadeOut = true;
  m_fFadeOutTimeNow = 0;
  m_fFadeOutTimeTarget = fFadeOutTime;
  setEnabled(true);
}

void GameAudio::PlayMusicFadeIn(const Clip& clip, float fFadeInTime, float TargetVolume) {
  // Silenced first, so that the new music is not heard at the old volume before the fade begins.
  SetMusicVolume(0);
  speaker().PlayMusic(soundOf(clip));
  SetMusicFadeIn(fFadeInTime, TargetVolume);
}

void GameAudio::SetMusicFadeIn(float fFadeInTime, float TargetVolume) {
  m_bFadeIn = true;
  m_fFadeInTimeNow = 0;
  m_fFadeInTimeTarget = fFadeInTime;
  m_fFadeInVolumeTarget = TargetVolume;
  setEnabled(true);
}

// A fade asked for before the start must go on, so the component is not simply switched off.
void GameAudio::onStart() { setEnabled(m_bFadeOut || m_bFadeIn); }

void GameAudio::onUpdate() {
  // A fade-out goes first; a fade-in set meanwhile stands still until it is over.
  if (m_bFadeOut) {
    m_fFadeOutTimeNow += Clock::dt();
    // The flag is settled before the volume, so the last frame gives exactly 0 and a time of 0 is
    // never divided by. From 0.8 over 2 s, 0.5 s gives 0.8 - 0.5 * 0.8 / 2 = 0.6.
    m_bFadeOut = m_fFadeOutTimeNow < m_fFadeOutTimeTarget;
    SetMusicVolume(m_bFadeOut ? m_fOriVolume - m_fFadeOutTimeNow * m_fOriVolume / m_fFadeOutTimeTarget : 0);
  } else if (m_bFadeIn) {
    m_fFadeInTimeNow += Clock::dt();
    m_bFadeIn = m_fFadeInTimeNow < m_fFadeInTimeTarget;
    SetMusicVolume(m_bFadeIn ? m_fFadeInTimeNow * m_fFadeInVolumeTarget / m_fFadeInTimeTarget : m_fFadeInVolumeTarget);
  }
  if (!m_bFadeOut && !m_bFadeIn) setEnabled(false);
}

void GameAudio::onDestroy() {
  StopMusic();
  StopSound(false);
}
