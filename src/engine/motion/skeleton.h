#pragma once

#include <list>
#include <memory>

#include "engine/draw/widget.h"
#include "engine/motion/bones.h"

namespace eng {

// One animation that a skeleton plays or will play.
struct Track {
  std::string animation;
  float time = 0, length = 0.5f;  // seconds; a time that is written shows at once
  bool loop = false;
  Event<> done;  // after every loop
};

// Plays a cut-out figure around its object's place: several animations at once on numbered tracks, of which the higher
// ones win where both move the same. An animation that has ended holds its last pose.
struct Skeleton : Widget {
  Ref<Bones> bones;
  std::string skin;       // may be changed at any time
  std::string animation;  // what it begins with
  bool loop = true;
  float speed = 1;
  float blend = 0.15f;             // seconds from one animation into another; none after clear() or resetPose()
  bool selfDriven = true;          // false: only step() moves it
  bool visible = true;             // false: it plays on unseen
  Event<Track&> started, done;     // done: after every loop
  Event<Track&, std::string> key;  // a named event of the animation

  bool ready() const;  // its bones are there
  void reload();       // begins anew with `bones` and `animation`
  Track& play(int track, std::string_view, bool loop);
  Track& queue(int track, std::string_view, bool loop, float delay = 0);  // after what plays; delay 0: at its end
  Track* current(int track = 0);                                          // none: nothing plays there
  void clear(int track = -1);  // -1: all. When nothing plays any more the pose stays, until resetPose()
  void resetPose();
  void step(float dt);
  Vec2 bone(std::string_view) const;        // where it is, in the object; 0 0 for one that is not there
  float boneAngle(std::string_view) const;  // degrees, in the object

  void draw(Canvas&) override;  // without a figure: a plate that says what it plays
  Skeleton();
  ~Skeleton() override;
  FIELDS_ON(Widget, bones, skin, animation, loop, speed, blend, selfDriven, visible)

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
  struct Posing;
  Entry& add(int track, std::string_view, bool loop, float delay);
  void end(int track);
  void advance(Entry&, float dt);
  bool tell(const Entry&, Callback<void()> call);  // false: the entry no longer plays
  void beginBlend();
  const class Pose& pose() const;

  std::list<Entry> m_entries;  // what plays and what waits, by the time at which it was asked for
  std::unique_ptr<Posing> m_posing;
  bool m_stepping = false;
};

// Keeps its object at a bone of a figure: a muzzle's flash, a collider in a jaw.
struct BoneFollower : Component {
  Ref<Skeleton> skeleton;  // none: the nearest above
  std::string bone;
  bool turns = true;  // with the bone

  void follow();  // now; each frame does it
  FIELDS(skeleton, bone, turns)

 protected:
  void onLate() override { follow(); }
};

}  // namespace eng
