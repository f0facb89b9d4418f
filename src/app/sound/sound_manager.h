#pragma once

#include <map>

#include "app/sound/sound_control.h"

namespace plexaslib {

// The client's music and sounds, with the player's volumes and mutes, for the whole run. It is there from its first use
// on, also in a game that runs on its own, and needs neither a listener nor sources of the scene. A missing clip is
// silence, so callers check nothing.
//
//   using plexaslib::SoundManager;
//   SoundManager::Instance().PlayMusic(m_BGM);                             // until other music comes
//   SoundManager::Instance().PlaySound(m_click);                           // beside all that plays
//   m_roll = SoundManager::Instance().PlaySoundByOrder(m_rollLoop, 0, true);  // on a channel, to be stopped later
//   SoundManager::Instance().StopSoundbyOrder(m_roll);
class SoundManager : public Component {
 public:
  static SoundManager& Instance();

  void PlaySound(Ref<Sound>);
  void StopSound(bool stopChannelSound = false);

  void PlayMusic(Ref<Sound>);  // loops; music that already is on goes on
  void RemoveMusic();
  void FadeOutMusic(float seconds);  // and removes it
  void FadeInMusic(Ref<Sound>, float seconds);
  void PlayFadeMusic(Ref<Sound>, float fadeOutSeconds, float fadeInSeconds);  // the old one out, then this one in
  void ResetFadeTime();                                                       // ends a fade-out, at full volume
  void SetWeak(bool);   // soft, while something else is to be heard
  void SetPause(bool);  // the channels, too
  void SetMusicPitch(float);
  bool GetMusicIsPlaying() const;
  Ref<Sound> GetMusic() const;  // none after RemoveMusic

  // Volumes are held within 0 and 1.
  void SetSoundVolume(float);
  float GetSoundVolume() const { return m_fSoundVolume; }
  void SetMusicVolume(float);
  float GetMusicVolume() const { return m_fMusicVolume; }
  void SetSoundMute(bool);
  bool GetSoundIsMute() const { return m_bSoundIsMute; }
  void SetMusicMute(bool);
  bool GetMusicIsMute() const { return m_bMusicIsMute; }
  void UpdateOptionSetting();  // keeps both mutes for the next start; volumes are the games' own, who fade them

  // On a numbered channel. The offset is added to the sound volume; what comes out is never below 0.1.
  int32_t PlaySoundByOrder(Ref<Sound>, float volume_offset = 0, bool bLoop = false);
  int32_t PlaySoundByOrder(int32_t nID, Ref<Sound>, float volume_offset = 0, bool bLoop = false);
  void StopSoundbyOrder(int32_t nID);
  void SetSoundVolumeByOrder(int32_t nID, float);
  float GetSoundVolumeByOrder(int32_t nID) const;
  bool GetSoundIsPlayingByOrder(int32_t nID) const;

  // Sounds that all know by a key; those of PX_ResourceLoad are there from the start. False: there is no such sound
  // among the common assets, or the key is taken.
  bool AddSoundToDic(const std::string& key, std::string_view name);
  Ref<Sound> GetSoundFromDic(std::string_view key) const;
  void playSoundFromDic(std::string_view key) { PlaySoundByOrder(GetSoundFromDic(key)); }
  void RemoveSoundFromDic(std::string_view key);

  SoundControl& Channels() { return *m_SoundControl; }

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void onFocus(bool isInFront);
  void applyMutes();
  void stepFades();
  float quietStart() const;

  static inline Ref<SoundManager> m_Instance;
  std::map<std::string, Ref<Sound>, std::less<>> m_dicSounds;
  Ref<SoundSource> m_SoundAudioSource, m_MusicAudioSource;
  Ref<SoundControl> m_SoundControl;
  float m_fSoundVolume = 0.5f, m_fMusicVolume = 0.5f;
  bool m_bSoundIsMute = false, m_bMusicIsMute = false, m_isInFront = true;
  bool m_bPause = false;  // by SetPause

  // A fade-out comes before the fade-in that waits for it. A length of 0: there is none.
  float m_fFadeOutTime = 0, m_fFadeOutCountTime = 0, m_fFadeInTime = 0, m_fFadeInCountTime = 0;
  float m_OldMusicVolume = 0;  // where a fade-out starts
  Ref<Sound> WantPlayAudio;    // after the fade-out; none: silence
};

}  // namespace plexaslib

// Beside a button by which the player mutes the client: its click calls this, too, so that the choice lasts.
class SoundOptions : public Component {
 public:
  void UpdateOptionSetting() { plexaslib::SoundManager::Instance().UpdateOptionSetting(); }
  METHODS(UpdateOptionSetting)
};
