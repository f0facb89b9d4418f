#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

// A game's sounds, played by the application's sound manager. They are asked for by name: of a file in the game's
// folder, or of what the scene lists. A listed name without a sound is silence. Once the game's scene goes, it is
// quiet, and the lobby has its volumes again.
//
//   <GameSoundMgr><m_vecClip name="_noMoreBet" sound="says_no_more_bets" words="id_say_no_more_bets"/></GameSoundMgr>
//   <Slot_SoundMgr m_sFolder="harbour"><m_vecClip name="SE_GULL" files="gull_1|gull_2"/></Slot_SoundMgr>
//
//   sounds.PlayBGM("music");   sounds.Play({"SE_GULL", 1});   sounds.playOn(1, "SE_BET");   sounds.StopSoundByOrder(1);
class GameSoundMgr : public Component {
 public:
  static constexpr int32_t kAnyChannel = -1;  // a free one, whose number comes back
  struct Files {
    std::string name;
    std::vector<std::string> files = {};  // of the folder
    std::vector<Ref<Sound>> sound = {};   // in place of files
    std::string words = {};               // of a spoken line
    FIELDS(name, files, sound, words)
  };
  struct Clip {  // beyond the end of its list it is the last one
    template <std::convertible_to<std::string_view> Name>
    Clip(const Name& n, int i = 0) : name(std::string_view(n)), index(i) {}
    Clip(Ref<Sound> s) : sound(std::move(s)) {}
    std::string name;
    int index = 0;
    Ref<Sound> sound;
  };

  std::string m_sFolder;
  std::vector<Ref<Sound>> m_vecSound;         // known by the names of their files
  std::vector<Files> m_vecClip, ownClips;     // the second: beside those of a template
  bool m_bStopSameClip = false;               // a clip that is played again ends its last sound
  float m_fMusicDip = -1;                     // see Play; below 0 no sound touches the music's volume
  float DEF_BGM_VOLUME = 0.8f;                // for games that lower their music now and then
  Event<std::string> spoken;                  // the words of a clip, as it begins
  void add(const std::vector<Files>& clips);  // before those of their names

  Ref<Sound> sound(const Clip&) const;  // throws for a name that nobody knows
  float lengthOf(const Clip&) const;    // 0: there is none

  // Beside all that plays, until it ends or StopSound comes. A game with m_bOwnChannels, a loop and a volume of its own
  // take a free channel, whose number comes back. With bSetMusicVolume the music is lower by m_fMusicDip than when the
  // game began, and at the clip's end as it was then.
  int32_t Play(const Clip&, float volume_offset = 0, bool bLoop = false, int32_t channel = kAnyChannel,
               bool bSetMusicVolume = true);
  int32_t playOn(int32_t channel, const Clip& clip, float volume_offset = 0, bool bLoop = false) {
    return Play(clip, volume_offset, bLoop, channel);
  }
  void PlayOnce(const Clip&, float volume);  // beside all that plays; from now on it is the volume of all sounds
  void DelayPlay(const Clip&, float delayTime, bool isBGM = false, float volume_offset = 0, bool bLoop = false,
                 int32_t channel = kAnyChannel);
  void StopDelayPlay() { m_delay.stop(); }  // the latest one only
  void StopSoundByOrder(int32_t order);
  void StopSoundByName(const std::string& name);  // its last sound, if that is on a channel still
  bool isSoundPlaying(const std::string& name) const;
  void StopSound() { StopSound(m_bOwnChannels); }  // and the latest one that was delayed
  void StopSound(bool channels);

  // Voices stand in line: setWaitPlayTime(lengthOf("_DragonHas")), and WaitPlay("_Seven") comes after it.
  void setWaitPlayTime(float waitTime);  // the line is busy for so long from now, if it is not for longer
  float WaitPlay(const Clip&);           // when the line is free; the seconds until then

  void PlayBGM(const Clip&, float volume = -1);  // music that already is on goes on; below 0 as loud as before
  void FadeInMusic(const Clip&, float secs);
  void fadeToMusic(const Clip&, float outSecs, float inSecs);
  void FadeOut(float secs);
  void PauseBGM();  // the channels, too
  void ResumeBGM();
  void StopMusic();
  bool isBGMPlaying() const;
  Ref<Sound> music() const;  // none after StopMusic
  bool GetMusicMute() const;
  void SetMusicMute(bool);

  // The music's volume, and fades of it, which stays where they end. The fade-in waits for the fade-out's end.
  float GetMusicVolume() const;
  void SetMusicVolume(float);
  void delaySetVolume(float delayTime, float volume);
  void SetBGMVolOrResume(float multi);  // times the volume that the game began with
  void PlayMusicFadeOut(float secs);
  void PlayMusicFadeIn(const Clip&, float secs, float volume);
  void SetMusicFadeIn(float secs, float volume);
  bool GetFadeOutOver() const { return m_fadeOut.secs == 0; }
  bool GetFadeInOver() const { return m_fadeIn.secs == 0; }

  void play(const std::string& name) { Play(name); }  // for scenes and animations

  FIELDS(m_sFolder, m_vecSound, m_vecClip, ownClips, m_bStopSameClip, m_fMusicDip, DEF_BGM_VOLUME, spoken)
  METHODS(play)

 protected:
  void onCreate() override;
  void onUpdate() override;
  void onDestroy() override;
  virtual const std::vector<Files>& usualClips() const;  // of a family of games: what m_vecClip need not say

  bool m_bOwnChannels = false;
  Ref<Component> m_speaker;  // at the end of the program it may go first

 private:
  struct Fade {
    float from = 0, to = 0, secs = 0, now = 0;  // secs 0: there is none
    float step();
  };
  struct Playing {
    std::string name;
    int32_t channel;
    double endsAt;
  };
  Routine _waitToPlay(Clip, float secs, bool isBGM, float volume_offset, bool bLoop, int32_t channel);
  void restoreMusicVolume();
  void speak(const Ref<Sound>&);

  std::vector<Playing> m_dicSnd;                 // one for each name and channel at most
  float m_fMusicVolume = 0, m_fSoundVolume = 0;  // that the game began with
  float m_fMusicShare = 1;
  double m_dLineFree = 0;    // in real time
  Fade m_fadeOut, m_fadeIn;  // enabled only while one of them runs
  Run m_delay;
};
