#pragma once

#include "engine/engine.h"

namespace fish {

// An animal seen from above, its head downwards, that swims by bending its one picture. `phase` runs from 0 to 1 in a
// stroke; the amounts are shares of its size, and may be mixed.
struct SwimmingImage : Image {
  float phase = 0;
  float sway = 0;      // a wave runs from its head to its tail
  float waves = 0.7f;  // so many of them fit on its length
  float flap = 0;      // wings, flippers
  float pulse = 0;     // the hind part draws together and stretches: jellyfish
  float scuttle = 0;   // the legs on both sides go to and fro
  int joints = 6;

  void Follow(const SwimmingImage&);  // takes its picture and pose, to be its shadow
  void draw(Canvas&) override;
  FIELDS_ON(Image, sway, waves, flap, pulse, scuttle, joints)

 private:
  Vec2 bent(float side, float along, const Rect&) const;
};

}  // namespace fish
