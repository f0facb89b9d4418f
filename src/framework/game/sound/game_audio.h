#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

// A game's sounds, played by the application's sound manager, and fades of its music. A game derives its own, and
// asks for the sounds of m_vecSound by their names, or by an enumeration in their order:
//
//   audio.Play("Spin", false, 0.5f);
//   audio.PlaySoundByOrder(kWinChannel, "BigWin", 0);  // stopped by StopSoundbyOrder
//   audio.PlayMusicFadeOut(0.5f);                      // the fade-in waits for its end
//   audio.PlayMusicFadeIn("FG_BGM", 0.5f, 0.5f);
class GameAudio : public Component {
 public:
  std::vector<Ref<Sound>> m_vecSound;

  struct Clip {  // a sound, or its name or place in m_vecSound
    Clip(const char* n) : name(n) {}
    Clip(Ref<Sound> s) : sound(std::move(s)) {}
    template <class E>
      requires std::is_enum_v<E>
    Clip(E e) : index(size_t(e)) {}
    Ref<Sound> sound;
    size_t index = SIZE_MAX;
    std::string_view name;
  };
  Ref<Sound> soundOf(const Clip&) const;             // throws for a name that is not there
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
  bool m_bFadeOut = false, m_bFadeIn = false;  // enabled only while one of them runs
  float m_fFadeOutTimeNow = 0, m_fFadeOutTimeTarget = 0, m_fOriVolume = 0;
  float m_fFadeInTimeNow = 0, m_fFadeInTimeTarget = 0, m_fFadeInVolumeTarget = 0;
};
