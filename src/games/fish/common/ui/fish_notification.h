#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "games/fish/common/rules/fish_kind.h"

namespace fish {

// The tag that slides in to say which bonus fish is about to come.
class FishNotification : public Component {
 public:
  virtual void Notify(enumFishKind);
  FIELDS(animator, icon_02_image, iconSprites, iconKinds)

 protected:
  bool ChangeIconImage(enumFishKind);  // false: it has none

  Ref<Image> icon_02_image;

 private:
  Ref<Animator> animator;
  std::vector<Ref<Picture>> iconSprites;
  std::vector<int32_t> iconKinds;  // whose each is
};

}  // namespace fish
