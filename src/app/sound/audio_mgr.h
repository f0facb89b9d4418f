#pragma once

#include <map>

#include "engine/engine.h"
#include "engine/sound/sound.h"

// Three channels for the clips of the resource list "Audio", by name, apart from the sound manager and its volumes.
// Nothing new should use it: plexaslib::SoundManager does all of this and keeps to what the player has set.
class AudioMgr : public Component {
 public:
  enum eAudioType : int32_t { eAT_Sound, eAT_BGSource, eAT_Special };
  static AudioMgr& Instance();

  void SetMusicPlay(const std::string& name, float startTime, bool loop);  // once its list is loaded
  void SetMusicPlay(eAudioType, Ref<Sound> clip, bool loop, float startTime);
  float GetNowPlayTime(eAudioType type) const { return m_channels[type]->time(); }
  void StopMusic(eAudioType type) { m_channels[type]->stop(); }
  void PauseMusic(eAudioType type, bool pause) { m_channels[type]->pause(pause); }
  void PlayOneShot(const std::string& name, eAudioType channel = eAT_Sound);
  void SetMuteSound(bool);
  void SetMuteMusic(bool isMute) { m_channels[eAT_BGSource]->mute = isMute; }

 protected:
  void onCreate() override;

 private:
  Routine waitMusicPlay(std::string name, float startTime, bool loop);
  Ref<Sound> clipOf(const std::string& name);

  std::array<Ref<SoundSource>, 3> m_channels;  // by eAudioType
  std::map<std::string, Ref<Sound>> audioList;
};
