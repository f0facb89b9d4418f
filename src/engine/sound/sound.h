#pragma once

#include <memory>

#include "engine/assets/asset.h"
#include "engine/core/object.h"

namespace eng {

struct Samples;

// An .ogg (Vorbis) or .wav file. Its length is read without playing it and is never 0: sequences wait for it.
struct Sound : Asset {
  float length = 0.5f;               // seconds
  std::string bytes;                 // the file; none: silence
  std::shared_ptr<Samples> samples;  // the speaker's, once it was heard
};

// Plays sounds: one that it holds and can steer, and any number of short ones beside it. Without an audio device all is
// silent and lasts as long as it would. The held sound stops when the source is disabled, hidden or destroyed; the
// others run out by themselves.
struct SoundSource : Component {
  Ref<Sound> sound;
  float volume = 1, pitch = 1;  // like mute they count at once, also for what plays; pitch 2: twice as fast
  bool loop = false, mute = false;

  void play();                                  // from the start
  void playOnce(Ref<Sound>, float volume = 1);  // beside all else
  void stop();                                  // all of them
  void pause(bool);
  bool playing() const;  // any of them, and not paused
  float time() const;    // of the held one, in seconds; 0 when it does not play
  void seek(float secs);

  FIELDS(sound, volume, pitch, loop, mute)
  METHODS(play, stop)

 protected:
  void onDisable() override;

 private:
  friend struct Voices;
  bool m_paused = false;
};

}  // namespace eng
