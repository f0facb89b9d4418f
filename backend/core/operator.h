#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "net/wire/serializer.h"

// Another operator's house. With OPERATOR=ratio,newcomer in the environment every host keeps and tells other settings
// than its own, all such as the protocol allows. operator.cpp lists the ways, and bends by their names the fields
// that hosts send.
namespace backend {

bool isOperator(std::string_view way = "");  // any way
void bendLimits();                           // of all hosted games
std::string nicknameOf(std::string_view account);

// Walks through what a host is about to send. A path is made of the fields' names: "/m_themeSetting/m_vecBetLevel".
struct Bender {
  static void numbers(const std::string& path, std::vector<int64_t>&);
  static size_t records(const std::string& path, size_t count);  // how many of them are sent
  static int64_t number(const std::string& path, int64_t);
  static inline bool isNewcomer = true;  // nobody but the computer has bet

  template <class... F>
  void add(const char* names, F&&... f) {
    (one(eng::Fields::next(names), f), ...);
  }
  template <class T>
  void one(std::string_view name, T& f) {
    field(name, f, true);
  }
  template <class T>
  void one(std::string_view name, eng::Marked<T>& f) {
    field(name, f.field, f.mark <= 0);
  }
  template <class T>
  void field(std::string_view name, T& value, bool mayGrow) {
    using namespace Va2::Serialization;
    const std::string at = path + "/" + std::string(name);
    if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>) {
      value = T(number(at, int64_t(value)));
    } else if constexpr (Serializer::kList<T> && !std::is_same_v<T, ByteBlock>) {
      using Item = typename T::value_type;
      if constexpr (std::is_integral_v<Item> && !std::is_same_v<Item, bool>) {
        std::vector<int64_t> all(value.begin(), value.end());
        numbers(at, all);
        if (mayGrow || all.size() == value.size()) value.assign(all.begin(), all.end());
      } else if constexpr (!std::is_same_v<Item, bool>) {
        if (mayGrow) value.resize(records(at, value.size()));
        for (Item& item : value) Bender{at}.field("", item, true);
      }
    } else if constexpr (requires { value.fields(*this); }) {
      Bender inner{at};
      value.fields(inner);
    }
  }

  std::string path{};
};

}  // namespace backend
