#pragma once

#include "engine/core/text.h"

// Lists as one line for logs: "1, 2, 3". Elements that have a toString() are asked for it.
struct pX_ArrayToString {
  template <class L>
  static std::string toString(const L& list) {
    return join(list, [](const auto& item) -> std::string {
      if constexpr (requires { item.toString(); })
        return item.toString();
      else
        return textOf(item);
    });
  }

 protected:
  template <class T>
  static std::string textOf(const T& item) {  // the default form, whatever else it has
    if constexpr (requires { eng::text::Value(item); })
      return eng::text::number(eng::text::Value(item));
    else
      return item.ToString();
  }
  template <class L, class F>
  static std::string join(const L& list, F form) {
    std::string all;
    for (const auto& item : list) {
      if (&item != &*std::begin(list)) all += ", ";
      all += form(item);
    }
    return all;
  }
};

struct pX_ArrayToStringEx : pX_ArrayToString {
  using pX_ArrayToString::toString;
  template <class L>
  static std::string ToString(const L& list) {
    return join(list, [](const auto& item) { return textOf(item); });
  }
  template <class L, class T>
  static std::string toString(const L& list, std::string (T::*form)() const) {  // toString(rows, &GV_Row::Short)
    return join(list, [form](const T& item) { return (item.*form)(); });
  }
};
