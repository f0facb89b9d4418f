#pragma once

#include "engine/assets/asset.h"
#include "engine/core/object.h"

namespace eng {

// An OGG or WAV file. Its length is read without playing it and is never 0: sequences wait for it.
struct Sound : Asset {
  float length = 0.5f;  // seconds
  std::string bytes;    // the file; none: silence
};

// Plays sounds: one that it holds and can steer, and any number of short ones on top. Without an audio device all is
// silent and lasts as long as it would. Sound goes on while its component is disabled or hidden, and ends with it.
struct SoundSource : Component {
  Ref<Sound> sound;
  float volume = 1, pitch = 1;  // both count at once, also for what plays
  bool loop = false, mute = false;

  void play();                                  // from the start
  void playOnce(Ref<Sound>, float volume = 1);  // beside all else; stop() ends it too
  void stop();
  void pause(bool);
  bool playing() const;  // `sound`, or one of playOnce; not while paused
  float time() const;    // of `sound`, in seconds

 FIELDS(sound, volume, pitch, loop, mute)
 METHODS(play, stop)

     protected : void onDestroy() override;
};

}  // namespace eng
