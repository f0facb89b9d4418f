#pragma once

#include "engine/draw/widget.h"

namespace eng {

// Sparks, coins, smoke: many small copies of one picture that fly, fall and fade. Looks only, no events: whoever waits
// for them counts `duration`. The calls count for the Particles below this object too.
struct Particles : Widget {
  Ref<Picture> picture;              // none: a soft spark
  std::vector<Ref<Picture>> frames;  // instead: each runs through these, from one of its own, as coins that spin
  float frameRate = 24;              // 0: each keeps its frame, as confetti
  float duration = 0.5f, life = 0.5f;
  float size = 32, rate = 20;  // rate: new ones a second
  int burst = 0;               // so many at once when it begins, and with each loop
  float speed = 100;           // units a second, upwards
  float spread = 360;          // degrees around that direction
  float gravity = 0;           // units a second, each second, downwards
  float drag = 0;              // how soon they lose their speed: 3 is a puff, 0 never
  float spin = 172;            // degrees a second at most; 0: they stay upright
  float endSize = 0.6f;        // a share of their size, and a colour that multiplies, at the end of their life
  Color endColor;
  bool loops = false, atOnce = true;  // atOnce: plays as soon as it is enabled
  bool inWorld = false;               // they stay behind when their source moves: a trail
  bool emits = true;                  // false: no new ones come, and all else goes on

  void play();                    // from the start
  void stop(bool clear = false);  // clear: what flies vanishes too
  void step(float dt);            // ahead by so much
  bool playing() const;           // something flies or is still to come
  void emit(int count);           // so many more of its own, now, playing or not

  void draw(Canvas&) override;
  FIELDS_ON(Widget, picture, frames, frameRate, duration, life, size, rate, burst, speed, spread, gravity, drag, spin,
            endSize, endColor, loops, atOnce, inWorld, emits)
  METHODS(play)

 protected:
  void onEnable() override;
  void onDisable() override;

 private:
  struct Speck {
    Vec2 at, speed;
    float age, life, size, angle, spin, phase;
  };
  friend void stepParticles(float dt);
  void add(int count, Vec2 way);  // spread over the way that the source has just come
  void begin();
  void advance(float dt);
  std::vector<Speck> m_specks;  // the oldest first
  Vec2 m_source;                // in the world, at the last step
  float m_time = 0, m_due = 0, m_nextBurst = 0;
  bool m_running = false, m_placed = false;
};

// Pictures that follow each other.
struct FrameClip : Asset {
  std::vector<Ref<Picture>> pictures;
  float rate = 20;  // a second
  bool loop = false;
  FIELDS(pictures, rate, loop)
};

// Plays a frame clip on the Image beside it, as soon as it is enabled; rests while disabled.
struct FramePlayer : Component {
  Ref<FrameClip> clip;
  int frame = 0;
  float speed = 1;
  Event<> finished;  // the last frame has had its time; a looping clip never finishes

  void play();  // from the first frame
  bool playing() const;
  FIELDS(clip, speed, finished)
  METHODS(play)

 protected:
  void onEnable() override;
  void onDisable() override;

 private:
  friend void stepFramePlayers(float dt);
  void step(float dt);
  void show();
  float m_time = 0;
  bool m_playing = false;
};

}  // namespace eng
