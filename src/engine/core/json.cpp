#include "engine/core/json.h"

#include <atomic>
#include <charconv>
#include <cmath>
#include <cstring>

#include "engine/core/registry.h"
#include "engine/core/text.h"

namespace eng {

struct Json::Node {
  Kind kind = None;
  std::string text{};  // a text, or a number's digits; a truth is "1" or empty
  std::vector<std::string> keys{};
  std::vector<Json> values{};
  std::atomic<int> holders = 1;

  explicit Node(Kind k, std::string t = {}) : kind(k), text(std::move(t)) {}
  Node(const Node& o) : kind(o.kind), text(o.text), keys(o.keys), values(o.values) {}
  int place(std::string_view key) const {  // of two with one name the last one counts
    int i = int(keys.size()) - 1;
    while (i >= 0 && keys[size_t(i)] != key) --i;
    return i;
  }
};

// Reads one text from front to back. Nesting is limited, so that no answer from outside exhausts the stack.
struct JsonReader {
  std::string_view s;
  size_t at = 0;
  int depth = 0;

  [[noreturn]] void fail(const std::string& what) const {
    size_t line = 1, start = 0;
    for (size_t i = 0; i < at && i < s.size(); ++i)
      if (s[i] == '\n') ++line, start = i + 1;
    throw Error("JSON, line " + std::to_string(line) + ", column " + std::to_string(at - start + 1) + ": " + what);
  }
  char peek() {
    while (at < s.size() && (s[at] == ' ' || s[at] == '\t' || s[at] == '\r' || s[at] == '\n')) ++at;
    return at < s.size() ? s[at] : '\0';
  }
  bool take(char c) {
    if (peek() != c) return false;
    ++at;
    return true;
  }
  Json whole() {
    if (s.substr(0, 3) == "\xEF\xBB\xBF") at = 3;
    Json v = value();
    if (peek() || at < s.size()) fail("more text after the end");
    return v;
  }
  Json value() {
    const char c = peek();
    if (c == '"') return Json(new Json::Node(Json::Text, quoted()));
    if (c == '-' || (c >= '0' && c <= '9')) return Json(new Json::Node(Json::Number, digits()));
    if (c == '{' || c == '[') return members(c == '{' ? Json::Object : Json::List);
    for (const std::string_view word : {"true", "false", "null"})
      if (s.substr(at, word.size()) == word) {
        at += word.size();
        return word == "null" ? Json() : Json(word == "true");
      }
    fail(at < s.size() ? "no value here" : "the text ends too early");
  }
  Json members(Json::Kind kind) {
    if (++depth > 200) fail("nested too deeply");
    const char close = kind == Json::Object ? '}' : ']';
    auto* node = new Json::Node(kind);
    Json all(node);
    ++at;
    for (bool first = true; !take(close); first = false) {
      if (!first && !take(',')) fail(std::string("\",\" or \"") + close + "\" must stand here");
      if (kind == Json::Object) {
        if (peek() != '"') fail("a name in quotes must stand here");
        node->keys.push_back(quoted());
        if (!take(':')) fail("\":\" must stand here");
      }
      node->values.push_back(value());
    }
    --depth;
    return all;
  }
  std::string digits() {
    const size_t from = at;
    const auto some = [this] {
      const size_t first = at;
      while (at < s.size() && s[at] >= '0' && s[at] <= '9') ++at;
      if (at == first) fail("a digit must stand here");
    };
    if (s[at] == '-') ++at;
    some();
    if (at < s.size() && s[at] == '.') ++at, some();
    if (at < s.size() && (s[at] == 'e' || s[at] == 'E')) {
      ++at;
      if (at < s.size() && (s[at] == '+' || s[at] == '-')) ++at;
      some();
    }
    return std::string(s.substr(from, at - from));
  }
  uint32_t unit() {  // four hexadecimal digits
    uint32_t v = 0;
    const char* from = s.data() + at;
    if (s.size() - at < 4 || std::from_chars(from, from + 4, v, 16).ptr != from + 4) fail("\\u needs four digits");
    at += 4;
    return v;
  }
  std::string quoted() {
    std::string out;
    for (++at;;) {
      const size_t plain = std::min(s.find_first_of("\"\\", at), s.size());
      out += s.substr(at, plain - at);
      at = plain;
      if (at + 1 >= s.size() && (at >= s.size() || s[at] != '"')) fail("a text without an end");
      if (s[at++] == '"') return out;
      const char c = s[at++];
      if (c == 'u') {
        uint32_t sign = unit();
        if (sign >= 0xD800 && sign < 0xDC00 && s.substr(at, 2) == "\\u") {
          const size_t back = at;
          at += 2;
          const uint32_t low = unit();
          if (low >= 0xDC00 && low < 0xE000)
            sign = 0x10000 + ((sign - 0xD800) << 10) + (low - 0xDC00);
          else
            at = back;
        }
        utf8(out, sign >= 0xD800 && sign < 0xE000 ? 0xFFFD : sign);
      } else {
        const size_t which = std::string_view("\"\\/bfnrt").find(c);
        if (which == std::string_view::npos) fail("unknown sign after \"\\\"");
        out += "\"\\/\b\f\n\r\t"[which];
      }
    }
  }
  static void utf8(std::string& out, uint32_t sign) {
    if (sign < 0x80) {
      out += char(sign);
      return;
    }
    const int more = sign < 0x800 ? 1 : sign < 0x10000 ? 2 : 3;
    out += char((more == 1 ? 0xC0 : more == 2 ? 0xE0 : 0xF0) | sign >> (6 * more));
    for (int i = more - 1; i >= 0; --i) out += char(0x80 | (sign >> (6 * i) & 0x3F));
  }
};

namespace {

void jsonQuote(std::string& out, std::string_view s) {
  out += '"';
  for (const char c : s) {
    const size_t which = std::string_view("\"\\\b\f\n\r\t").find(c);
    if (which != std::string_view::npos) {
      out += '\\';
      out += "\"\\bfnrt"[which];
    } else if (uint8_t(c) < 0x20) {
      out += "\\u00";
      out += "0123456789abcdef"[c >> 4];
      out += "0123456789abcdef"[c & 15];
    } else {
      out += c;
    }
  }
  out += '"';
}

std::string jsonDigits(double v) {
  if (!std::isfinite(v)) throw Error("JSON cannot hold an endless number");
  char buffer[32];
  return {buffer, std::to_chars(buffer, buffer + sizeof buffer, v).ptr};
}

int64_t loadWhole(const void* from, const FieldType& type) {
  int64_t v = 0;
  std::memcpy(&v, from, type.bytes);
  const int unused = 64 - 8 * type.bytes;
  return type.sign ? v << unused >> unused : v;
}

void storeWhole(void* to, const FieldType& type, int64_t v) {
  const int64_t was = loadWhole(to, type);
  std::memcpy(to, &v, type.bytes);
  if (loadWhole(to, type) == v) return;
  std::memcpy(to, &was, type.bytes);
  throw Error(std::to_string(v) + " does not fit");
}

void fillOne(void* data, const FieldType& type, const Json& from) {
  switch (type.kind) {
    case FieldType::Bool:
      *static_cast<bool*>(data) = from.truth();
      break;
    case FieldType::Int:
      storeWhole(data, type, from.whole());
      break;
    case FieldType::Enum: {
      int64_t value = 0;
      if (from.kind() != Json::Text || !valueIn(type.names, from.text(), value)) value = from.whole();
      storeWhole(data, type, value);
      break;
    }
    case FieldType::Float:
      if (type.bytes == 4)
        *static_cast<float*>(data) = float(from.number());
      else
        *static_cast<double*>(data) = from.number();
      break;
    case FieldType::Text:
      *static_cast<std::string*>(data) = from.text();
      break;
    case FieldType::Floats:
      for (int i = 0; i < type.bytes / 4; ++i) {
        const Json v = from.kind() == Json::List
                           ? from.at(i)
                           : from[std::string_view(type.bytes == 16 ? "rgba" : "xyz").substr(size_t(i), 1)];
        if (v.kind() != Json::None) static_cast<float*>(data)[i] = float(v.number());
      }
      break;
    case FieldType::Record: {
      Fields all;
      type.fields(data, all);
      from.fill(all);
      break;
    }
    case FieldType::List:
      if (from.kind() != Json::List) throw Error("a list must stand here");
      if (!type.resize(data, size_t(from.count())))
        throw Error("the list has " + std::to_string(from.count()) + " values");
      for (int i = 0; i < from.count(); ++i) fillOne(type.at(data, size_t(i)), *type.item, from.at(i));
      break;
    case FieldType::Link:
    case FieldType::Event:
      break;
  }
}

Json jsonOf(void* data, const FieldType& type) {
  switch (type.kind) {
    case FieldType::Bool:
      return *static_cast<bool*>(data);
    case FieldType::Int:
    case FieldType::Enum: {
      const int64_t v = loadWhole(data, type);
      return type.sign ? Json(v) : Json(uint64_t(v));
    }
    case FieldType::Float:
      return type.bytes == 4 ? text::Value(*static_cast<float*>(data)).real : *static_cast<double*>(data);
    case FieldType::Text:
      return *static_cast<std::string*>(data);
    case FieldType::Floats: {
      Json all = Json::object();
      for (int i = 0; i < type.bytes / 4; ++i)
        all.set(std::string_view(type.bytes == 16 ? "rgba" : "xyz").substr(size_t(i), 1),
                text::Value(static_cast<float*>(data)[i]).real);
      return all;
    }
    case FieldType::Record: {
      Fields all;
      type.fields(data, all);
      return Json::of(all);
    }
    case FieldType::List: {
      Json all = Json::list();
      for (size_t i = 0; i < type.count(data); ++i) all.add(jsonOf(type.at(data, i), *type.item));
      return all;
    }
    case FieldType::Link:
    case FieldType::Event:
      break;
  }
  return {};
}

}  // namespace

Json::Json(int64_t v, Kind kind, bool isUnsigned)
    : m_node(new Node(kind, kind == Truth ? (v ? "1" : "")
                            : isUnsigned  ? std::to_string(uint64_t(v))
                                          : std::to_string(v))) {}
Json::Json(double v) : m_node(new Node(Number, jsonDigits(v))) {}
Json::Json(std::string_view v) : m_node(new Node(Text, std::string(v))) {}
Json::Json(const Json& o) : m_node(o.m_node) {
  if (m_node) ++m_node->holders;
}
Json::~Json() {
  if (m_node && --m_node->holders == 0) delete m_node;
}

Json Json::object() { return Json(new Node(Object)); }
Json Json::list() { return Json(new Node(List)); }
Json Json::parse(std::string_view text) { return JsonReader{text}.whole(); }

std::string Json::write() const {
  std::string out;
  const auto put = [&out](const auto& self, const Json& v) -> void {
    switch (v.kind()) {
      case None:
        out += "null";
        break;
      case Truth:
        out += v.truth() ? "true" : "false";
        break;
      case Number:
        out += v.m_node->text;
        break;
      case Text:
        jsonQuote(out, v.m_node->text);
        break;
      case List:
      case Object: {
        const Node& n = *v.m_node;
        out += n.kind == Object ? '{' : '[';
        for (size_t i = 0; i < n.values.size(); ++i) {
          if (i) out += ',';
          if (n.kind == Object) {
            jsonQuote(out, n.keys[i]);
            out += ':';
          }
          self(self, n.values[i]);
        }
        out += n.kind == Object ? '}' : ']';
      }
    }
  };
  put(put, *this);
  return out;
}

Json::Kind Json::kind() const { return m_node ? m_node->kind : None; }
int Json::count() const { return m_node ? int(m_node->values.size()) : 0; }
bool Json::has(std::string_view key) const { return m_node && m_node->place(key) >= 0; }

Json Json::operator[](std::string_view key) const {
  const int i = m_node ? m_node->place(key) : -1;
  return i < 0 ? Json() : m_node->values[size_t(i)];
}

Json Json::at(int i) const {
  if (i < 0 || i >= count()) throw Error("JSON: no value " + std::to_string(i) + " among " + std::to_string(count()));
  return m_node->values[size_t(i)];
}

std::string_view Json::key(int i) const {
  if (kind() != Object || i < 0 || i >= count()) throw Error("JSON: no member " + std::to_string(i));
  return m_node->keys[size_t(i)];
}

std::string Json::text() const {
  switch (kind()) {
    case None:
      return {};
    case Truth:
      return truth() ? "True" : "False";
    case Number:
    case Text:
      return m_node->text;
    case List:
    case Object:
      break;
  }
  return write();
}

double Json::number() const {
  double v = 0;
  if (kind() == Truth) return truth();
  if (kind() != None && (kind() > Text || !text::parse(m_node->text, v))) throw Error("JSON: no number: " + text());
  return v;
}

int64_t Json::whole() const {
  if (kind() == Number || kind() == Text) {
    const char *from = m_node->text.data(), *end = from + m_node->text.size();
    int64_t v = 0;
    if (const auto r = std::from_chars(from, end, v); r.ec == std::errc() && r.ptr == end) return v;
    uint64_t large = 0;
    if (const auto r = std::from_chars(from, end, large); r.ec == std::errc() && r.ptr == end) return int64_t(large);
  }
  const double v = number();
  if (!(std::abs(v) < 9.2e18)) throw Error("JSON: the number does not fit: " + text());
  return int64_t(v);
}

bool Json::truth() const {
  switch (kind()) {
    case None:
      return false;
    case Truth:
      return !m_node->text.empty();
    case Number:
      return number() != 0;
    case Text:
      if (m_node->text == "true" || m_node->text == "True") return true;
      if (m_node->text == "false" || m_node->text == "False") return false;
      [[fallthrough]];
    case List:
    case Object:
      break;
  }
  throw Error("JSON: neither true nor false: " + text());
}

// The node to write to: of the kind that the call needs, and this value's alone.
Json::Node& Json::own(Kind kind) {
  if (!m_node) m_node = new Node(kind);
  if (m_node->kind != kind) throw Error(kind == List ? "JSON: not a list" : "JSON: not an object");
  if (m_node->holders > 1) *this = Json(new Node(*m_node));
  return *m_node;
}

Json& Json::set(std::string_view key, Json value) {
  Node& n = own(Object);
  if (const int i = n.place(key); i >= 0) {
    n.values[size_t(i)] = std::move(value);
  } else {
    n.keys.emplace_back(key);
    n.values.push_back(std::move(value));
  }
  return *this;
}

Json& Json::add(Json value) {
  own(List).values.push_back(std::move(value));
  return *this;
}

Json& Json::remove(std::string_view key) {
  Node& n = own(Object);
  if (const int i = n.place(key); i >= 0) {
    n.keys.erase(n.keys.begin() + i);
    n.values.erase(n.values.begin() + i);
  }
  return *this;
}

void Json::fill(const Fields& fields) const {
  if (kind() != Object) throw Error("JSON: an object must stand here, not " + text());
  for (const Field& f : fields.list) {
    const Json v = (*this)[f.name];
    if (v.kind() == None) continue;
    try {
      fillOne(f.data, *f.type, v);
    } catch (const Error& e) {
      throw Error(std::string(f.name) + ": " + e.what());
    }
  }
}

Json Json::of(const Fields& fields) {
  Json all = object();
  for (const Field& f : fields.list)
    if (f.type->kind != FieldType::Link && f.type->kind != FieldType::Event) all.set(f.name, jsonOf(f.data, *f.type));
  return all;
}

}  // namespace eng
