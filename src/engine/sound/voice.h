#pragma once

#include <vector>

#include "engine/sound/sound.h"
#include "engine/sound/speaker.h"

namespace eng {

// What plays, with its own clock: it counts the client's real time, which tests simulate, whether it is heard or not.
struct Voice {
  Ref<SoundSource> source;  // none: it was destroyed, and a short sound runs out
  Ref<Sound> sound;
  float length = 0, volume = 1, pitch = 1;
  double time = 0;
  bool held = false, over = false;  // held: the source's own sound
  bool isEcho = false;              // of an equal one that began in this frame: it isn't heard
  int64_t number = 0;               // of all that were played
  std::shared_ptr<Speaker::Channel> heard;

  float loudness() const { return !source ? volume : source->mute ? 0 : source->volume * volume; }
};

// For tests that listen: once a frame, with all that plays and what was cut off (`over`) since the last one.
inline Callback<void(const std::vector<Voice>&)> listener;

}  // namespace eng
