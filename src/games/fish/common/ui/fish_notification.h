#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "games/fish/common/rules/fish_kind.h"

namespace fish {

// The tag that slides in to say which bonus fish is about to come.
class FishNotification : public Component {
 public:
  void Notify(enumFishKind);
  FIELDS(animator, icon_02_image, iconSprites, iconKinds)

 private:
  void ChangeIconImage(enumFishKind);

  Ref<Animator> animator;
  Ref<Image> icon_02_image;
  std::vector<Ref<Picture>> iconSprites;
  std::vector<int32_t> iconKinds;  // whose each is
};

}  // namespace fish
