#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// What objects of effects do by themselves, by the names that scenes know. Speeds are units or degrees a second.
//
//   <object name="Rays"><Image picture="common/rays"/><rotateThis rotationSpeed="0 0 12"/></object>

class activateWithDelay : public Component {  // another object, with all below it
 public:
  FIELDS(activateThis, delay)

 protected:
  void onUpdate() override;

 private:
  Ref<Object> activateThis;
  float delay = 2, delayTime = 0;
};

class destroyThisTimed : public Component {  // its own object
 public:
  FIELDS(destroyTime)

 protected:
  void onStart() override { object().destroy(destroyTime); }

 private:
  float destroyTime = 5;
};

class moveThis : public Component {  // along its own axes
 public:
  FIELDS(translationSpeed)

 protected:
  void onUpdate() override;

 private:
  Vec3 translationSpeed{0, 1, 0};
};

class rotateThis : public Component {  // about its own axes
 public:
  FIELDS(rotationSpeed)

 protected:
  void onUpdate() override;

 private:
  Vec3 rotationSpeed{90, 0, 0};
};

// Flies off, pushed by a force, slowed down and pulled to the ground. The spreads make each one fly a little otherwise.
class moveThisAdvanced : public Component {
 public:
  FIELDS(translationSpeed, translationSpeedRnd, force, forceRnd, gravity, dampening, speedTreshold)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  Vec3 translationSpeed{0, 1, 0}, translationSpeedRnd, force, forceRnd;
  float gravity = -10, dampening = 1, speedTreshold = 0.001f;
  float dampeningTime = 0, gravityAdd = 0;
};

// A flip-book: shows one picture's tiles after each other, by rows from the upper left one.
class AnimatedTextureUV : public Widget {
 public:
  Vec2 tile() const;  // the upper left corner of the one that shows, as a share of the picture
  void draw(Canvas&) override;
  FIELDS_ON(Widget, picture, uvAnimationTileX, uvAnimationTileY, framesPerSecond)

 private:
  Ref<Picture> picture;
  int32_t uvAnimationTileX = 24, uvAnimationTileY = 1;
  float framesPerSecond = 10;
};

class ParticleScale : public Component {  // the particles beside it, their size and speed
 public:
  FIELDS(particleScale)

 protected:
  void onStart() override;

 private:
  float particleScale = 1;
};

// Lets the particles beside it begin after a delay, and grow fewer from a second one on until there are none.
class rampDownParticle : public Component {
 public:
  FIELDS(delayTime, delayPlusTime, rampDownTime)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  float delayTime = 0, delayPlusTime = 0, rampDownTime = 1;
  float m_rate = 0;
  bool m_isEmitting = false;
};

// Strews clones of some templates around it: one more than `thisManyTimes`, spread over the time.
class PrefabGenerator : public Component {
 public:
  FIELDS(createThis, thisManyTimes, overThisTime, width, rotMax, allUseSameRotation, detachToWorld)

 protected:
  void onUpdate() override;

 private:
  std::vector<Ref<Object>> createThis;
  int32_t thisManyTimes = 3;
  float overThisTime = 1;
  Vec3 width, rotMax{0, 180, 0};  // degrees to either side
  bool allUseSameRotation = false, detachToWorld = true;

  float timeCounter = 0;
  int32_t effectCounter = 0;
  Vec3 m_turn;
};
