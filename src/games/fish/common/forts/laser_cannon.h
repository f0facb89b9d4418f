#pragma once

#include "games/fish/common/forts/cannon_base.h"

namespace fish {

// Shows its player the band that its one beam will sweep. The fort fires it.
class LaserCannon : public CannonBase {
 public:
  LaserCannon(Fort&, int32_t type);
  void Initialize() override;
  void Release() override;

 private:
  Object &_laserArea, &_laserEffect;
};

}  // namespace fish
