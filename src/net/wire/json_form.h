#pragma once

#include <span>

#include "engine/core/json.h"
#include "net/wire/serializer.h"

// Records that travel as JSON text. The root name comes first, then the members' names in the order of FIELDS; without
// them the members keep their own.
//
//   FIELDS(firstVisit, totalCards)
//   JSON_NAMES("info", "ft", "tc")         {"info":{"ft":"NO","tc":3}}
#define JSON_NAMES(...) static constexpr std::string_view kJsonNames[] = {__VA_ARGS__};

namespace Va2::Serialization {

template <class T>
concept Jsonlizable = Serializable<T> && requires { T::kJsonNames[0]; };
template <class T>  // a value that is written as one text
concept TextValue = requires(T& t, const T& whole) {
  { whole.ToString() } -> std::convertible_to<std::string>;
  t.TryParse(std::string_view());
};

namespace Jsonlization {

template <class T>
eng::Json toJson(const T& value);
template <class T>
void fromJson(const eng::Json& from, T& value);

// False, and the value stays, when there is no such member.
template <class T>
bool SimpleDejsonlize(const eng::Json& node, std::string_view name, T& value) {
  if (!node.has(name)) return false;
  fromJson(node[name], value);
  return true;
}

// Visits a record's fields with their JSON names.
template <class Visit>
struct JsonFields {
  Visit visit;
  std::span<const std::string_view> names;
  template <class... F>
  void add(const char* own, F&&... f) {
    (one(own, f), ...);
  }

 private:
  template <class T>
  void one(const char*& own, T& f) {
    const std::string_view name = eng::Fields::next(own);
    visit(names.empty() ? name : names.front(), f);
    if (!names.empty()) names = names.subspan(1);
  }
  template <class T>
  void one(const char*& own, eng::Marked<T>& f) {
    one(own, f.field);
  }
};
template <class T, class Visit>
void eachJsonField(const T& record, Visit visit) {
  JsonFields<Visit> fields{visit, std::span(T::kJsonNames).subspan(1)};
  const_cast<T&>(record).fields(fields);
}

template <class T>
eng::Json toJson(const T& value) {
  if constexpr (std::is_same_v<T, std::string>) {
    return value;
  } else if constexpr (std::is_floating_point_v<T>) {
    return double(float(value));
  } else if constexpr (std::is_enum_v<T> || (std::is_integral_v<T> && sizeof(T) <= 4)) {
    return value;
  } else if constexpr (TextValue<T>) {
    return value.ToString();
  } else if constexpr (Serializer::kList<T>) {
    eng::Json all = eng::Json::list();
    for (const auto& item : value) all.add(toJson(item));
    return all;
  } else {
    static_assert(Jsonlizable<T>, "no JSON form for this type: a record needs JSON_NAMES");
    eng::Json all = eng::Json::object();
    eachJsonField(value, [&](std::string_view name, auto& field) { all.set(name, toJson(field)); });
    return all;
  }
}

template <class T>
void fromJson(const eng::Json& from, T& value) {
  if constexpr (std::is_same_v<T, std::string>) {
    value = from.text();
  } else if constexpr (std::is_same_v<T, bool>) {
    value = from.truth();
  } else if constexpr (std::is_floating_point_v<T>) {
    value = T(from.number());
  } else if constexpr (std::is_enum_v<T> || std::is_integral_v<T>) {
    value = T(from.whole());
  } else if constexpr (TextValue<T>) {
    value.TryParse(from.text());
  } else if constexpr (Serializer::kList<T>) {  // behind what the list holds
    for (int i = 0; i < from.count(); ++i) fromJson(from.at(i), value.emplace_back());
  } else {
    static_assert(Jsonlizable<T>, "no JSON form for this type: a record needs JSON_NAMES");
    eachJsonField(value, [&](std::string_view name, auto& field) { SimpleDejsonlize(from, name, field); });
  }
}

template <class T>
std::string Jsonlize(const T& record) {
  return toJson(record).write();
}
template <class T>
void Dejsonlize(std::string_view jsonString, T& value) {
  fromJson(eng::Json::parse(jsonString), value);
}

}  // namespace Jsonlization

namespace Serializer {

// As one UTF-8 text, wrapped in an object whose only member has the root name.
template <Jsonlizable T>
void JSerialize(Stream& out, const T& record) {
  writeText(out, eng::Json::object().set(T::kJsonNames[0], Jsonlization::toJson(record)).write(),
            StringType::WIDE_UTF8);
}
template <Jsonlizable T>
void JDeserialize(Stream& in, T& record) {
  std::string text;
  readText(in, text, StringType::WIDE_UTF8);
  const eng::Json all = eng::Json::parse(text);
  const bool wrapped = text.starts_with("{\"" + std::string(T::kJsonNames[0]) + "\":");
  Jsonlization::fromJson(wrapped ? all[T::kJsonNames[0]] : all, record);
}

}  // namespace Serializer
}  // namespace Va2::Serialization
