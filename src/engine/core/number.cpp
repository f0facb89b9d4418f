#include "engine/core/number.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace eng {

namespace {

constexpr int32_t kRandomTop = 2147483647, kRandomSeed = 161803398;
constexpr int64_t kDecimalOne = 10000;

int64_t decimalUnits(__int128 value) {
  if (value > INT64_MAX || value < INT64_MIN) throw Error("decimal number too large");
  return int64_t(value);
}

int64_t decimalQuotient(__int128 a, __int128 b) {  // halves to even
  if (b == 0) throw Error("decimal division by zero");
  if (b < 0) a = -a, b = -b;
  __int128 whole = a / b;
  const __int128 rest = (a < 0 ? -(a % b) : a % b) * 2;
  if (rest > b || (rest == b && whole % 2 != 0)) whole += a < 0 ? -1 : 1;
  return decimalUnits(whole);
}

float noiseCorner(int64_t cornerX, int64_t cornerY, float x, float y) {
  uint32_t h = uint32_t(cornerX) * 0x9E3779B1u ^ uint32_t(cornerY) * 0x85EBCA77u;
  h = (h ^ h >> 15) * 0x2C1B3C6Du;
  h = (h ^ h >> 12) * 0x297A2D39u;
  h ^= h >> 15;
  const float side = h & 1 ? x : -x, other = h & 2 ? y : -y;
  return h & 4 ? side + other : (h & 8 ? side : other) * 1.4142135f;  // eight directions of one length
}

float easeOut(Ease::Kind in, float t) { return 1 - ease(in, 1 - t); }
float easeBoth(Ease::Kind in, float t) { return t < 0.5f ? ease(in, t * 2) / 2 : 1 - ease(in, 2 - t * 2) / 2; }

}  // namespace

Random::Random(int32_t seed) {
  int32_t a = kRandomSeed - (seed < 0 ? -seed : seed), b = 1;
  m_table[55] = a;
  for (int i = 1; i < 55; ++i) {
    int32_t& place = m_table[size_t(21 * i % 55)];
    place = b;
    b = a - b;
    if (b < 0) b += kRandomTop;
    a = place;
  }
  for (int pass = 0; pass < 4; ++pass)
    for (int i = 1; i < 56; ++i) {
      int32_t& place = m_table[size_t(i)];
      place -= m_table[size_t(1 + (i + 30) % 55)];
      if (place < 0) place += kRandomTop;
    }
}

Random& Random::global() {
  static Random random(int32_t(std::random_device{}()));
  return random;
}

double Random::sample() {
  if (++m_next == 56) m_next = 1;
  if (++m_second == 56) m_second = 1;
  int32_t r = m_table[size_t(m_next)] - m_table[size_t(m_second)];
  if (r < 0) r += kRandomTop;
  m_table[size_t(m_next)] = r;
  return r * (1.0 / kRandomTop);
}

float Random::range(float from, float to) { return (to - from) * float(sample()) + from; }

int32_t Random::range(int32_t from, int32_t end) {
  const int64_t width = int64_t(end) - from;
  return width < 2 ? from : int32_t(from + int64_t(sample() * double(width)));
}

float noise(float x, float y) {
  const float left = std::floor(x), low = std::floor(y), dx = x - left, dy = y - low;
  const int64_t i = int64_t(left), j = int64_t(low);
  const auto smooth = [](float t) { return t * t * t * (t * (t * 6 - 15) + 10); };
  const float below = lerp(noiseCorner(i, j, dx, dy), noiseCorner(i + 1, j, dx - 1, dy), smooth(dx));
  const float above = lerp(noiseCorner(i, j + 1, dx, dy - 1), noiseCorner(i + 1, j + 1, dx - 1, dy - 1), smooth(dx));
  return 0.5f + 0.5f * lerp(below, above, smooth(dy));
}

Decimal decimal(double v) {
  const double units = std::nearbyint(v * double(kDecimalOne));
  if (!(std::abs(units) < 9.2e18)) throw Error("decimal number too large");
  return {int64_t(units)};
}
double toDouble(Decimal d) { return double(d.units) / double(kDecimalOne); }
Decimal operator+(Decimal a, Decimal b) { return {decimalUnits(__int128(a.units) + b.units)}; }
Decimal operator-(Decimal a, Decimal b) { return {decimalUnits(__int128(a.units) - b.units)}; }
Decimal operator*(Decimal a, Decimal b) { return {decimalQuotient(__int128(a.units) * b.units, kDecimalOne)}; }
Decimal operator/(Decimal a, Decimal b) { return {decimalQuotient(__int128(a.units) * kDecimalOne, b.units)}; }

float Curve::at(float t) const {
  if (keys.empty()) return std::clamp(t, 0.f, 1.f);
  if (!(t > keys.front().t)) return keys.front().v;
  if (t >= keys.back().t) return keys.back().v;
  const auto next = std::upper_bound(keys.begin(), keys.end(), t, [](float v, const CurveKey& k) { return v < k.t; });
  const CurveKey &a = *(next - 1), &b = *next;
  if (std::isinf(a.out) || std::isinf(b.in)) return a.v;
  const float span = b.t - a.t, u = (t - a.t) / span, u2 = u * u, u3 = u2 * u;
  return (2 * u3 - 3 * u2 + 1) * a.v + (u3 - 2 * u2 + u) * span * a.out + (3 * u2 - 2 * u3) * b.v +
         (u3 - u2) * span * b.in;
}

float ease(Ease::Kind kind, float t) {
  constexpr float pi = 3.1415927f, back = 1.70158f, backBoth = back * 1.525f;
  if (!(t > 0)) return 0;
  if (t >= 1) return 1;
  switch (kind) {
    case Ease::Linear:
      return t;
    case Ease::InQuad:
      return t * t;
    case Ease::OutQuad:
      return easeOut(Ease::InQuad, t);
    case Ease::InOutQuad:
      return easeBoth(Ease::InQuad, t);
    case Ease::InCubic:
      return t * t * t;
    case Ease::OutCubic:
      return easeOut(Ease::InCubic, t);
    case Ease::InOutCubic:
      return easeBoth(Ease::InCubic, t);
    case Ease::InQuart:
      return t * t * t * t;
    case Ease::OutQuart:
      return easeOut(Ease::InQuart, t);
    case Ease::InOutQuart:
      return easeBoth(Ease::InQuart, t);
    case Ease::InSine:
      return 1 - std::cos(t * pi / 2);
    case Ease::OutSine:
      return std::sin(t * pi / 2);
    case Ease::InOutSine:
      return (1 - std::cos(t * pi)) / 2;
    case Ease::InExpo:
      return std::exp2(10 * (t - 1));
    case Ease::OutExpo:
      return easeOut(Ease::InExpo, t);
    case Ease::InOutExpo:
      return easeBoth(Ease::InExpo, t);
    case Ease::InCirc:
      return 1 - std::sqrt(1 - t * t);
    case Ease::OutCirc:
      return easeOut(Ease::InCirc, t);
    case Ease::InOutCirc:
      return easeBoth(Ease::InCirc, t);
    case Ease::InBack:
      return t * t * ((back + 1) * t - back);
    case Ease::OutBack:
      return easeOut(Ease::InBack, t);
    case Ease::InOutBack: {
      const float u = t < 0.5f ? t * 2 : 2 - t * 2, v = u * u * ((backBoth + 1) * u - backBoth) / 2;
      return t < 0.5f ? v : 1 - v;
    }
    case Ease::OutBounce: {
      constexpr float size = 7.5625f, part = 1 / 2.75f;
      if (t < part) return size * t * t;
      const float middle = t < 2 * part ? 1.5f : t < 2.5f * part ? 2.25f : 2.625f;
      const float height = t < 2 * part ? 0.75f : t < 2.5f * part ? 0.9375f : 0.984375f;
      return size * (t - middle * part) * (t - middle * part) + height;
    }
    case Ease::InBounce:
      return easeOut(Ease::OutBounce, t);
    case Ease::InOutBounce:
      return easeBoth(Ease::InBounce, t);
    case Ease::InQuint:
      return t * t * t * t * t;
    case Ease::OutQuint:
      return easeOut(Ease::InQuint, t);
    case Ease::InOutQuint:
      return easeBoth(Ease::InQuint, t);
    case Ease::InElastic:
      return easeOut(Ease::OutElastic, t);
    case Ease::OutElastic:
      return 1 - std::exp2(-10 * t) * std::cos(t * 2 * pi / 0.3f);
    case Ease::InOutElastic:
      return easeBoth(Ease::InElastic, t);
  }
  return t;
}

float smoothDamp(float from, float to, float& speed, float secs, float dt) {
  const float stiff = 2 / std::max(secs, 0.0001f), left = std::exp(-stiff * dt);
  const float away = from - to, push = (speed + stiff * away) * dt;
  const float next = (away + push) * left;
  speed = (speed - stiff * push) * left;
  if (next * away >= 0) return to + next;
  speed = 0;
  return to;
}

}  // namespace eng
