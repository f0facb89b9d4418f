#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

// A game's sounds, played by the application's sound manager, and fades of its music. A game derives its own, with an
// enumeration that names the sounds in the order of m_vecSound:
//
//   audio.Play(GV_AudioMgr::Spin, false, 0.5f);
//   audio.PlaySoundByOrder(GV_AudioMgr::WinChannel, GV_AudioMgr::BigWin, 0);  // stopped by StopSoundbyOrder
//   audio.PlayMusicFadeOut(0.5f);                                             // the fade-in waits for its end
//   audio.PlayMusicFadeIn(GV_AudioMgr::FG_BGM, 0.5f, 0.5f);
class GameAudio : public Component {
 public:
  std::vector<Ref<Sound>> m_vecSound;

  struct Clip {  // a sound, or its place in m_vecSound
    Clip(Ref<Sound> s) : sound(std::move(s)) {}
    template <class E>
      requires std::is_enum_v<E>
    Clip(E e) : index(size_t(e)) {}
    Ref<Sound> sound;
    size_t index = SIZE_MAX;
  };
  void Play(const Clip&, bool isBGM, float volume);  // sets the player's volume of music or sounds, too
  void PlaySoundByOrder(const Clip&, float volume_offset, bool bLoop = false);
  void PlaySoundByOrder(int32_t nID, const Clip&, float volume_offset, bool bLoop = false);
  void StopSoundbyOrder(int32_t nID);
  void StopSound(bool stopChannelSound);
  void StopMusic();
  void SetMusicVolume(float);
  float GetMusicVolume() const;
  bool GetMusicIsPlaying() const;

  void PlayMusicFadeOut(float fFadeOutTime);
  void PlayMusicFadeIn(const Clip&, float fFadeInTime, float TargetVolume);
  void SetMusicFadeIn(float fFadeInTime, float TargetVolume);
  bool GetFadeOutOver() const { return !m_bFadeOut; }
  bool GetFadeInOver() const { return !m_bFadeIn; }

  FIELDS(m_vecSound)

 protected:
  void onStart() override;
  void onUpdate() override;
  void onDestroy() override;

 private:
  Ref<Sound> soundOf(const Clip&) const;
  bool m_bFadeOut = false, m_bFadeIn = false;  // enabled only while one of them runs
  float m_fFadeOutTimeNow = 0, m_fFadeOutTimeTarget = 0, m_fOriVolume = 0;
  float m_fFadeInTimeNow = 0, m_fFadeInTimeTarget = 0, m_fFadeInVolumeTarget = 0;
};
