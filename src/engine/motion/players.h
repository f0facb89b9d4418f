#pragma once

#include <list>

#include "engine/ui/widget.h"

namespace eng {

// The animations of a jointed figure.
struct Bones : Asset {
  struct Clip {
    std::string name;
    float length = 0.5f;
    bool loop = false;
    std::vector<std::pair<float, std::string>> keys;  // named events by their second
  };
  std::vector<std::string> animations, skins;
  std::vector<Clip> clips;
};

// One animation that a skeleton plays or will play.
struct Track {
  std::string animation;
  float time = 0, length = 0.5f;  // seconds
  bool loop = false;
  Event<> done;  // after every loop
};

// Plays a jointed figure: several animations at once on numbered tracks, of which the higher ones win.
struct Skeleton : Widget {
  Ref<Bones> bones;
  std::string skin, animation;  // what it begins with
  bool loop = true;
  float speed = 1;
  Event<Track&> started, done;     // done: after every loop
  Event<Track&, std::string> key;  // a named event of the animation

  bool ready() const;  // its bones are there
  void reload();       // begins anew with `bones`, `skin` and `animation`
  Track& play(int track, std::string_view, bool loop);
  Track& queue(int track, std::string_view, bool loop, float delay = 0);  // after what plays; delay 0: at its end
  Track* current(int track = 0);                                          // none: nothing plays there
  void clear(int track = -1);                                             // -1: all
  void resetPose();
  void step(float dt);
  Vec2 bone(std::string_view) const;  // where it is, in the object

  void draw(Canvas&) override;  // a plate that says what it plays
  FIELDS_ON(Widget, bones, skin, animation, loop, speed)

 protected:
  void onCreate() override;
  void onEnable() override;
  void onDisable() override;

 private:
  struct Entry : Track {
    int place = 0;
    float delay = 0, told = -1;  // told: up to this time; below 0 it has not begun
    bool over = false;
  };
  Entry& add(int track, std::string_view, bool loop, float delay);
  void advance(Entry&, float dt);
  bool tell(const Entry&, Callback<void()> call);  // false: the entry no longer plays
  std::list<Entry> m_entries;                      // what plays and what waits, by the time at which it was asked for
  bool m_stepping = false;
};

// Sparks, coins, smoke: many small copies of one picture that fly, fall and fade. Looks only, no events: whoever waits
// for them counts `duration`. The calls count for the Particles below this object too.
struct Particles : Widget {
  Ref<Picture> picture;  // none: a soft spark
  float duration = 0.5f, life = 0.5f;
  float size = 32, rate = 20;         // rate: new ones a second
  float speed = 100;                  // units a second, upwards
  float spread = 360;                 // degrees around that direction
  float gravity = 0;                  // units a second, each second, downwards
  bool loops = false, atOnce = true;  // atOnce: plays as soon as it is enabled

  void play();                    // from the start
  void stop(bool clear = false);  // clear: what flies vanishes too
  void step(float dt);            // ahead by so much
  bool playing() const;           // something flies or is still to come

  void draw(Canvas&) override;
  FIELDS_ON(Widget, picture, duration, life, size, rate, speed, spread, gravity, loops, atOnce)

 protected:
  void onEnable() override;
  void onDisable() override;

 private:
  struct Speck {
    Vec2 at, speed;
    float age, life, size, angle, spin;
  };
  friend void stepParticles(float dt);
  void emit();
  void begin();
  void advance(float dt);
  std::vector<Speck> m_specks;  // the oldest first
  float m_time = 0, m_due = 0;
  bool m_running = false;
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
