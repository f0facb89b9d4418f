#include "engine/core/fields.h"

#include <cmath>
#include <cstring>

#include "engine/core/registry.h"

namespace eng {

namespace {

constexpr bool isNameLetter(char c) {
  return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' || c == ':' || c == '.';
}

std::string_view trimmed(std::string_view s) {
  while (!s.empty() && (s.front() == ' ' || s.front() == '\n')) s.remove_prefix(1);
  while (!s.empty() && (s.back() == ' ' || s.back() == '\n')) s.remove_suffix(1);
  return s;
}

// Walks through "CALM, STORM = 5, GALE": calls `each` with name and value until it returns true.
template <class F>
bool eachEnumerator(std::string_view names, F each) {
  int64_t next = 0;
  for (std::string_view rest = names; !trimmed(rest).empty();) {
    const size_t comma = rest.find(',');
    std::string_view one = trimmed(rest.substr(0, comma));
    rest = comma == rest.npos ? std::string_view() : rest.substr(comma + 1);
    if (const size_t equals = one.find('='); equals != one.npos) {
      const std::string value(trimmed(one.substr(equals + 1)));
      one = trimmed(one.substr(0, equals));
      if (value.size() > 2 && value[0] == '\'') {
        next = value[1];
      } else if (value.find_first_not_of("-0123456789xXabcdefABCDEFuUlL'") == value.npos) {
        next = std::strtoll(value.c_str(), nullptr, 0);
      } else if (!valueIn(names.substr(0, size_t(one.data() - names.data())), value, next)) {
        throwRange("an enumerator's value must be a number or an earlier name");
      }
    }
    if (each(one, next)) return true;
    ++next;
  }
  return false;
}

template <class To>
double readAs(const void* p) {
  To v;
  std::memcpy(&v, p, sizeof v);
  return double(v);
}

}  // namespace

std::string_view nameIn(std::string_view names, int64_t value) {
  std::string_view found;
  eachEnumerator(names, [&](std::string_view name, int64_t v) { return v == value && (found = name, true); });
  return found;
}

bool valueIn(std::string_view names, std::string_view name, int64_t& value) {
  return eachEnumerator(names, [&](std::string_view n, int64_t v) { return n == name && (value = v, true); });
}

double Field::number() const {
  switch (type->kind) {
    case FieldType::Float:
      return type->bytes == 4 ? readAs<float>(data) : readAs<double>(data);
    case FieldType::Bool:
    case FieldType::Int:
    case FieldType::Enum:
      switch (type->bytes) {
        case 1:
          return type->sign ? readAs<int8_t>(data) : readAs<uint8_t>(data);
        case 2:
          return type->sign ? readAs<int16_t>(data) : readAs<uint16_t>(data);
        case 4:
          return type->sign ? readAs<int32_t>(data) : readAs<uint32_t>(data);
        default:
          return type->sign ? readAs<int64_t>(data) : readAs<uint64_t>(data);
      }
    default:
      throwRange("this field holds no number");
  }
}

void Field::setNumber(double v) const {
  if (type->kind == FieldType::Float) {
    if (type->bytes == 4) {
      const float f = float(v);
      std::memcpy(data, &f, 4);
    } else {
      std::memcpy(data, &v, 8);
    }
  } else if (type->kind == FieldType::Bool) {
    *static_cast<bool*>(data) = v != 0;
  } else if (type->kind == FieldType::Int || type->kind == FieldType::Enum) {
    const bool big = v >= 9223372036854775808.0 && !type->sign;
    const int64_t whole = std::isnan(v)                 ? 0
                          : big                         ? int64_t(uint64_t(v))
                          : v >= 9.2233720368547758e18  ? INT64_MAX
                          : v <= -9.2233720368547758e18 ? INT64_MIN
                                                        : int64_t(v);
    std::memcpy(data, &whole, type->bytes);  // little-endian: the low bytes, so narrow ones wrap
  } else {
    throwRange("this field holds no number");
  }
}

const Field* Fields::find(std::string_view name) const {
  for (size_t i = list.size(); i-- > 0;)
    if (list[i].name == name) return &list[i];
  return nullptr;
}

std::string_view Fields::next(const char*& names) {
  const char* from = names;
  while (*from == ' ' || *from == '\n') ++from;
  const char* to = from;
  while (isNameLetter(*to)) ++to;
  if (*to == '(') {  // a mark around the name: sized(m_vecReel, 5)
    from = to + 1;
    while (*from == ' ') ++from;
    for (to = from; isNameLetter(*to);) ++to;
  }
  int depth = 0;
  for (; *names && (depth > 0 || *names != ','); ++names) depth += *names == '(' ? 1 : *names == ')' ? -1 : 0;
  if (*names) ++names;
  return {from, size_t(to - from)};
}

}  // namespace eng
