#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

// A game's sounds, asked for by name and played on the numbered channels of the application's sound manager. A name is
// a file of the game's folder, unless a clip says which files it stands for. The game is silent once its scene goes.
//
//   <GameSoundMgr m_sFolder="harbour"><m_vecClip name="SE_GULL" files="gull_1|gull_2"/><m_vecClip name="SE_BET"
//   files="common/click"/></GameSoundMgr> sounds.PlayBGM("music");   sounds.Play({"SE_GULL", 1});   sounds.PlayOn(1,
//   "SE_BET");   sounds.StopSoundByOrder(1);
class GameSoundMgr : public Component {
 public:
  static constexpr int32_t kAnyChannel = -1;
  struct Files {
    std::string name;
    std::vector<std::string> files;  // none: this game has no such sound
    FIELDS(name, files)
  };
  struct Clip {  // beyond the end of its list it is the last one
    Clip(const char* n, int i = 0) : name(n), index(i) {}
    Clip(std::string n, int i = 0) : name(std::move(n)), index(i) {}
    std::string name;
    int index;
  };

  std::string m_sFolder;
  std::vector<Files> m_vecClip;
  bool m_bStopSameClip = false;  // a clip that is played again ends its last sound
  float m_fMusicDip = 0;         // by which the music is lower while a clip plays with bSetMusicVolume

  Ref<Sound> sound(const Clip&) const;
  float lengthOf(const Clip&) const;  // 0: there is none

  // The channel that plays it. With bSetMusicVolume the music has the volume that the game began with, now and again
  // at the clip's end.
  int32_t Play(const Clip&, float volume_offset = 0, bool bLoop = false, int32_t channel = kAnyChannel,
               bool bSetMusicVolume = true);
  void PlayOn(int32_t channel, const Clip& clip, float volume_offset = 0) { Play(clip, volume_offset, false, channel); }
  void DelayPlay(const Clip&, float delayTime, bool isBGM = false, float volume_offset = 0, bool bLoop = false,
                 int32_t channel = kAnyChannel);
  // When all that was played without a loop has ended; the answer is how long that is.
  float WaitPlay(const Clip&, int32_t channel = kAnyChannel, float volume_offset = 0, bool bLoop = false);
  void StopDelayPlay() { m_delay.stop(); }  // the latest one only
  void StopSoundByOrder(int32_t order);
  void StopSoundByName(const std::string& name);  // its last sound, if that is still on
  bool isSoundPlaying(const std::string& name) const;
  void StopSound();

  void PlayBGM(const Clip&);  // music that already is on goes on
  void FadeInMusic(const Clip&, float secs);
  void FadeOut(float secs);
  void PauseBGM();  // the channels, too
  void ResumeBGM();
  void StopMusic();
  void SetBGMVolOrResume(float multi);  // times the volume that the game began with
  bool isBGMPlaying() const;
  bool GetMusicMute() const;
  void SetMusicMute(bool);

  void play(const std::string& name) { Play(name); }  // for scenes and animations

  FIELDS(m_sFolder, m_vecClip, m_bStopSameClip, m_fMusicDip)
  METHODS(play)

 protected:
  void onCreate() override;
  void onDestroy() override;
  virtual const std::vector<Files>& usualClips() const;  // of a family of games: what m_vecClip need not say

 private:
  Routine _waitToPlay(Clip, float secs, bool isBGM, float volume_offset, bool bLoop, int32_t channel);
  void restoreMusicVolume();

  struct Playing {
    std::string name;
    int32_t channel;
    double endsAt;
  };
  std::vector<Playing> m_dicSnd;  // one for each name and channel at most
  float m_fMusicVolume = 0, m_fMusicShare = 1;
  double m_dQuietAt = 0;  // in real time
  Run m_delay;
};
