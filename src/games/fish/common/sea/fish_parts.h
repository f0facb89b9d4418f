#pragma once

#include "engine/query/query.h"
#include "games/fish/common/rules/field.h"
#include "games/fish/common/rules/fish_kind.h"
#include "games/fish/common/stage/sprite_animation.h"
#include "games/fish/common/stage/swimming_image.h"

// What a fish's template is made of.
namespace fish {

class FishEffectController;

// Plays a fish's clips as poses of the SwimmingImage beside it.
class BD2Plus_FishSpriteAnimation : public BD2Plus_SpriteAnimation {
 public:
  void SetOrder(int order) { image().depth = order; }
  FIELDS_ON(BD2Plus_SpriteAnimation, m_Stroke)

 protected:
  void setSprite(int32_t frame) override;

 private:
  int32_t m_Stroke = 0;  // poses of one stroke; 0: the whole clip
};

// Lies just below the fish that it is a child of, and fades with it: the frost around a frozen fish.
class FrozenFogEffect : public Component {
 protected:
  void onCreate() override;
  void onLate() override;

  Ref<Image> _spriteRenderer;
  Ref<SwimmingImage> _refSpriteRenderer;

 private:
  float m_InitAlpha = 1;
};

// The same, as the fish's own shape on the sea floor.
class FishShadow : public FrozenFogEffect {
 public:
  FIELDS(offset)

 protected:
  void onLate() override;

 private:
  Vec2 offset{10, -14};  // in the world
};

// A fish's head is at the bottom of its picture.
inline Vec2 HeadingOf(const Object& fish) { return vec2(fish.up()) * -1; }
inline void Face(Object& fish, Vec2 direction) { fish.setAngles({0, 0, UpAngle(direction) + 180}); }

// On the root of a template: which fish it shows at present, and where its parts are.
struct FishIdentifier : Component {
  enumFishKind fishKind = enumFishKind::NONE;
  int32_t SID = 0;
  Rank rank = Rank::None;

  Ref<BD2Plus_FishSpriteAnimation> sprite;
  Ref<FishEffectController> effects;
  Ref<Object> colliders;  // its children are the hit areas, all circles
  FIELDS(sprite, effects, colliders)
};

}  // namespace fish
