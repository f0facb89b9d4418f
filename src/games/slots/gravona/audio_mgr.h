#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

// The slot's sounds in a fixed order, and the fades of its music.
//
//   GV_GlobalRes::Instance()->m_AudioMgr->Play(GV_AudioMgr::Spin, false, 0.5f);
class GV_AudioMgr : public Component {
 public:
  ENUM(SoundIndex, int32_t, MainGame, scatter, JP_GoldG_off, JP_GoldG_on, wild_coin3_bad, wild_coin02, Tree_lvup,
       FreeAlarm, FG_BGM, FG_begining, FG_begining2, Free_click, JP_BGM, JP_choose, JP_broken, Jackpot_bonus, JP_award,
       JP_change, Free_golden, Free_up, scatter_stop, Spin, ReelStop, InfoBtn, WinNor, LineBet, FeatureWild, YouWin,
       BigWin, MegaWin, Win1to3, Win3, Listen)
  std::vector<Ref<Sound>> m_vecSound;  // by SoundIndex
  static constexpr int32_t WinChannel = 6;
  static SoundIndex winSound(int32_t timesBet) { return timesBet >= 3 ? Win3 : timesBet >= 1 ? Win1to3 : WinNor; }

  void Play(SoundIndex clip, bool isBGM, float volume);
  void PlaySoundByOrder(SoundIndex clip, float volume_offset, bool bLoop = false);  // on any free channel
  void PlaySoundByOrder(int32_t nID, SoundIndex clip, float volume_offset, bool bLoop = false);
  void StopSoundbyOrder(int32_t nID);
  void StopMusic();
  void StopSound(bool stopChannelSound);
  void SetMusicVolume(float vol);
  float GetMusicVolume() const;
  bool GetMusicIsPlaying() const;
  void PlayMusicFadeOut(float fFadeOutTime);
  void PlayMusicFadeIn(SoundIndex clip, float fFadeInTime, float TargetVolume);  // after a fade-out that still runs
  void SetMusicFadeIn(float fFadeInTime, float TargetVolume);
  bool GetFadeOutOver() const { return !m_bFadeOut; }
  bool GetFadeInOver() const { return !m_bFadeIn; }

  FIELDS(sized(m_vecSound, 33))

 protected:
  void onStart() override;
  void onUpdate() override;
  void onDestroy() override;

 private:
  bool m_bFadeOut = false, m_bFadeIn = false;
  float m_fFadeOutTimeNow = 0, m_fFadeOutTimeTarget = 0, m_fOriVolume = 0;
  float m_fFadeInTimeNow = 0, m_fFadeInTimeTarget = 0, m_fFadeInVolumeTarget = 0;
};
