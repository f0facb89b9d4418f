#pragma once

#include "games/fish/common/stage/sound_manager.h"

// What covers the whole field for a moment. Each is an Image below the game's camera, and shows while its object is
// active; the camera manager switches them.
namespace fish {

// A red glow that throbs at the edges, with a siren unless it has no sound manager.
class AlarmScreen : public Component {
 public:
  void Alarm(bool isOn);
  FIELDS(lightingColor, m_Sound)

 protected:
  void onUpdate() override;

 private:
  Color lightingColor;
  Ref<BD2Plus_SoundManager> m_Sound;
  float m_time = 0;
};

// Streaks that rush out from one point, and fade.
class BlurScreen : public Component {
 public:
  void Apply(Vec2 center);  // in the world; lost while one runs
  FIELDS(factor, duration)

 private:
  Routine rush();

  float factor = 0.06f, duration = 1.5f;
};

// Frost that grows over the sea, stands and thaws.
class FrozenScreen : public Component {
 public:
  void Frozen(Callback<void()> endCallback);  // a second one begins it anew, and only its end counts

  FIELDS(m_holdTime)

 private:
  Routine freeze(Callback<void()> endCallback);

  float m_holdTime = 1;
};

}  // namespace fish
