#pragma once

#include <map>

#include "engine/sound/sound.h"
#include "framework/kit/anim/tween_line.h"

namespace kit {

// One sound at a time, as loud as the player has set effects, or music.
class SingleSoundPlayer : public Component {
 public:
  void Play(Ref<Sound> clip, bool beLoop);
  void Stop() { m_src->stop(); }
  FIELDS(m_beSound)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  bool m_beSound = true;
  Ref<SoundSource> m_src;
};

// A game's source of effects and its source of music, kept at the player's volumes and mutes, and what SoundPlayer
// remembers for that game. App has one.
class GameCustomSoundPlayer : public Component {
 public:
  float reqMusicVolumn = 0.85f;

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  friend class SoundPlayer;
  struct Repeat {
    float scale = -1;
    int32_t loopCounts = 0;
    PSJob job;
  };
  Ref<SoundSource> m_sound, m_music;
  TweenLine m_fadeOutTw;
  std::map<const Sound*, Repeat> m_loopSoundMap;
  std::map<const Sound*, float> m_continuePlayMap;  // seconds until it may be heard again
};

// How a game on the kit plays effects and music. A volume below 0 is the usual one: full for effects, the game's own
// for music. Music always begins anew. A new fade or new music ends the fade under way, which then calls nobody.
class SoundPlayer {
 public:
  static void Play(Ref<Sound> clip, bool isBGM = false, float scaleVol = -1);
  static void DelayPlay(int32_t delayTime, Ref<Sound> clip, bool isBGM = false, float scaleVol = 1);
  static void PlayContinue(Ref<Sound> clip, float scale = -1, float specifyGapTime = -1);  // unless it still sounds
  static void AddLoop(Ref<Sound> clip, float scale = -1, int32_t loopCounts = INT32_MAX);
  static void RemoveLoop(Ref<Sound> clip, bool beCallStop = true);  // beCallStop: all effects fall silent

  static void MusicFadeOut(float duration, Callback<void()> finishCb = {});  // without music it calls at once
  static void MusicFadeIn(Ref<Sound> clip, float volumn = -1, float fadeInTime = 0.8f, Callback<void()> finishCb = {});
  static void TweenVolume(float destVolume, float duration, Callback<void()> finishCb = {});
  static void StopSound();
  static void StopMusic();

  static void Update();  // App's, once a frame
  static Ref<SoundSource> musicSrc();
  static Ref<SoundSource> soundSrc();

 private:
  friend class GameCustomSoundPlayer;
  static void fade(float from, float to, float duration, Callback<void()> finishCb);
  static Routine repeat(Ref<Sound> clip);
  static inline Ref<GameCustomSoundPlayer> s_player;
};

}  // namespace kit
