#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Ub3CsvReader {

// Lines of comma-separated tables. A field may stand in quotes; a quote inside it is written twice.
struct CsvReader {
  static std::vector<std::string> CSVParser(std::string_view line);  // nothing at all for a malformed line
};

}  // namespace Ub3CsvReader
