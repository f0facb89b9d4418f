#pragma once

#include <initializer_list>
#include <vector>

#include "engine/core/number.h"

namespace eng {

// Texts are UTF-8. Numbers are written with comma groups and a point, whatever the process's locale, and halves are
// rounded away from zero.
namespace text {

struct Value {  // anything that number() and format() write
  enum Kind : uint8_t { Whole, Real, Exact, Text, Truth } kind;
  int64_t whole = 0;
  double real = 0;
  std::string_view text{};
  template <class T>
    requires(std::is_integral_v<T> || std::is_enum_v<T>)
  Value(T v) : kind(std::is_same_v<T, bool> ? Truth : Whole), whole(int64_t(v)) {}
  Value(double v) : kind(Real), real(v) {}
  Value(float v);  // as the shortest text that means it: 0.1f is written 0.1
  Value(Decimal v) : kind(Exact), whole(v.units) {}
  Value(std::string_view v) : kind(Text), text(v) {}
  Value(const std::string& v) : kind(Text), text(v) {}
  Value(const char* v) : kind(Text), text(v) {}
};

// "N0" 1,234; "N" and "F" with two decimals, "F0" without groups; "D2" and "X2" with leading zeros; "000", "0.0",
// "#,##0.##" as pictures of the number; "": as many decimals as needed, 15 digits at most.
std::string number(Value, std::string_view form = "");
// "{1} of {0:N0}": places in any order and number, "{0,8}" pads on the left, "{0,-8}" on the right, "{{" is a brace. A
// place without a value stays as it is written.
std::string format(std::string_view pattern, std::initializer_list<Value>);

bool parse(std::string_view, double& out);  // reads back what number() wrote; false leaves out alone
bool parse(std::string_view, int64_t& out);

int units(std::string_view);                                   // the length in UTF-16 units
std::string part(std::string_view, int from, int count = -1);  // counted in them; -1: to the end

std::vector<std::string> split(std::string_view, std::string_view mark);        // "a,,b" at ",": "a", "", "b"
std::string replaced(std::string, std::string_view what, std::string_view by);  // wherever it stands

}  // namespace text

}  // namespace eng
