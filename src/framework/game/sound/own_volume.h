#pragma once

#include "app/sound/sound_manager.h"

// The volume that a game asks for, for its music and its sounds. Afterwards the lobby has its own again.
class OwnVolume {
 public:
  explicit OwnVolume(float volume) : m_own(volume) {
    plexaslib::SoundManager& sounds = plexaslib::SoundManager::Instance();
    m_music = sounds.GetMusicVolume();
    m_sound = sounds.GetSoundVolume();
    sounds.SetMusicVolume(volume);
    sounds.SetSoundVolume(volume);
  }
  ~OwnVolume() {
    plexaslib::SoundManager::Instance().SetMusicVolume(m_music);
    plexaslib::SoundManager::Instance().SetSoundVolume(m_sound);
  }
  OwnVolume(const OwnVolume&) = delete;
  OwnVolume& operator=(const OwnVolume&) = delete;

  void keep() {  // in each frame, for a game that lets nobody change it
    plexaslib::SoundManager& sounds = plexaslib::SoundManager::Instance();
    if (sounds.GetMusicVolume() != m_own) sounds.SetMusicVolume(m_own);
    if (sounds.GetSoundVolume() != m_own) sounds.SetSoundVolume(m_own);
  }

 private:
  float m_own, m_music, m_sound;
};
