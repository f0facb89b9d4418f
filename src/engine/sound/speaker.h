#pragma once

#include <memory>

#include "engine/sound/sound.h"

namespace eng {

// The audio device: mixes any number of sounds, each with its own volume and pitch. Opened when the first sound plays.
// Decoding takes its time on another thread; a sound begins to be heard when it is ready.
class Speaker {
 public:
  static Speaker* it();  // none: there is no device, or it is SDL's dummy

  struct Channel;
  std::shared_ptr<Channel> play(Sound&, bool loop);
  void set(Channel&, float volume, float pitch, bool loop, bool paused);
  void seek(Channel&, double secs);
  void stop(Channel&);
  void rest(bool);  // the whole device

 private:
  Speaker() = default;
};

}  // namespace eng
