#pragma once

#include <compare>

#include "engine/core/fields.h"

namespace eng {

// Random numbers that are the same on every platform: what a seed from the server decides must look alike on every
// seat. Effects, music and local results share global(), which starts anew with each run; tests seed it by assignment.
class Random {
 public:
  explicit Random(int32_t seed);
  static Random& global();
  double sample();                           // in [0, 1)
  float range(float from, float to);         // both ends included
  int32_t range(int32_t from, int32_t end);  // end excluded; a width below 2 gives `from` and draws nothing

 private:
  std::array<int32_t, 56> m_table{};
  int m_next = 0, m_second = 31;
};

float noise(float x, float y);  // smooth, about 0 to 1, 0.5 at whole numbers

// An exact number of ten-thousandths, for money. Products and quotients are rounded, halves to even; what leaves the
// range throws.
struct Decimal {
  int64_t units = 0;
  auto operator<=>(const Decimal&) const = default;
};
Decimal decimal(double);
double toDouble(Decimal);
Decimal operator+(Decimal, Decimal);
Decimal operator-(Decimal, Decimal);
Decimal operator*(Decimal, Decimal);
Decimal operator/(Decimal, Decimal);

struct CurveKey {
  float t = 0, v = 0, in = 0, out = 0;  // in, out: the slopes on the left and on the right; endless ones make a step
  FIELDS(t, v, in, out)
};

// A curve through keys in order of time, level before the first and after the last. Without keys: the line from 0 to 1.
struct Curve {
  std::vector<CurveKey> keys;
  float at(float t) const;
  FIELDS(keys)
};

struct Ease {  // OutQuad where nothing is said
  ENUM(Kind, uint8_t, OutQuad, Linear, InQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart,
       InSine, OutSine, InOutSine, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack,
       OutBounce, InBounce, InOutBounce, InQuint, OutQuint, InOutQuint, InElastic, OutElastic, InOutElastic)
};
float ease(Ease::Kind, float t);  // t is held within 0 and 1; exactly 0 and 1 at the ends

// One step of following `to`, as on a spring that never swings past it, in about `secs`. Keep `speed` between steps.
float smoothDamp(float from, float to, float& speed, float secs, float dt);

}  // namespace eng
