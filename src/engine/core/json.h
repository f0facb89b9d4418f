#pragma once

#include "engine/core/fields.h"

namespace eng {

// A JSON value. Members keep their order and numbers their digits, so that what was read is written again as it was,
// and 64-bit numbers are exact. Copies are cheap and independent of each other; they may travel between threads.
//
//   Json j = Json::parse(answer);          if (j["Code"].whole() == 0) use(j["Data"]["name"].text());
//   Json ask = Json::object().set("id", 7).set("bets", Json::list().add(10).add(20));
//
// What is missing reads as none: an empty text, 0, false. A text that holds a number reads as that number; any other
// mismatch throws an Error.
class Json {
 public:
  ENUM(Kind, uint8_t, None, Truth, Number, Text, List, Object)

  Json() = default;  // none, written as null
  template <class T>
    requires(std::is_integral_v<T> || std::is_enum_v<T>)
  Json(T v) : Json(int64_t(v), std::is_same_v<T, bool> ? Truth : Number, std::is_same_v<T, uint64_t>) {}
  Json(double);
  Json(std::string_view);
  Json(const std::string& v) : Json(std::string_view(v)) {}
  Json(const char* v) : Json(std::string_view(v)) {}
  Json(const Json&);
  Json(Json&& o) noexcept : m_node(std::exchange(o.m_node, nullptr)) {}
  Json& operator=(Json o) noexcept {
    std::swap(m_node, o.m_node);
    return *this;
  }
  ~Json();

  static Json object();
  static Json list();
  static Json parse(std::string_view text);  // throws an Error with the line and column
  std::string write() const;                 // in one line, without blanks

  Kind kind() const;
  bool has(std::string_view key) const;
  Json operator[](std::string_view key) const;
  Json at(int i) const;               // of a list, or an object's member in its order; throws outside
  std::string_view key(int i) const;  // an object's; valid until the value changes
  int count() const;
  std::string text() const;  // a number's digits, "True" or "False"; lists and objects as write() has them
  double number() const;
  int64_t whole() const;  // truncates; an unsigned 64-bit number comes back by a cast
  bool truth() const;

  Json& set(std::string_view key, Json value);  // replaces in place, else appends; makes an object of none
  Json& add(Json value);                        // makes a list of none
  Json& remove(std::string_view key);

  // Records, by exact field name. What the text lacks, or has as null, keeps its value; links and events are passed
  // over.
  void fill(const Fields&) const;
  static Json of(const Fields&);
  template <class T>
    requires requires(T& t, Fields& f) { t.fields(f); }
  void fill(T& record) const {
    Fields all;
    record.fields(all);
    fill(all);
  }
  template <class T>
    requires requires(T& t, Fields& f) { t.fields(f); }
  static Json of(T& record) {
    Fields all;
    record.fields(all);
    return of(all);
  }

 private:
  struct Node;
  friend struct JsonReader;
  explicit Json(Node* n) : m_node(n) {}
  Json(int64_t, Kind, bool isUnsigned);
  Node& own(Kind);
  Node* m_node = nullptr;
};

}  // namespace eng
