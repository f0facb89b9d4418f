/*
 * Moves an object round a circle, clips particles to a rectangle and shades a label's font. The
 * circle splits a position into a centre and an offset: ResetCenter derives the centre from where
 * the object stands, and Ticks adds each new offset to it. The particle mask writes the corners of
 * its rectangle into a copied material, so other users of the original aren't clipped.
 */
#include "framework/game/ui/effects.h"

#include <cmath>

#include "engine/ui/touch.h"

void pX_CircleRotate::onCreate() {
  m_fRadius = length(vec3(DEF_RANGE_RADIUS));
  m_fAngle = std::atan2(DEF_RANGE_RADIUS.y, DEF_RANGE_RADIUS.x);
}

void pX_CircleRotate::setOffsetPosition(float deltaTime) {
  // m_fBefZ starts at -1 and m_fZ at 0, so the first call computes the offset as well. The angle
  // moves on only after its use: at 90 degrees per second and 0.02 s a frame, the offsets are
  // taken at 0, -1.8 and -3.6 degrees.
  if (m_fZ != m_fBefZ) {
    const float angle = m_fZ * kRadians + m_fAngle;
    m_v3 = {m_fRadius * std::cos(angle), m_fRadius * std::sin(angle)};
    m_fBefZ = m_fZ;
  }
  m_fZ -= DEF_PER_SECOND_ANGLE * deltaTime;
}

void pX_CircleRotate::ResetCenter(float deltaTime) {
  setOffsetPosition(deltaTime);
  m_v3Center = object().pos() - m_v3;
}

void pX_CircleRotate::Ticks(float deltaTime) {
  setOffsetPosition(deltaTime);
  object().setPos(m_v3 + m_v3Center);
}

void pX_ParticleMask::onCreate() {
  m_particles = object().get<Particles>();
  if (m_particles)
    m_particles->material = m_material = m_particles->material ? m_particles->material->copy() : Material().copy();
  for (Ref<Object> o = object().parent(); o && !ViewPort; o = o->parent())
    if (const Ref<Panel> mask = o->get<Panel>(); mask && mask->clips) ViewPort = o;
  setClip();
}

void pX_ParticleMask::setClip() {
  if (!ViewPort || !m_material) return;
  const auto corners = ViewPort->corners();
  m_material->set("_ClipRect", {corners[0].x, corners[0].y, corners[2].x, corners[2].y});
  m_material->set("_UseClipRect", {1, 0, 0, 0});
}

void CVUIScrollViewParticleMask::onCreate() {
  pX_ParticleMask::onCreate();
  if (const Ref<ScrollView> view = object().above<ScrollView>())
    view->changed.add({this, &CVUIScrollViewParticleMask::setClip});
}

void pX_TextGradient::onLate() {
  const Ref<Label> label = object().get<Label>();
  if (!label || (label->font == m_font && m_font && m_top == topColor && m_bottom == bottomColor)) return;
  // A font other than the last shaded one was set from outside and becomes the new source. A mere
  // change of colour shades m_from again, never an already shaded font.
  if (label->font != m_font) m_from = label->font;
  label->font = m_font = Font::shaded(m_from, m_top = topColor, m_bottom = bottomColor);
  label->color = {};
}

REGISTER_COMPONENT(pX_CircleRotate)
REGISTER_COMPONENT(pX_ParticleMask)
REGISTER_COMPONENT(CVUIScrollViewParticleMask)
REGISTER_COMPONENT(pX_TextGradient)
