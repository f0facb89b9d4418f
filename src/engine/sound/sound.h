#pragma once

#include "engine/assets/asset.h"
#include "engine/core/object.h"

namespace eng {

struct Sound : Asset {
  float length = 0.5f;
};  // never none and never 0: sequences wait for it
struct SoundSource : Component {
  Ref<Sound> sound;
  float volume = 1, pitch = 1;
  bool loop = false, mute = false;
  void play();
  void playOnce(Ref<Sound>, float volume = 1);
  void stop();
  void pause(bool);
  bool playing() const;
  float time() const;  // play: from the start
  FIELDS(sound, volume, pitch, loop, mute) METHODS(play, stop)
};

}  // namespace eng
