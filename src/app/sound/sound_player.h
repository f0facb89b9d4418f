#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

namespace plexaslib {

// Sounds and loops under keys of a game's own, to be stopped or faded by the key, or by the clip. Needs no set-up.
//
//   SoundPlayer::PlaySound(SE_ENGINE, m_engine, 0.8f, true);
//   SoundPlayer::Fadeout(SE_ENGINE, 2);
class SoundPlayer {
 public:
  static constexpr int32_t DEFAULT_KEY = 65531;
  using Source = Ref<SoundSource>;  // one of the scene: its sound, volume and loop are played apart from it

  static void PlaySound(Ref<Sound> clip) { PlaySound(DEFAULT_KEY, clip); }
  static void PlaySound(int32_t key, Ref<Sound> clip, float volume = 1, bool loop = false);
  static void PlaySound(Source source) { PlaySound(DEFAULT_KEY, source); }
  static void PlaySound(int32_t key, Source source);
  static void PlayMusic(Ref<Sound> clip) { PlayMusic(DEFAULT_KEY, clip); }
  static void PlayMusic(int32_t key, Ref<Sound> clip, float volume = 1, bool loop = false, Source source = {});
  static void PlayMusic(Source source) { PlayMusic(DEFAULT_KEY, source); }
  static void PlayMusic(int32_t key, Source source);

  static void Stop(int32_t key);
  static void Stop(Ref<Sound> clip);
  static void Stop(Source source);
  static void StopAll();
  static void Pause(int32_t key);
  static void Fadeout(int32_t key, float seconds);
  static void Fadeout(Ref<Sound> clip, float seconds);
  static void Fadeout(Source source, float seconds);

  static bool isPlaying(Ref<Sound> clip);
  static Source GetAudioSource(Ref<Sound> clip);  // of the first that plays it

  // What the player has chosen; silent while the client is in the background. The sound manager keeps them.
  static inline float globalSoundVolumn = 0.9f, globalMusicVolumn = 0.9f;
  static inline bool globalSoundMute = false, globalMusicMute = false;

  static void Update();  // the sound manager's, once a frame

 private:
  struct Unit;
  static std::vector<Unit> m_unitList;
  static void play(int32_t key, Ref<Sound> clip, float volume, bool loop, bool isMusic, Source source);
  template <class F>
  static void stopIf(F which);
  template <class F>
  static void fadeIf(F which, float seconds);
};

}  // namespace plexaslib
