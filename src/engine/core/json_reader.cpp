#include <algorithm>
#include <bit>
#include <nlohmann/json.hpp>

#include "engine/core/json_node.h"

namespace eng {

// Builds a value from what the library reads. Nesting is limited, so that no answer from outside exhausts the stack
// when the value is written or freed.
struct JsonReader : nlohmann::json::json_sax_t {
  static constexpr size_t kDeepest = 200;
  std::string_view source;
  Json whole;
  std::vector<Json::Node*> open;

  bool put(Json value) {
    if (open.empty())
      whole = std::move(value);
    else
      open.back()->values.push_back(std::move(value));
    return true;
  }
  bool begin(Json::Kind kind) {
    if (open.size() == kDeepest) throw Error("JSON: nested too deeply");
    auto* node = new Json::Node(kind);
    put(Json(node));
    open.push_back(node);
    return true;
  }
  bool end() {
    open.pop_back();
    return true;
  }

  bool null() override { return put({}); }
  bool boolean(bool v) override { return put(v); }
  bool number_integer(int64_t v) override { return put(v); }
  bool number_unsigned(uint64_t v) override { return put(v); }
  bool number_float(double, const std::string& digits) override {
    return put(Json(new Json::Node(Json::Number, digits)));
  }
  bool string(std::string& v) override { return put(v); }
  bool binary(binary_t&) override { return false; }
  bool start_object(size_t) override { return begin(Json::Object); }
  bool start_array(size_t) override { return begin(Json::List); }
  bool end_object() override { return end(); }
  bool end_array() override { return end(); }
  bool key(std::string& name) override {
    open.back()->keys.push_back(std::move(name));
    return true;
  }

  // The library's own words quote what it read, which may be a password.
  bool parse_error(size_t read, const std::string&, const nlohmann::json::exception& e) override {
    const std::string_view before = source.substr(0, read > 0 ? read - 1 : 0), said = e.what();
    const bool noValue = said.find("while parsing value") != said.npos && said.find("invalid string") == said.npos;
    throw Error("JSON, line " + std::to_string(1 + std::ranges::count(before, '\n')) + ", column " +
                std::to_string(before.size() - before.rfind('\n')) + ": " +
                (read > source.size() ? "the text ends too early"
                 : noValue            ? "no value here"
                                      : "this cannot stand here"));
  }
};

// Servers write what the library refuses: line breaks and tabs inside texts, and half a letter where a nickname was cut
// short. The former are escaped, the latter becomes the sign for an unknown letter. Nothing else moves.
static std::string mendedJson(std::string_view text) {
  const auto half = [&](size_t at, std::string_view digits) {
    return at + 6 <= text.size() && text.substr(at, 2) == "\\u" && (text[at + 2] | 32) == 'd' &&
           digits.find(char(text[at + 3] | 32)) != digits.npos;
  };
  std::string out;
  out.reserve(text.size());
  bool quoted = false;
  for (size_t i = 0; i < text.size();) {
    const char c = text[i];
    size_t taken = 1;
    std::string instead;
    if (c == '"') {
      quoted = !quoted;
    } else if (quoted && uint8_t(c) < 0x20) {
      instead = {'\\', 'u', '0', '0', char('0' + (c >> 4)), "0123456789abcdef"[c & 15]};
    } else if (quoted && uint8_t(c) >= 0x80) {
      const size_t whole = size_t(std::countl_one(uint8_t(c)));
      while (taken < whole && i + taken < text.size() && (text[i + taken] & 0xC0) == 0x80) ++taken;
      if (whole == 1 || taken < whole) instead = "\\ufffd";
    } else if (quoted && c == '\\') {
      const bool pair = half(i, "89ab") && half(i + 6, "cdef"), lone = !pair && half(i, "89abcdef");
      taken = pair ? 12 : lone ? 6 : 2;
      if (lone) instead = "\\ufffd";
    }
    out += instead.empty() ? text.substr(i, taken) : instead;
    i += taken;
  }
  return out;
}

Json Json::parse(std::string_view text) {
  const std::string mended = mendedJson(text);
  JsonReader reader;
  reader.source = mended;
  nlohmann::json::sax_parse(mended, &reader);
  return reader.whole;
}

}  // namespace eng
