/*
 * Turns CSV text into two maps, one from column names to positions and one from a row's key to its
 * fields. A look-up by name finds the position first and then takes the look-up by position.
 * CSVDataManager reads a table at its first request and keeps the outcome, so bUseLocal has to be
 * set before that. A file that can't be read gives a warning and a table without its rows, not an
 * exception.
 */
#include "app/download/csv_data.h"

#include "app/config/string_table.h"
#include "app/download/download_mgr.h"
#include "app/text/csv_reader.h"

CSVData::CSVData(const std::string& csvName, bool isLocal) {
  try {
    const Ref<Bundle> bundle = isLocal ? nullptr : DownloadMgr::Instance().getAssetBundle(csvName);
    if (!isLocal && !bundle) throw Error("it is not downloaded");
    read(bundle ? bundle->read(csvName + ".csv") : plexaslib::packagedText(csvName + ".csv"));
  } catch (const std::exception& e) {
    log::write(log::Warning, "WARNING: CSVData can not find file:" + csvName + "! " + e.what());
  }
}

void CSVData::read(std::string_view text) {
  int line = 0;
  // Blank lines count too, so the names must stand on the third line of the file. A last line
  // without a break ends at size, and end + 1 then stops the loop.
  for (size_t at = 0, end = 0; at < text.size(); at = end + 1, ++line) {
    end = std::min(text.find('\n', at), text.size());
    std::string_view row = text.substr(at, end - at);
    if (row.ends_with('\r')) row.remove_suffix(1);
    if (line < 2 || row.empty()) continue;
    const auto fields = Ub3CsvReader::CsvReader::CSVParser(row);
    if (fields.empty()) throw Error("line " + std::to_string(line + 1) + " is malformed");
    if (line > 2)
      m_Data[fields[0]] = fields;
    else
      for (size_t i = 0; i < fields.size(); ++i) m_headerList[fields[i]] = i;
  }
  if (line < 3) log::write(log::Warning, "WARNING: CSVData  file content is Empty!");
}

CSVData::Value CSVData::GetValue(const std::string& row, const std::string& col) const {
  const auto column = m_headerList.find(col);
  return column == m_headerList.end() ? Value() : GetValue(row, column->second);
}

CSVData::Value CSVData::GetValue(const std::string& row, size_t col) const {
  const auto found = m_Data.find(row);
  // A row may be shorter than the header; its missing fields count as unknown.
  return found == m_Data.end() || col >= found->second.size() ? Value() : found->second[col];
}

CSVDataManager& CSVDataManager::Instance() {
  static auto& manager = *new CSVDataManager;
  return manager;
}

const CSVData& CSVDataManager::GetCsvData(const std::string& fileName) {
  const auto known = m_CSVList.find(fileName);
  // A std::map doesn't move its entries, so references handed out earlier stay good as tables are
  // added.
  return known != m_CSVList.end() ? known->second
                                  : m_CSVList.emplace(fileName, CSVData(fileName, bUseLocal)).first->second;
}
