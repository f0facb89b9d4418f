#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

namespace betting {

// The sounds of a timed game, played by the application's sound manager: at once, later, or in line behind a spoken
// word. A game names its clips in the scene, or derives its own with a field for each. A missing clip is silence; a
// volume below 0 leaves it as it is.
//
//   Play(_DragonHave);  setWaitPlayTime(_DragonHave->length);  WaitPlay(_Seven);
class RoundSounds : public Component {
 public:
  struct Clip {
    std::string name;
    Ref<Sound> sound;
    std::string words;  // of a spoken line
    FIELDS(name, sound, words)
  };
  std::vector<Clip> m_vecClip;
  std::vector<Clip> ownClips;  // beside those of a template
  float DEF_BGM_VOLUME = 0.8f;
  Event<std::string> spoken;  // the words of a clip, as it begins

  Ref<Sound> clip(std::string_view name) const;  // throws for a name that the scene lacks
  void play(std::string_view name) { Play(clip(name)); }

  void add(const std::vector<Clip>& clips) {
    m_vecClip.insert(m_vecClip.begin(), clips.begin(), clips.end());
  }  // before those of their names

  void Play(Ref<Sound>, bool isBGM = false, float volume = -1);
  void DelayPlay(Ref<Sound>, float delayTime, bool isBGM = false, float volume = -1,
                 Callback<void()> ck = {});       // ck: a second after it began
  void setWaitPlayTime(float waitTime);           // the line is busy for so long from now, if it is not for longer
  float WaitPlay(Ref<Sound>, float volume = -1);  // when the line is free; the seconds until then
  void StopSound();                               // the last one that was delayed, too

  void PlayBGM(Ref<Sound>, bool isImmediatelyMaxLoud);  // and lets it climb to DEF_BGM_VOLUME in steps
  void FadeInBgm(Ref<Sound>, float fFadeTime);
  void FadeOutOldAndFadeInNewBgm(Ref<Sound>, float fFadeOutTime, float fFadeInTime);
  void FadeOutBgm(float fFadeTime);
  void StopMusic();
  void setVolume(float value, bool isBGM);
  void delaySetVolume(float delayTime, float value, bool isBGM);
  FIELDS(m_vecClip, ownClips, DEF_BGM_VOLUME, spoken)

 protected:
  void onCreate() override { add(ownClips); }
  void onUpdate() override;

 private:
  Routine playLater(Ref<Sound>, float delayTime, bool isBGM, float volume, Callback<void()> ck);

  Run m_delay;
  double m_lineFree = 0;  // in real time
  bool _bGetBGMLouder = false;
  int _iBGMSetCount = 0;
};

}  // namespace betting
