#pragma once

#include "engine/sound/sound.h"
#include "framework/game/core/singleton.h"

// The sounds of a win show, played by the application's sound manager, and fades of the music around it. It is enabled
// only while a fade runs; a fade-in waits for the fade-out before it.
class RewardAudio : public Component {
 public:
  std::vector<Ref<Sound>> m_vecSound;

  void Play(Ref<Sound> clip, bool isBGM, float volume);  // sets the player's volume of music or sounds, too
  void PlaySoundByOrder(Ref<Sound>, float volume_offset, bool bLoop);
  void PlaySoundByOrder(int32_t nID, Ref<Sound>, float volume_offset, bool bLoop);
  void StopSoundbyOrder(int32_t nID);
  void StopSound(bool stopChannelSound);
  void StopMusic();
  void SetMusicVolume(float);
  float GetMusicVolume() const;
  bool GetMusicIsPlaying() const;

  void PlayMusicFadeOut(float fFadeOutTime);
  void PlayMusicFadeIn(Ref<Sound> clip, float fFadeInTime, float TargetVolume);
  void SetMusicFadeIn(float fFadeInTime, float TargetVolume);
  bool GetFadeOutOver() const { return !m_bFadeOut; }
  bool GetFadeInOver() const { return !m_bFadeIn; }

  FIELDS(m_vecSound)

 protected:
  void onStart() override;
  void onUpdate() override;
  void onDestroy() override;

 private:
  bool m_bFadeOut = false, m_bFadeIn = false;
  float m_fFadeOutTimeNow = 0, m_fFadeOutTimeTarget = 0, m_fOriVolume = 0;
  float m_fFadeInTimeNow = 0, m_fFadeInTimeTarget = 0, m_fFadeInVolumeTarget = 0;
};

// Of the show that climbs from level to level.
class Common_SlotRewardAudio : public RewardAudio {
 public:
  ENUM(SoundIndex, int32_t, m_youwin, m_bigwin, m_megawin, m_superwin, m_BigWinUp, m_MegaWinUp, m_SuperWinUp)
};

// Of the newer show. Its animation asks for sounds by index; StopMusic is a command there, and the clip at its place is
// the sound of a normal win.
class Common_SlotRewardAudio_V2 : public RewardAudio {
 public:
  ENUM(SoundIndex, int32_t, YouWin_Appear, YouWin, BigWin_Appear, BigWin, MegaWin_Appear, MegaWin, SuperWin_Appear,
       SuperWin, WinLeave, Coin, StopMusic, Normal_Win_HQ_Bingo_Loop)
  static Common_SlotRewardAudio_V2& Instance() {
    return pX_TheOne(s_instance, "[Singleton] Common_SlotRewardAudio_V2");
  }

 private:
  static inline Ref<Common_SlotRewardAudio_V2> s_instance;
};
