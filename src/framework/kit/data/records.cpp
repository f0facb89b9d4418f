#include "framework/kit/data/records.h"

namespace kit {
namespace {

void dump(std::string& out, const Field& field) {
  const FieldType& type = *field.type;
  const auto items = [&](char open, size_t count, char close, const auto& item) {
    out += open;
    for (size_t i = 0; i < count; ++i) {
      if (i) out += ',';
      item(i);
    }
    out += close;
  };
  switch (type.kind) {
    case FieldType::Bool:
      out += *static_cast<const bool*>(field.data) ? "True" : "False";
      break;
    case FieldType::Int:
      out += type.bytes == 8 ? std::to_string(*static_cast<const int64_t*>(field.data))
                             : std::to_string(int64_t(field.number()));
      break;
    case FieldType::Float:
      out += type.bytes == 4 ? text::number(float(field.number())) : text::number(field.number());
      break;
    case FieldType::Enum: {
      const std::string_view name = nameIn(type.names, int64_t(field.number()));
      out += name.empty() ? text::number(field.number()) : std::string(name);
      break;
    }
    case FieldType::Text:
      out += *static_cast<const std::string*>(field.data);
      break;
    case FieldType::Floats:
      items('(', type.bytes / 4, ')', [&](size_t i) { out += text::number(static_cast<const float*>(field.data)[i]); });
      break;
    case FieldType::List:
      items('[', type.count(field.data), ']', [&](size_t i) { dump(out, {"", type.at(field.data, i), type.item}); });
      break;
    case FieldType::Record: {
      Fields fields;
      type.fields(field.data, fields);
      items('{', fields.list.size(), '}', [&](size_t i) {
        out.append(fields.list[i].name) += ':';
        dump(out, fields.list[i]);
      });
      break;
    }
    default:
      break;
  }
}

}  // namespace

std::string TraceLog::toStr(const void* value, const FieldType& type) {
  std::string line;
  dump(line, {"", const_cast<void*>(value), &type});
  return line;
}

}  // namespace kit
