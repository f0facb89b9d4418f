#pragma once

#include "engine/engine.h"

// How Gorrowin's symbols show a win, on the reels and in the pay table. Each begins anew if it is running.
namespace gorrowin {

void pulse(Ref<Object>, float scale);  // there and back in a second
void endPulse(Ref<Object>);
void glow(Ref<Image>, float secs, int runs, Ease::Kind = Ease::OutQuad);  // from nothing to full, back and forth
void endGlow(Ref<Image>);

}  // namespace gorrowin
