#pragma once

#include "games/fish/common/stage/swimming_image.h"

namespace BD2PlusZQ {

// A coloured light at the edges of the screen: the poison's, or a hero's.
class AroundScreen : public Component {
 public:
  void Apply(Color);
  void Hide() { object().setActive(false); }
};

// The whirl at one side of the field from which summoned fish come. Each summoning keeps it open for longer.
class SummonPortal : public Component {
 public:
  void Open();
  void Close();

  FIELDS(portal_anim_duration)

 protected:
  void onCreate() override { m_place = object().pos(); }
  void onUpdate() override;

 private:
  float portal_anim_duration = 5, m_timer = 0;
  Vec3 m_place;  // on a screen of 16:9
};

// The lane that the laser will burn, breathing while the player aims; a template of the effect pool.
class LaserRange : public Component {
 public:
  FIELDS(speed, intensity)

 protected:
  void onUpdate() override;

 private:
  float speed = 1, intensity = 0.7f;
};

// A fading after-image of the drill; a template of the effect pool.
class GhostSprite : public Component {
 public:
  void Apply(const fish::SwimmingImage& fish) { start(fade(fish.picture, fish.object(), fish.depth)); }

  FIELDS(fadeOutTime, scale)

 private:
  Routine fade(Ref<Picture>, Ref<Object> fish, int depth);

  float fadeOutTime = 1, scale = 1.3f;
};

}  // namespace BD2PlusZQ
