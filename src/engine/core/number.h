#pragma once

#include <compare>

#include "engine/core/fields.h"

namespace eng {

class Random {  // the same numbers on every platform
 public:
  explicit Random(int32_t seed);
  static Random& global();  // global: effects, music, local results; tests seed it
  double sample();
  float range(float from, float to);         // sample in [0, 1); both ends of a float range are included
  int32_t range(int32_t from, int32_t end);  // end excluded; a width below 2 gives `from` and draws nothing
 private:
  std::array<int32_t, 56> m_table{};
  int m_next = 0, m_second = 31;
};
float noise(float x, float y);  // smooth, about 0 to 1, 0.5 at whole numbers
struct Decimal {
  int64_t units = 0;
  auto operator<=>(const Decimal&) const = default;
};  // exact: ten-thousandths, products in 128 bits
Decimal decimal(double);
double toDouble(Decimal);
Decimal operator+(Decimal, Decimal);
Decimal operator-(Decimal, Decimal);
Decimal operator*(Decimal, Decimal);
Decimal operator/(Decimal, Decimal);
struct CurveKey {
  float t = 0, v = 0, in = 0, out = 0;
  FIELDS(t, v, in, out)
};
struct Curve {
  std::vector<CurveKey> keys;
  float at(float t) const;
  FIELDS(keys)
};  // no keys: the line from 0 to 1
struct Ease {
  ENUM(Kind, uint8_t, OutQuad, Linear, InQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart,
       InSine, OutSine, InOutSine, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack,
       OutBounce)
};  // OutQuad where nothing is said

}  // namespace eng
