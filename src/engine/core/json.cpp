#include "engine/core/json.h"

#include <charconv>
#include <cmath>
#include <cstring>

#include "engine/core/json_node.h"
#include "engine/core/registry.h"
#include "engine/core/text.h"

namespace eng {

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
