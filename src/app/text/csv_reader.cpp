#include "app/text/csv_reader.h"

namespace Ub3CsvReader {

std::vector<std::string> CsvReader::CSVParser(std::string_view line) {
  std::vector<std::string> fields(1);
  enum { Start, Plain, Quoted, Closed } state = Start;
  for (const char c : line) {
    std::string& field = fields.back();
    if (state == Quoted) {
      if (c == '"')
        state = Closed;
      else
        field += c;
    } else if (c == ',') {
      fields.emplace_back();
      state = Start;
    } else if (c == '"') {
      if (state == Plain) return {};
      if (state == Closed) field += c;
      state = Quoted;
    } else {
      if (state == Closed) return {};
      field += c;
      state = Plain;
    }
  }
  if (state == Quoted) return {};
  return fields;
}

}  // namespace Ub3CsvReader
