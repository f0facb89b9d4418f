/*
 * Writes numbers as text, reads them back, fills patterns and measures or cuts UTF-8 strings. On
 * the way out a Value becomes Digits, a string of decimal digits with a point position, and
 * write() rounds, pads and groups that string, so the rounding works on decimal digits and not on
 * the binary number. number() chooses the form and format() calls it for each place of a pattern.
 * On the way in both parse() functions first drop the commas through withoutGroups(), then demand
 * that the whole rest is a number. units() and part() walk the text by signAt(), which counts
 * UTF-16 units.
 */
#include "engine/core/text.h"

#include <locale.h>
#include <stdlib.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace eng::text {

namespace {

// A number as its decimal digits: value = 0.digits * 10^point.
struct Digits {
  // 123.45 has the digits "12345" and point 3; 0.05 has "5" and point -1. Zeros at either end do
  // no harm, since whole() and fraction() drop them.
  std::string digits;
  int point = 0;
  bool minus = false;

  // Keeps point + decimals digits and looks only at the first one dropped. The sign is held apart,
  // so halves go away from zero. 999.995 to 2 decimals: point 3, keep 5, the sixth digit is 5, the
  // five nines turn to zeros, a 1 goes in front and point becomes 4: 1000.00.
  void round(int decimals) {
    const int keep = point + decimals;
    if (keep >= int(digits.size())) return;
    // With keep at 0 the first digit still decides, so 0.5 to no decimals gives 1. Below 0 the
    // value is less than a tenth of the last place and vanishes.
    const bool up = keep >= 0 && digits[size_t(keep)] >= '5';
    digits.resize(size_t(std::max(keep, 0)));
    if (!up) return;
    int i = keep - 1;
    while (i >= 0 && digits[size_t(i)] == '9') digits[size_t(i--)] = '0';
    if (i >= 0) {
      ++digits[size_t(i)];
    } else {
      // Every kept digit was a 9, or none was kept: the carry needs a new place in front.
      digits.insert(digits.begin(), '1');
      ++point;
    }
  }
  // Empty for a value below 1; write() adds the zeros that the form asks for.
  std::string whole() const {
    std::string s = digits.substr(0, size_t(std::max(point, 0)));
    // A point beyond the last digit stands for zeros: "5" with point 3 is 500.
    s.resize(size_t(std::max(point, 0)), '0');
    s.erase(0, std::min(s.find_first_not_of('0'), s.size()));
    return s;
  }
  // Digits "5" with point -1, least 0 and most 4: "0" for the gap, then "05", filled to "0500" and
  // cut back to "05". Expects digits already rounded to `most`, as the resize would simply cut off
  // more.
  std::string fraction(int least, int most) const {
    std::string s = point < 0 ? std::string(size_t(std::min(-point, most)), '0') : "";
    if (point < int(digits.size())) s += digits.substr(size_t(std::max(point, 0)));
    s.resize(size_t(most), '0');
    while (int(s.size()) > least && s.back() == '0') s.pop_back();
    return s;
  }
};

// A real number must be finite here, or its text has no exponent to find; number() sorts the
// others out before. 1234.5 gives "1.23450000000000e+03", so the digits start with 12345 and point
// is 4.
Digits digitsOf(const Value& v) {
  Digits d;
  if (v.kind == Value::Real) {
    char buffer[40];
    // 14 decimals make 15 digits in all, few enough to hide binary noise: 0.1 + 0.2 comes out as
    // 0.3.
    const char* end =
        std::to_chars(buffer, buffer + sizeof buffer, std::abs(v.real), std::chars_format::scientific, 14).ptr;
    const std::string_view s(buffer, size_t(end - buffer));
    const size_t e = s.find('e');
    d.digits = std::string(s.substr(0, 1)) + std::string(s.substr(2, e - 2));
    int power = 0;
    // from_chars takes a minus but no plus, so the plus is stepped over.
    std::from_chars(s.data() + e + (s[e + 1] == '+' ? 2 : 1), end, power);
    d.point = power + 1;
    d.minus = v.real < 0;
  } else {
    // Negated as unsigned, because INT64_MIN has no positive counterpart in int64_t.
    d.digits = std::to_string(v.whole < 0 ? 0 - uint64_t(v.whole) : uint64_t(v.whole));
    // An Exact value counts ten-thousandths: 125000 has six digits and point 2, which is 12.5.
    d.point = int(d.digits.size()) - (v.kind == Value::Exact ? 4 : 0);
    d.minus = v.whole < 0;
  }
  return d;
}

std::string write(Digits d, int leastWhole, int leastFraction, int mostFraction, bool groups) {
  d.round(mostFraction);
  std::string whole = d.whole(), fraction = d.fraction(leastFraction, mostFraction);
  // Decided after rounding: -0.4 without decimals is "0", not "-0".
  const bool minus = d.minus && (!whole.empty() || fraction.find_first_not_of('0') != std::string::npos);
  if (int(whole.size()) < leastWhole) whole.insert(0, size_t(leastWhole) - whole.size(), '0');
  // Goes from right to left, so that a new comma does not shift the places still to come: 1234567
  // gets one at 4, then one at 1.
  if (groups)
    for (int i = int(whole.size()) - 3; i > 0; i -= 3) whole.insert(size_t(i), ",");
  return (minus ? "-" : "") + whole + (fraction.empty() ? "" : "." + fraction);
}

std::string shortest(const Value& v) {
  const Digits d = digitsOf(v);
  // 0.0001234 has point -3 and is written out; 0.00001234 has point -4 and becomes 1.234E-05. The
  // 20 decimals hold the three leading zeros and 15 digits that are possible here.
  if (v.kind != Value::Real || v.real == 0 || (d.point > -4 && d.point <= 15)) return write(d, 1, 0, 20, false);
  Digits one = d;
  one.point = 1;
  const int power = d.point - 1;
  return write(one, 1, 0, 14, false) + (power < 0 ? "E-" : "E+") + (std::abs(power) < 10 ? "0" : "") +
         std::to_string(std::abs(power));
}

std::string picture(const Value& v, std::string_view form) {
  const size_t point = form.find('.');
  const std::string_view whole = form.substr(0, point), fraction = point < form.size() ? form.substr(point + 1) : "";
  // Zeros demand digits, and the length after the point is the limit: "#,##0.##" means at least
  // one whole digit, none to two decimals, and groups.
  return write(digitsOf(v), int(std::count(whole.begin(), whole.end(), '0')),
               int(std::count(fraction.begin(), fraction.end(), '0')), int(fraction.size()),
               whole.find(',') != std::string_view::npos);
}

std::string_view trimmed(std::string_view s) {
  const size_t from = s.find_first_not_of(" \t\r\n");
  return from == std::string_view::npos ? "" : s.substr(from, s.find_last_not_of(" \t\r\n") + 1 - from);
}

// Drops the commas of well-formed groups, so that "1,234.5" reads and "1,2" does not.
bool withoutGroups(std::string_view s, std::string& out) {
  s = trimmed(s);
  size_t end = s.find_first_of(".eE");
  if (end == std::string_view::npos) end = s.size();
  const size_t first = s.find(',');
  for (size_t i = 0; i < s.size(); ++i) {
    // A comma belongs at each fourth place left of the point, exponent or end, from the first
    // comma on. In "1,234.5" the end is 5 and the comma at 1 fits; in "1,2" the distance is 2 and
    // it does not.
    const bool comma = first < end && i >= first && i < end && (end - i) % 4 == 0;
    if (comma != (s[i] == ',')) return false;
    if (!comma) out += s[i];
  }
  // The first comma needs a digit before it, which refuses ",123".
  return !out.empty() && (first >= end || (first > 0 && s[first - 1] >= '0' && s[first - 1] <= '9'));
}

// The bytes and the UTF-16 units of the sign at s[i]; a broken byte counts as one of each.
int signAt(std::string_view s, size_t i, int& width) {
  // The first byte tells the length. Signs of four bytes lie beyond the 16-bit range and take two
  // UTF-16 units. At the end of the text the length is cut to what is there.
  const auto c = uint8_t(s[i]);
  const size_t bytes = c < 0xC0 ? 1 : c < 0xE0 ? 2 : c < 0xF0 ? 3 : 4;
  width = bytes == 4 ? 2 : 1;
  return int(std::min(bytes, s.size() - i));
}

}  // namespace

Value::Value(float v) : kind(Real), real(v) {
  char buffer[32];
  // Widening 0.1f directly would show digits that the float never meant, so its shortest text is
  // read as a double. Infinities and NaN keep the plain conversion.
  if (std::isfinite(v)) parse({buffer, size_t(std::to_chars(buffer, buffer + sizeof buffer, v).ptr - buffer)}, real);
}

std::string number(Value v, std::string_view form) {
  if (v.kind == Value::Text) return std::string(v.text);
  if (v.kind == Value::Truth) return v.whole ? "True" : "False";
  if (v.kind == Value::Real && !std::isfinite(v.real))
    return std::isnan(v.real) ? "NaN" : v.real < 0 ? "-Infinity" : "Infinity";
  if (form.empty() || form == "G") return shortest(v);
  int places = -1;
  const char* end = form.data() + form.size();
  // A picture such as "000" passes this test too, with places 0, but matches no case below and
  // goes on to picture().
  const bool letter = form.size() == 1 || std::from_chars(form.data() + 1, end, places).ptr == end;
  if (letter && places <= 99) {
    const int decimals = places < 0 ? 2 : places;
    switch (form[0]) {
      case 'N':
      case 'n':
        return write(digitsOf(v), 1, decimals, decimals, true);
      case 'F':
      case 'f':
        return write(digitsOf(v), 1, decimals, decimals, false);
      case 'D':
      case 'd':
        // No decimals, so a real number is rounded. The sign is not counted: -1 with "D2" is
        // "-01".
        return write(digitsOf(v), std::max(places, 1), 0, 0, false);
      case 'X':
      case 'x': {
        char buffer[20];
        const int64_t whole = v.kind == Value::Real ? int64_t(v.real) : v.whole;
        // Written as unsigned bits: -1 gives sixteen f.
        std::string s(buffer, std::to_chars(buffer, buffer + sizeof buffer, uint64_t(whole), 16).ptr);
        if (form[0] == 'X')
          std::transform(s.begin(), s.end(), s.begin(), [](char c) { return c >= 'a' ? char(c - 32) : c; });
        return int(s.size()) < places ? std::string(size_t(places) - s.size(), '0') + s : s;
      }
    }
  }
  if (form.find_first_not_of("0#,.") == std::string_view::npos) return picture(v, form);
  throw Error("unknown number form \"" + std::string(form) + "\"");
}

std::string format(std::string_view pattern, std::initializer_list<Value> values) {
  std::string out;
  for (size_t i = 0; i < pattern.size(); ++i) {
    const char c = pattern[i];
    if ((c == '{' || c == '}') && i + 1 < pattern.size() && pattern[i + 1] == c) {
      out += c;
      ++i;
      continue;
    }
    const size_t close = c == '{' ? pattern.find('}', i) : std::string_view::npos;
    if (close == std::string_view::npos) {
      out += c;
      continue;
    }
    const std::string_view place = pattern.substr(i + 1, close - i - 1);
    const char* end = place.data() + place.size();
    size_t index = 0;
    int width = 0;
    auto [at, error] = std::from_chars(place.data(), end, index);
    if (error == std::errc() && at < end && *at == ',') at = std::from_chars(at + 1, end, width).ptr;
    // A place that cannot be filled writes only its brace here; the loop then copies the rest as
    // ordinary text.
    if (error != std::errc() || index >= values.size() || (at < end && *at != ':') || std::abs(width) > 999) {
      out += c;
      continue;
    }
    const std::string s = number(values.begin()[index], at < end ? std::string_view(at + 1, size_t(end - at - 1)) : "");
    // A value longer than the width is neither padded nor cut.
    const std::string padding(size_t(std::max(std::abs(width) - units(s), 0)), ' ');
    out += width > 0 ? padding + s : s + padding;
    // Continues behind the place, so braces inside an inserted value are not read as places.
    i = close;
  }
  return out;
}

bool parse(std::string_view s, double& out) {
  // Made once and kept, so that the decimal sign stays a point after any setlocale().
  static const locale_t plain = newlocale(LC_ALL_MASK, "C", nullptr);
  std::string digits;
  // strtod would also take "nan", "inf" and hexadecimal; the list of signs keeps them out.
  if (!withoutGroups(s, digits) || digits.find_first_not_of("0123456789+-.eE") != std::string::npos) return false;
  char* end = nullptr;
  const double value = strtod_l(digits.c_str(), &end, plain);
  if (*end || !std::isfinite(value)) return false;
  out = value;
  return true;
}

bool parse(std::string_view s, int64_t& out) {
  std::string digits;
  if (!withoutGroups(s, digits)) return false;
  // from_chars knows no plus, so one is skipped, but not before a minus: "+-5" stays an error.
  const char *from = digits.data() + (digits[0] == '+' && digits.size() > 1 && digits[1] != '-'),
             *end = digits.data() + digits.size();
  int64_t value = 0;
  const auto read = std::from_chars(from, end, value);
  if (read.ec != std::errc() || read.ptr != end) return false;
  out = value;
  return true;
}

int units(std::string_view s) {
  int count = 0, width = 0;
  for (size_t i = 0; i < s.size(); count += width) i += size_t(signAt(s, i, width));
  return count;
}

std::string part(std::string_view s, int from, int count) {
  std::string out;
  // In 64 bits, as from + count may exceed an int.
  const int64_t end = count < 0 ? INT64_MAX : int64_t(from) + count;
  int at = 0, width = 0;
  for (size_t i = 0; i < s.size() && at < end; at += width) {
    const int bytes = signAt(s, i, width);
    // Half of a sign that takes two units is no text: it is left out.
    if (at >= from && at + width <= end) out += s.substr(i, size_t(bytes));
    i += size_t(bytes);
  }
  return out;
}

std::vector<std::string> split(std::string_view s, std::string_view mark) {
  std::vector<std::string> parts;
  // The piece after the last mark is added as well, even when empty, so the result has at least
  // one part.
  for (size_t from = 0, end = 0; end != s.npos; from = end + mark.size()) {
    end = s.find(mark, from);
    parts.emplace_back(s.substr(from, end - from));
  }
  return parts;
}

std::string replaced(std::string s, std::string_view what, std::string_view by) {
  // Moves past the inserted text, so a `by` that contains `what` is not replaced again.
  for (size_t at = 0; (at = s.find(what, at)) != s.npos; at += by.size()) s.replace(at, what.size(), by);
  return s;
}

}  // namespace eng::text
