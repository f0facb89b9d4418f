/*
 * Opens the aiming band of the laser when the cannon is set up, and folds it away when the cannon
 * is released, ready for the next time.
 */
#include "games/fish/common/forts/laser_cannon.h"

#include "games/fish/common/forts/fort.h"

namespace fish {

// With x at 0 the band has no width, so it is invisible until Initialize widens it.
constexpr Vec3 laser_area_init_scale{0, 3, 1};

LaserCannon::LaserCannon(Fort& fort, int32_t type)
    : CannonBase(fort, type, "cannon_laser", 0),
      _laserArea(*m_CannonTransform.find("laserArea")),
      _laserEffect(*m_CannonTransform.find("laserEffect")) {}

void LaserCannon::Initialize() {
  constexpr float laser_area_scale_x = 3, kOpens = 0.3f, kGlows = 0.6f;
  CannonBase::Initialize();
  // Other players' cannons show neither band nor glow.
  if (!m_Fort.isLocalPlayer()) return;
  tween::scale(_laserArea, {laser_area_scale_x, 3, 1}, kOpens).ease(Ease::InQuad);
  // The glow comes at 0.9 s, which is 0.6 s after the band is fully open.
  tween::call(_laserEffect, kOpens + kGlows, {this, [this] { _laserEffect.setActive(true); }});
}

void LaserCannon::Release() {
  CannonBase::Release();
  tween::killOn(_laserArea);
  // A release within those 0.9 s must cancel the waiting call, or the glow would appear on a
  // cannon already put away.
  tween::killOn(_laserEffect);
  _laserArea.setScale(laser_area_init_scale);
  _laserEffect.setActive(false);
}

}  // namespace fish
