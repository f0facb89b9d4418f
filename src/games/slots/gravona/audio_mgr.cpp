#include "games/slots/gravona/audio_mgr.h"
#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(GV_AudioMgr)

static plexaslib::SoundManager& sounds() { return plexaslib::SoundManager::Instance(); }

void GV_AudioMgr::onStart() { setEnabled(false); }

void GV_AudioMgr::onDestroy() {
  StopMusic();
  StopSound(false);
}

void GV_AudioMgr::Play(SoundIndex clip, bool isBGM, float volume) {
  if (isBGM) {
    sounds().SetMusicVolume(volume);
    sounds().PlayMusic(m_vecSound.at(size_t(clip)));
  } else {
    sounds().SetSoundVolume(volume);
    sounds().PlaySound(m_vecSound.at(size_t(clip)));
  }
}

void GV_AudioMgr::PlaySoundByOrder(SoundIndex clip, float volume_offset, bool bLoop) {
  sounds().PlaySoundByOrder(m_vecSound.at(size_t(clip)), volume_offset, bLoop);
}

void GV_AudioMgr::PlaySoundByOrder(int32_t nID, SoundIndex clip, float volume_offset, bool bLoop) {
  sounds().PlaySoundByOrder(nID, m_vecSound.at(size_t(clip)), volume_offset, bLoop);
}

void GV_AudioMgr::StopSoundbyOrder(int32_t nID) { sounds().StopSoundbyOrder(nID); }
void GV_AudioMgr::StopMusic() { sounds().RemoveMusic(); }
void GV_AudioMgr::StopSound(bool stopChannelSound) { sounds().StopSound(stopChannelSound); }
void GV_AudioMgr::SetMusicVolume(float vol) { sounds().SetMusicVolume(vol); }
float GV_AudioMgr::GetMusicVolume() const { return sounds().GetMusicVolume(); }
bool GV_AudioMgr::GetMusicIsPlaying() const { return sounds().GetMusicIsPlaying(); }

void GV_AudioMgr::PlayMusicFadeOut(float fFadeOutTime) {
  m_fOriVolume = GetMusicVolume();
  if (m_fOriVolume <= 0) return;
  m_fFadeOutTimeNow = 0;
  m_fFadeOutTimeTarget = fFadeOutTime;
  m_bFadeOut = true;
  setEnabled(true);
}

void GV_AudioMgr::PlayMusicFadeIn(SoundIndex clip, float fFadeInTime, float TargetVolume) {
  Play(clip, true, 0);
  SetMusicFadeIn(fFadeInTime, TargetVolume);
}

void GV_AudioMgr::SetMusicFadeIn(float fFadeInTime, float TargetVolume) {
  m_fFadeInTimeNow = 0;
  m_fFadeInTimeTarget = fFadeInTime;
  m_fFadeInVolumeTarget = TargetVolume;
  m_bFadeIn = true;
  setEnabled(true);
}

void GV_AudioMgr::onUpdate() {
  if (m_bFadeOut) {
    m_fFadeOutTimeNow += Clock::dt();
    m_bFadeOut = m_fFadeOutTimeNow < m_fFadeOutTimeTarget;
    SetMusicVolume(m_bFadeOut ? m_fOriVolume * (1 - m_fFadeOutTimeNow / m_fFadeOutTimeTarget) : 0);
  } else if (m_bFadeIn) {
    m_fFadeInTimeNow += Clock::dt();
    m_bFadeIn = m_fFadeInTimeNow < m_fFadeInTimeTarget;
    SetMusicVolume(m_bFadeIn ? m_fFadeInVolumeTarget * m_fFadeInTimeNow / m_fFadeInTimeTarget : m_fFadeInVolumeTarget);
  }
  if (!m_bFadeOut && !m_bFadeIn) setEnabled(false);
}
