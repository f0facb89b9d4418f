#pragma once

#include <optional>

#include "games/fish/common/rules/field.h"

namespace fish {

// How one fish moves while it swims, by the level's clock. It knows no scene, so the backend follows the same fish with
// it, and all players see them alike.
class Motion {
 public:
  virtual ~Motion() = default;
  virtual bool update(float gameTime) = 0;  // false: it has left, for good
  virtual void sync(float gameTime) = 0;    // after a jump of the clock; the next update finds it there

  Vec2 position;
  std::optional<float> angle;  // none: it looks where it goes
  std::string clip = "swim";
  bool canBeHit = true;
};

}  // namespace fish
