/*
 * Keeps a fish's picture and the layers under it in step: the clip's frame sets the swimming pose,
 * and fog and shadow copy depth and fading from the parent's image.
 */
#include "games/fish/common/sea/fish_parts.h"

#include "games/fish/common/sea/fish_effect_controller.h"

REGISTER_COMPONENT(fish::BD2Plus_FishSpriteAnimation)
REGISTER_COMPONENT(fish::FrozenFogEffect)
REGISTER_COMPONENT(fish::FishShadow)
REGISTER_COMPONENT(fish::FishIdentifier)

namespace fish {

void BD2Plus_FishSpriteAnimation::setSprite(int32_t frame) {
  BD2Plus_SpriteAnimation::setSprite(frame);
  // With a stroke of 10, frame 13 gives phase 0.3. The lower bound of 1 keeps the remainder from
  // dividing by zero.
  const int32_t stroke = std::max(1, m_Stroke > 0 ? m_Stroke : frameCount());
  if (auto* body = dynamic_cast<SwimmingImage*>(&image())) body->phase = float(frame % stroke) / float(stroke);
}

void FrozenFogEffect::onCreate() {
  _spriteRenderer = object().get<Image>();
  _refSpriteRenderer = object().parent()->get<SwimmingImage>();
  m_InitAlpha = _spriteRenderer->color.a;
}

void FrozenFogEffect::onLate() {
  _spriteRenderer->depth = _refSpriteRenderer->depth - 1;
  const Ref<Material>& look = _refSpriteRenderer->material;
  _spriteRenderer->color.a = m_InitAlpha * _refSpriteRenderer->color.a * (look ? 1 - look->dissolve : 1);
}

void FishShadow::onLate() {
  FrozenFogEffect::onLate();
  dynamic_cast<SwimmingImage&>(*_spriteRenderer).Follow(*_refSpriteRenderer);
  // Set in world space, so the shadow falls to the same side however the fish turns.
  object().setWorldPos(_refSpriteRenderer->object().worldPos() + vec3(offset));
}

}  // namespace fish
