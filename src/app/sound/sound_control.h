#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

// The sound manager's numbered channels, for sounds that are stopped, paused or made louder one by one. Eight are
// always there; more come while all are busy. A channel's number stands for what plays on it until that ends.
class SoundControl : public Component {
 public:
  static constexpr int32_t m_PresetAudioSource = 8;

  int32_t PlaySound(Ref<Sound> clip, float volume_offset, bool bLoop);  // on a free channel, whose number comes back
  int32_t PlaySound(int32_t nID, Ref<Sound> clip, float volume_offset, bool bLoop);  // -1: there is no such channel
  void Stop(int32_t nID);
  void StopAllSound();
  void SetPause(bool bPause, int32_t nID = -1);  // -1: all that play, or all that were paused
  void SetSoundVolume(float);                    // also of what plays
  void SetSoundVolumeByOrder(int32_t nID, float);
  float GetSoundVolumeByOrder(int32_t nID) const;
  bool GetSoundIsPlayingByOrder(int32_t nID) const;
  void SetSoundMute(bool);

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  struct Channel {
    Ref<SoundSource> source;
    bool isPaused = false;
    bool isIdle() const { return !isPaused && !source->playing(); }
  };
  int32_t Create();
  int32_t play(int32_t nID, const Ref<Sound>&, float volume_offset, bool bLoop);
  bool has(int32_t nID) const { return nID >= 0 && size_t(nID) < m_channels.size(); }
  void removeLast();

  std::vector<Channel> m_channels;
  float m_fSoundVolume = 0.5f;
  bool m_isMute = false;
};
