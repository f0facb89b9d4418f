#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// Moves its object round a circle, built so that the object begins where it stands.
class pX_CircleRotate : public Component {
 public:
  Vec2 DEF_RANGE_RADIUS;           // from the centre to where it begins
  float DEF_PER_SECOND_ANGLE = 0;  // degrees, clockwise

  void Ticks(float deltaTime);
  void ResetCenter(float deltaTime);  // around where the object stands now
  FIELDS(DEF_RANGE_RADIUS, DEF_PER_SECOND_ANGLE)

 protected:
  void onCreate() override;
  void onEnable() override { ResetCenter(Clock::dt()); }
  void onUpdate() override { Ticks(Clock::dt()); }

 private:
  void setOffsetPosition(float deltaTime);
  float m_fZ = 0, m_fBefZ = -1;  // degrees so far, and those that were applied
  Vec3 m_v3Center, m_v3;
  float m_fAngle = 0, m_fRadius = 0;
};

// Keeps the particles beside it within a rectangle: by default that of the mask above it.
class pX_ParticleMask : public Component {
 public:
  Ref<Object> ViewPort;
  void setClip();  // again after the rectangle has moved
  Ref<Particles> particleSys() const { return m_particles; }
  FIELDS(ViewPort)

 protected:
  void onCreate() override;

 private:
  Ref<Particles> m_particles;
  Ref<Material> m_material;  // its own
};

// The same below a list that scrolls: follows each movement.
class CVUIScrollViewParticleMask : public pX_ParticleMask {
 protected:
  void onCreate() override;
};

// Colours the text beside it from top to bottom, in place of its own colour.
class pX_TextGradient : public Component {
 public:
  Color topColor{1, 1, 1, 1}, bottomColor{0, 0, 0, 1};
  FIELDS(topColor, bottomColor)

 protected:
  void onLate() override;

 private:
  Ref<Font> m_from, m_font;
  Color m_top, m_bottom;
};
