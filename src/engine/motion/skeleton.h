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

}  // namespace eng
