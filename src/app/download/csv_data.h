#pragma once

#include <map>
#include <optional>

#include "engine/engine.h"

// A table of settings: two lines for its author, then the names of the columns, then the rows, whose first field is
// their key. Each look-up has nothing for an unknown row or column.
//
//   CSVDataManager::Instance().GetCsvData("prizes").GetValue("gold", "amount")
class CSVData {
 public:
  using Value = std::optional<std::string>;
  explicit CSVData(std::string_view text) { read(text); }
  CSVData(const std::string& csvName, bool isLocal);  // of a packaged file, or a downloaded bundle

  int32_t GetRowCount() const { return int32_t(m_Data.size()); }
  Value GetValue(const std::string& row, const std::string& col) const;
  Value GetValue(int32_t row, const std::string& col) const { return GetValue(std::to_string(row), col); }
  Value GetValue(const std::string& row, size_t col) const;

 private:
  void read(std::string_view text);
  std::map<std::string, size_t> m_headerList;
  std::map<std::string, std::vector<std::string>> m_Data;
};

// Each table once.
class CSVDataManager {
 public:
  static CSVDataManager& Instance();
  static inline bool bUseLocal = true;
  const CSVData& GetCsvData(const std::string& fileName);

 private:
  std::map<std::string, CSVData> m_CSVList;
};
