#pragma once

#include <initializer_list>

#include "engine/core/number.h"

namespace eng {

namespace text {  // UTF-8; comma groups and a point, whatever the process's locale
struct Value {
  enum Kind : uint8_t { Whole, Real, Exact, Text, Truth } kind;
  int64_t whole = 0;
  double real = 0;
  std::string_view text{};
  template <class T>
    requires std::is_integral_v<T>
  Value(T v) : kind(std::is_same_v<T, bool> ? Truth : Whole), whole(int64_t(v)) {}
  Value(double v) : kind(Real), real(v) {}
  Value(Decimal v) : kind(Exact), whole(v.units) {}
  Value(std::string_view v) : kind(Text), text(v) {}
  Value(const std::string& v) : kind(Text), text(v) {}
  Value(const char* v) : kind(Text), text(v) {}
};
std::string number(Value, std::string_view form = "");  // "N0", "N2", "F", "F0", "00", "000"; "": the shortest
std::string format(std::string_view pattern,
                   std::initializer_list<Value>);  // "{1} of {0:N0}": places in any order and number
bool parse(std::string_view, double& out);
bool parse(std::string_view, int64_t& out);  // reads back what number() wrote
int units(std::string_view);
std::string part(std::string_view, int from, int count = -1);  // counted in UTF-16 units
}  // namespace text

}  // namespace eng
