#pragma once

#include "engine/engine.h"

namespace fernwick_plus {

void fade(Ref<Panel>, float alpha, float secs);  // an effect, which rests while nothing is seen of it

}  // namespace fernwick_plus
