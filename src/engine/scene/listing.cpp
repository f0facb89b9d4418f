/*
 * Writes out a build as text: a heading for each run of parts on the same object, then each
 * component with its fields below it. Build::listing() walks the parts in their order and hands a
 * field to shown(), which picks the wording by the kind of its type. Records and lists go back
 * into shown() for what they hold, so nested data is told to its full depth. Links end at a path
 * or a name and are not followed, which keeps objects that point at each other from looping.
 */
#include <algorithm>

#include "engine/assets/asset.h"
#include "engine/core/text.h"
#include "engine/scene/build.h"

// What `make scene` prints: every object with its components, every field with what it holds.
namespace eng::scene {

namespace {

std::string shown(const Field& f);

std::string shownThing(const Thing* t) {
  if (!t) return "none";
  if (const auto* o = dynamic_cast<const Object*>(t)) return o->path();
  if (const auto* c = dynamic_cast<const Component*>(t)) return c->object().path() + ":" + typeName(typeid(*t));
  const auto* asset = dynamic_cast<const Asset*>(t);
  return typeName(typeid(*t)) + " " + (asset ? asset->name : "");
}

std::string shownRecord(void* record, const FieldType& type) {
  Fields fields;
  type.fields(record, fields);
  std::string s;
  for (const Field& f : fields.list) s += (s.empty() ? "" : ", ") + std::string(f.name) + " " + shown(f);
  return "{" + s + "}";
}

std::string shown(const Field& f) {
  const FieldType& type = *f.type;
  switch (type.kind) {
    case FieldType::Bool:
      return f.number() != 0 ? "true" : "false";
    case FieldType::Text:
      return "\"" + *static_cast<const std::string*>(f.data) + "\"";
    case FieldType::Enum: {
      // A value that has no name in the enum is told as its number.
      const std::string_view name = nameIn(type.names, int64_t(f.number()));
      return name.empty() ? text::number(f.number()) : std::string(name);
    }
    case FieldType::Floats: {
      std::string s;
      // The type tells its size in bytes, and a float takes 4: 12 bytes give three numbers, as "1
      // 2 3".
      for (int i = 0; i < type.bytes / 4; ++i) s += (i ? " " : "") + text::number(static_cast<const float*>(f.data)[i]);
      return s;
    }
    case FieldType::Record:
      return shownRecord(f.data, type);
    case FieldType::List: {
      const size_t n = type.count(f.data);
      std::string s = std::to_string(n) + " entries";
      // Entries 5 and 7 come out as "2 entries: 5 | 7", an empty list as "0 entries".
      for (size_t i = 0; i < n; ++i) s += (i ? " | " : ": ") + shown({f.name, type.at(f.data, i), type.item});
      return s;
    }
    case FieldType::Link:
      return shownThing(type.get(f.data));
    case FieldType::Event:
      return "nothing";
    case FieldType::Float:
      return type.bytes == 4 ? text::number(float(f.number())) : text::number(f.number());
    default:
      return text::number(f.number());
  }
}

}  // namespace

std::string Build::listing() const {
  std::string out;
  const Object* last = nullptr;
  for (const Part& p : m_parts) {
    const Object& o = p.component->object();
    if (&o != last) out += o.path() + (o.activeSelf() ? "" : "   (inactive)") + "\n";
    last = &o;
    out += "  " + p.element->name + (p.component->enabled() ? "" : "   (disabled)") + "\n";
    for (const Field& f : fieldsOf(*p.component).list) {
      // Notes are found by the address of the field's data, not by its name, which fields of other
      // components may share.
      const auto said = std::find_if(m_notes.begin(), m_notes.end(), [&](const auto& n) { return n.first == f.data; });
      const bool event = f.type->kind == FieldType::Event;
      out += "    " + std::string(f.name) + " = ";
      if (event && said != m_notes.end())
        out += said->second;
      else
        out += shown(f) + (said == m_notes.end() ? "" : "   (" + said->second + ")");
      out += "\n";
    }
  }
  return out;
}

}  // namespace eng::scene
