#include "engine/assets/value.h"

#include <cmath>

#include "engine/core/text.h"

namespace eng {
namespace {

std::string_view withoutSpace(std::string_view s) {
  const auto space = [](char c) { return c == ' ' || c == '\n' || c == '\t' || c == '\r'; };
  while (!s.empty() && space(s.front())) s.remove_prefix(1);
  while (!s.empty() && space(s.back())) s.remove_suffix(1);
  return s;
}

double numberIn(std::string_view text) {
  double v = 0;
  if (!text::parse(text, v)) throw Error("'" + std::string(text) + "' is no number");
  return v;
}

void readWhole(const Field& f, std::string_view text) {
  const FieldType& type = *f.type;
  if (int64_t v = 0; type.kind == FieldType::Enum && valueIn(type.names, text, v)) return f.setNumber(double(v));
  if (int64_t v = 0; type.bytes == 8 && text::parse(text, v)) {  // a double would lose the last digits
    *static_cast<int64_t*>(f.data) = v;
    return;
  }
  if (type.kind == FieldType::Enum) throw Error("'" + std::string(text) + "' is none of " + std::string(type.names));
  const double v = numberIn(text);
  if (v != std::floor(v)) throw Error("'" + std::string(text) + "' is no whole number");
  f.setNumber(v);
  if (f.number() != v) throw Error("'" + std::string(text) + "' does not fit");
}

void readFloats(const Field& f, std::string_view text) {
  const auto parts = split(text, ' ');
  if (parts.empty() || parts.size() > f.type->bytes / 4u)
    throw Error("'" + std::string(text) + "' needs " + std::to_string(f.type->bytes / 4) + " numbers");
  for (size_t i = 0; i < parts.size(); ++i) static_cast<float*>(f.data)[i] = float(numberIn(parts[i]));
}

void readList(const Field& f, std::string_view text) {
  const FieldType& item = *f.type->item;
  const bool apart = item.kind == FieldType::Text || item.kind == FieldType::Floats;
  const auto parts = withoutSpace(text).empty() ? std::vector<std::string_view>() : split(text, apart ? '|' : ' ');
  if (!f.type->resize(f.data, parts.size()))
    throw Error(std::to_string(parts.size()) + " values for " + std::to_string(f.type->count(f.data)) + " places");
  for (size_t i = 0; i < parts.size(); ++i)
    if (parts[i] != "none") readValue({f.name, f.type->at(f.data, i), &item}, parts[i]);
}

}  // namespace

std::vector<std::string_view> split(std::string_view text, char at) {
  std::vector<std::string_view> parts;
  while (true) {
    const size_t end = at == ' ' ? text.find_first_of(" \n\t\r") : text.find(at);
    const std::string_view part = withoutSpace(text.substr(0, end));
    if (at != ' ' || !part.empty()) parts.push_back(part);
    if (end == text.npos) return parts;
    text.remove_prefix(end + 1);
  }
}

void readValue(const Field& f, std::string_view text) {
  switch (f.type->kind) {
    case FieldType::Text:
      *static_cast<std::string*>(f.data) = text;
      return;
    case FieldType::Bool:
      if (text != "true" && text != "false") throw Error("'" + std::string(text) + "' is neither true nor false");
      *static_cast<bool*>(f.data) = text == "true";
      return;
    case FieldType::Int:
    case FieldType::Enum:
      return readWhole(f, withoutSpace(text));
    case FieldType::Float:
      return f.setNumber(numberIn(withoutSpace(text)));
    case FieldType::Floats:
      return readFloats(f, text);
    case FieldType::List:
      return readList(f, text);
    default:
      throw Error("no attribute can hold it");
  }
}

bool fitsPattern(std::string_view name, std::string_view pattern) {
  size_t n = 0, p = 0, star = pattern.npos, retry = 0;
  while (n < name.size()) {
    if (p < pattern.size() && pattern[p] == '*') {
      star = p++;
      retry = n;
    } else if (p < pattern.size() && pattern[p] == name[n]) {
      ++n, ++p;
    } else if (star != pattern.npos) {
      p = star + 1;
      n = ++retry;
    } else {
      return false;
    }
  }
  return pattern.find_first_not_of('*', p) == pattern.npos;
}

}  // namespace eng
