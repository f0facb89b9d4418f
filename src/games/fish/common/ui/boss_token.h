#pragma once

#include "games/fish/common/stage/sprite_animation.h"

namespace fish {

// A boss's medal: it comes up in the middle when the boss is caught, then rides beside the banner of its win.
class BossToken : public Component {
 public:
  void Show(const std::string& kind);  // as the banner's
  void Move(Vec2 pos) { tween::move(object(), vec3(pos), 0.75f); }
  void End();
  FIELDS(m_aniEfft, m_aniToken, m_Clips)

 private:
  Ref<BD2Plus_SpriteAnimation> m_aniEfft, m_aniToken;
  Ref<BD2Plus_AnimationDatabase> m_Clips;
};

// What a caught boss has coming. When the boss is released its medal goes, and a banner that is not there yet never
// comes.
struct BossClaim : Thing {
  Vec2 at;  // where it was caught, on the field
  Ref<BossToken> token;
  bool isReleased = false;

  void endToken() {
    if (const Ref<BossToken> shown = std::exchange(token, {})) shown->End();
  }
};

}  // namespace fish
