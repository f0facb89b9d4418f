/*
 * Tweens an object's scale and an image's alpha to show a win. Each start calls its own end first,
 * so a repeated call begins from rest instead of stacking tweens.
 */
#include "games/slots/gorrowin/pulse.h"

namespace gorrowin {

void pulse(Ref<Object> symbol, float scale) {
  endPulse(symbol);
  tween::scale(symbol, {scale, scale, 1}, 0.5f).ease(Ease::InQuad).loops(2, true);
}

void endPulse(Ref<Object> symbol) {
  tween::killOn(symbol);
  symbol->setScale({1, 1, 1});
}

void glow(Ref<Image> light, float secs, int runs, Ease::Kind ease) {
  endGlow(light);
  light->setEnabled(true);
  tween::fade(light, 1, secs).ease(ease).loops(runs, true);
}

void endGlow(Ref<Image> light) {
  tween::killOn(light);
  light->color.a = 0;
  light->setEnabled(false);
}

}  // namespace gorrowin
