#include "engine/draw/shape.h"

#include <cstring>

namespace eng {

uint64_t mixed(uint64_t hash, uint64_t value) {
  hash = (hash ^ value) * 0x9e3779b97f4a7c15;
  return hash ^ hash >> 32;
}

static uint64_t hashOf(const SDL_Vertex& v) {
  uint64_t words[3] = {};
  static_assert(sizeof v <= sizeof words);
  std::memcpy(words, &v, sizeof v);
  return mixed(mixed(words[0], words[1]), words[2]);
}

void Shape::draw(Raster& into) const {
  if (isTriangle)
    into.triangle(*picture, corners[0], corners[1], corners[2], adds);
  else
    into.rectangle(*picture, corners[0], corners[1], adds);
}

uint64_t Shape::hash() const {
  uint64_t h = mixed(state, uint64_t(isTriangle) << 1 | uint64_t(adds));
  for (int i = 0; i < 2 + isTriangle; ++i) h = mixed(h, hashOf(corners[i]));
  return h;
}

}  // namespace eng
