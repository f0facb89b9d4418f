#pragma once

#include <deque>
#include <map>

#include "engine/sound/sound.h"
#include "platform_slots/core/subscriptions.h"

namespace QEB_GAME_EX {

// Every sound of a slot, by key. A key is looked for in the common table, then in the game's; the game's table may also
// be a plain list of sounds that are called like their keys. An unknown key plays nothing.
class SlotAudioManager : public Component {
 public:
  using Source = Ref<SoundSource>;
  struct Clip {
    std::string key;
    Ref<Sound> sound;
    FIELDS(key, sound)
  };
  static inline Ref<SlotAudioManager> Instance;

  void Init();
  // A pooled one returns nothing: its source serves another sound afterwards. All others of one key share a source.
  Source Play(std::string_view key, bool isLoop, float volume, Callback<void()> ended, bool usePool);
  Source PlayOnce(std::string_view key, Callback<void()> ended = {}, bool usePool = true) {
    return Play(key, false, 1, std::move(ended), usePool);
  }
  Source PlayLoop(std::string_view key) { return Play(key, true, 1, {}, true); }
  void Stop(Source);
  void StopAllPlayingAudio();
  // From the lower of `from` and its own volume, at a rate that takes `secs` from 0 to 1.
  void VolumeMoveTowards(Source, float from, float to, float secs, Callback<void()> done = {});
  void SetMute(bool);
  void SetVolume(float);
  void LoudnessInit();  // the master volume of this scene in the table "SlotAudioVolumeData"
  void SetDataVolume(float);
  float CurVolume() const { return m_fVolume; }
  Ref<Sound> GetDictionaryAudio(std::string_view key) const;

  std::vector<Clip> m_CommonAudioDic, m_CustomerAudioDic;
  std::vector<Ref<Sound>> m_NamedAudio;
  FIELDS(m_CommonAudioDic, m_CustomerAudioDic, m_NamedAudio)
  METHODS(LoudnessInit, StopAllPlayingAudio)

 private:
  struct AudioExData {
    Source source;
    bool usePool = true;
    float audioVolumn = 1;  // its share of the master volume
    Run m_AutoRecoverCoroutine{}, m_VolumeMoveCoroutine{};
  };
  Source sourceFor(std::string_view key, bool usePool);
  AudioExData* playing(const Source&);
  Routine recoverAtEnd(Source, Callback<void()> ended);
  Routine moveVolume(Source, float to, float secs, Callback<void()> done);

  bool m_bIsMute = false;
  float m_fVolume = 1;
  std::deque<Source> m_AudioSourceQue;
  std::map<std::string, Source, std::less<>> m_AudioSourceNonPoolDic;
  std::map<SoundSource*, AudioExData> m_PlayingAudioSourceExDataDic;
  Subscriptions m_heard;
};

// The same for whoever may be without a manager.
namespace audio {
using Source = SlotAudioManager::Source;
void once(std::string_view key);
Source held(std::string_view key, Callback<void()> ended = {});  // once, on a source that can be stopped
Source loop(std::string_view key);
void stop(Source&);  // and forgets it
void fade(const Source&, float to, float secs);
}  // namespace audio

// Plays its key when it is enabled.
class PlaySlotAudioCtrl : public Component {
 public:
  std::string m_PlayAudioKey;
  bool m_IsPlayOnEnable = true;
  float m_PlayDelayTime = 0;
  virtual void PlayAudio() { audio::once(m_PlayAudioKey); }
  FIELDS(m_PlayAudioKey, m_IsPlayOnEnable, m_PlayDelayTime)
  METHODS(PlayAudio)

 protected:
  void onEnable() override;
  void onDisable() override { cancelInvokes(); }
};

class PlaySlotLoopAudioCtrl : public PlaySlotAudioCtrl {  // for as long as it is enabled
 public:
  void PlayAudio() override { m_Audio = audio::loop(m_PlayAudioKey); }
  void StopAudio() { cancelInvokes(), audio::stop(m_Audio); }
  METHODS(PlayAudio, StopAudio)

 protected:
  void onDisable() override { StopAudio(); }

 private:
  audio::Source m_Audio;
};

class AnimatorPlaySlotAudioCtrl : public Component {  // for the events of animations
 public:
  void PlayAudio(std::string key) { audio::once(key); }
  void PlayLoopAudio(std::string key) { StopLoopAudio(), m_LoopAudioSource = audio::loop(key); }
  void StopLoopAudio() { audio::stop(m_LoopAudioSource); }
  METHODS(PlayAudio, PlayLoopAudio, StopLoopAudio)

 private:
  audio::Source m_LoopAudioSource;
};

}  // namespace QEB_GAME_EX
