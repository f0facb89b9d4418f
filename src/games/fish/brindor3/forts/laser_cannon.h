#pragma once

#include "games/fish/common/forts/cannon_base.h"

namespace Brindor3::Player {

using namespace fish;

// Shows its player the band that its one beam will sweep. The fort fires it.
class LaserCannon : public CannonBase {
 public:
  explicit LaserCannon(fish::Fort&);
  void Initialize() override;
  void Release() override;

 private:
  Object &_laserArea, &_laserEffect;
};

}  // namespace Brindor3::Player
