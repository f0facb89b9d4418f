#pragma once

#include "engine/core/fields.h"

namespace eng {

class Json {  // order and numbers stay as they were read
 public:
  static Json parse(std::string_view text);
  std::string write() const;  // parse throws Error with the place
  bool has(std::string_view key) const;
  Json operator[](std::string_view key) const;
  Json at(int i) const;
  int count() const;
  std::string text() const;
  double number() const;
  int64_t whole() const;
  bool truth() const;
  void fill(const Fields&) const;
  static Json of(const Fields&);  // by exact field name
 private:
  Ref<Thing> m_node;
};

}  // namespace eng
