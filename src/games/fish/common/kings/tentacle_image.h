#pragma once

#include "engine/engine.h"

namespace fish {

// An arm that comes out of the ground and bends to a point. It is drawn upright, its tip uppermost, and stands in for
// the image that it is a child of.
class TentacleImage : public Image {
 public:
  void reach(Vec2 tip, float share) { m_tip = tip, m_share = share; }  // a share of its length is out
  void draw(Canvas&) override;
  FIELDS_ON(Image, root)

 protected:
  void onLate() override;

 private:
  Vec2 root;
  Vec2 m_tip;
  float m_share = 0;
};

}  // namespace fish
