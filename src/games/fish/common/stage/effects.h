#pragma once

#include "engine/motion/animator.h"
#include "engine/motion/players.h"
#include "games/fish/common/stage/sprite_animation.h"

// The small behaviours of the effect pool's templates. Those that end go back to their pool by themselves.
namespace fish {

// Plays the frames beside it once.
class AutoRecycleEffect : public Component {
 protected:
  void onEnable() override;
};

// Begins the motion of what stands at and below it anew each time that comes out of its pool.
class ReplayedEffect : public Component {
 protected:
  void onEnable() override;
};

// A net that opens where a bullet has hit.
class NetEffect : public Component {
 public:
  void Explode() { start(pop()); }

 private:
  Routine pop();
};

// A block of ice: the first of its frames stands, the others show it breaking.
class IcedEffect : public Component {
 public:
  void Play() { start(freeze()); }
  FIELDS(icedTime, fadeInTime)

 private:
  Routine freeze();
  float icedTime = 3, fadeInTime = 0.5f;
};

// A fire in several sizes.
class FireEffect : public Component {
 public:
  void Play(size_t index);  // one that it lacks: the last
  void Stop();
  FIELDS(m_vecPs)

 private:
  std::vector<Ref<Particles>> m_vecPs;
};

// The sign of the flame bonus: appears large in the middle, flies to the fort, and bursts there.
class FlameIcon : public Component {
 public:
  void PlayAnimation(Vec2 fort) { start(fly(fort)); }
  FIELDS(iconRenderer, rotateSpeed, maxSize)

 protected:
  void onUpdate() override;

 private:
  Routine fly(Vec2 fort);
  Ref<Image> iconRenderer;
  float rotateSpeed = 60, maxSize = 10;
};

// The curtain of bubbles between two levels. It is no template, but stands in the scene.
class BubbleEmitter : public Component {
 public:
  void Play(bool isReversed);
  void Stop();
  FIELDS(m_Emitters, playTime)

 private:
  std::vector<Ref<Particles>> m_Emitters;
  float playTime = 7;
};

inline float anyAngle() { return Random::global().range(0.f, 360.f); }
inline Vec3 Uniform(float scale) { return {scale, scale, 1}; }
Tween TurnTo(Object&, float degrees, float secs);  // the shorter way round

}  // namespace fish
