#pragma once

#include <cstdint>
#include <cstring>

// Eight pixels at a time, in the compiler's own vectors: it makes of them what the processor has. All of it is inlined,
// so that it takes the instructions which its caller is compiled for.
#define LANES_INLINE [[gnu::always_inline]] inline

namespace eng::lanes {

constexpr int kCount = 8;
using Argb = uint32_t __attribute__((vector_size(32)));
using Ints = int32_t __attribute__((vector_size(32)));
using Pairs = uint16_t __attribute__((vector_size(32)));  // two numbers for each pixel
constexpr Ints kNumbers{0, 1, 2, 3, 4, 5, 6, 7};

LANES_INLINE Argb load(const uint32_t* from) {
  Argb all;
  std::memcpy(&all, from, sizeof all);
  return all;
}
LANES_INLINE void store(uint32_t* to, Argb all) { std::memcpy(to, &all, sizeof all); }

LANES_INLINE bool areInvisible(Argb p) { return __builtin_reduce_or(p & 0xff000000) == 0; }
LANES_INLINE bool areOpaque(Argb p) { return areInvisible(~p); }

LANES_INLINE Ints clamped(Ints v, int most) {
  return __builtin_elementwise_min(__builtin_elementwise_max(v, Ints{}), Ints{} + most);
}
LANES_INLINE Pairs twice(Ints v) { return Pairs(v | v << 16); }

// Channels with room to be multiplied.
struct Channels {
  Pairs blueRed, greenAlpha;

  LANES_INLINE static Channels of(Argb p) { return {Pairs(p) & 255, Pairs(p) >> 8}; }
  LANES_INLINE Argb argb() const { return Argb(blueRed | greenAlpha << 8); }
  LANES_INLINE Pairs alpha() const { return twice(Ints(Argb(greenAlpha) >> 16)); }
};

LANES_INLINE Pairs by255(Pairs v) {  // rounded
  v += 128;
  return (v + (v >> 8)) >> 8;
}

LANES_INLINE Channels times(const Channels& a, const Channels& b) {
  return {by255(a.blueRed * b.blueRed), by255(a.greenAlpha * b.greenAlpha)};
}

// `share` of 256 is b's.
LANES_INLINE Pairs mixed(Pairs a, Pairs b, Pairs share) { return ((a << 8) + (b - a) * share + 128) >> 8; }
LANES_INLINE Channels mixed(const Channels& a, const Channels& b, Pairs share) {
  return {mixed(a.blueRed, b.blueRed, share), mixed(a.greenAlpha, b.greenAlpha, share)};
}

LANES_INLINE Argb painted(Argb under, const Channels& paint) {
  const Channels old = Channels::of(under);
  const Pairs alpha = paint.alpha(), rest = 255 - alpha;
  const Pairs solid = Pairs(Argb(paint.greenAlpha) | 0xff0000);
  return Channels{by255(paint.blueRed * alpha + old.blueRed * rest), by255(solid * alpha + old.greenAlpha * rest)}
      .argb();
}

LANES_INLINE Argb lit(Argb under, const Channels& light) {
  using Bytes = uint8_t __attribute__((vector_size(32)));
  const Pairs alpha = light.alpha();
  const Argb more = times(light, {alpha, alpha}).argb() & 0xffffff;
  return Argb(__builtin_elementwise_add_sat(Bytes(under), Bytes(more)));
}

// The pixels at these places of a row, and their right neighbours.
struct Neighbours {
  Argb left, right;

  LANES_INLINE static Neighbours at(const uint32_t* row, const uint32_t* places) {
    using Longs = uint64_t __attribute__((vector_size(32)));
    const Argb a = Argb(Longs{two(row, places[0]), two(row, places[1]), two(row, places[4]), two(row, places[5])});
    const Argb b = Argb(Longs{two(row, places[2]), two(row, places[3]), two(row, places[6]), two(row, places[7])});
    return {__builtin_shufflevector(a, b, 0, 2, 8, 10, 4, 6, 12, 14),
            __builtin_shufflevector(a, b, 1, 3, 9, 11, 5, 7, 13, 15)};
  }
  LANES_INLINE Channels between(Pairs share) const { return mixed(Channels::of(left), Channels::of(right), share); }

 private:
  LANES_INLINE static uint64_t two(const uint32_t* row, uint32_t place) {
    uint64_t both;
    std::memcpy(&both, row + place, sizeof both);
    return both;
  }
};

}  // namespace eng::lanes
