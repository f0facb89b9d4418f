/*
 * Finds a kind's picture through two parallel lists, fits it into the tag and triggers the
 * entrance.
 */
#include "games/fish/common/ui/fish_notification.h"

#include <algorithm>

#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(fish::FishNotification)

namespace fish {

void FishNotification::Notify(enumFishKind kind) {
  ChangeIconImage(kind);
  animator->trigger("in");
}

bool FishNotification::ChangeIconImage(enumFishKind kind) {
  constexpr float kRoom = 84;
  // A kind that is not listed gives iconKinds.size(), which the bounds check below turns down as
  // long as pictures do not outnumber kinds.
  const auto index = size_t(std::ranges::find(iconKinds, int32_t(kind)) - iconKinds.begin());
  icon_02_image->setEnabled(index < iconSprites.size());
  if (index >= iconSprites.size()) {
    Debug::Log(Debug::WARNING, "FishNotification - not found the sprite: {0}", enumName(kind));
    return false;
  }
  icon_02_image->picture = iconSprites[index];
  const Vec2 size = iconSprites[index]->size;
  // The longer side becomes 84: a picture of 168 by 100 shows at 84 by 50.
  icon_02_image->object().setSize(size * (kRoom / std::max(size.x, size.y)));
  return true;
}

}  // namespace fish
