/*
 * Keeps texts in an SQLite table behind a map of waiting changes. Setting and deleting touch only
 * the map, GetString() asks it before the table, and Flush() carries it over entry by entry in key
 * order.
 */
#include "vyrn/base/local_storage.h"

#include <algorithm>

#include "engine/assets/asset.h"
#include "engine/engine.h"
#include "engine/service/store.h"

namespace Lib {

namespace {

std::string prepared(std::string_view name) {
  const Ref<Bundle> kit = Bundle::folder("kit");
  // Copied only while there is no file yet, else each start would undo the saved changes.
  if (!files::has(name) && kit) {
    const auto shipped = kit->files();
    if (std::find(shipped.begin(), shipped.end(), name) != shipped.end()) files::write(name, kit->read(name));
  }
  return std::string(name);
}

}  // namespace

LocalStorage::LocalStorage(std::string_view name) : m_connection(prepared(name)) {
  m_connection.run("create table if not exists LSKeyValue (key varchar primary key not null, value varchar)");
}

LocalStorage::~LocalStorage() {
  // An exception that leaves a destructor ends the program, so a failed write is only logged.
  try {
    Flush();
  } catch (const std::exception& e) {
    log::write(log::Failure, std::string("a local store loses its last changes: ") + e.what());
  }
}

void LocalStorage::SetString(std::string_view key, std::string_view value) { m_waiting[std::string(key)] = value; }
void LocalStorage::DeleteKey(std::string_view key) { m_waiting[std::string(key)] = std::nullopt; }

std::string LocalStorage::GetString(std::string_view key) {
  if (const auto waits = m_waiting.find(key); waits != m_waiting.end()) return waits->second.value_or("");
  const auto rows = m_connection.run("select value from LSKeyValue where key = ?", {key});
  return rows.empty() ? "" : rows[0].text(0);
}

bool LocalStorage::HasKey(std::string_view key) {
  return !m_connection.run("select key from LSKeyValue where key = ?", {key}).empty();
}

void LocalStorage::DeleteAll() {
  // Otherwise a later Flush() would write the waiting texts back.
  m_waiting.clear();
  m_connection.run("delete from LSKeyValue");
}

void LocalStorage::Flush() {
  while (!m_waiting.empty()) {
    const auto& [key, value] = *m_waiting.begin();
    if (value)
      m_connection.run("insert or replace into LSKeyValue (key, value) values (?, ?)", {key, *value});
    else
      m_connection.run("delete from LSKeyValue where key = ?", {key});
    // Erased only after its statement has succeeded, and last, since key and value refer into this
    // entry.
    m_waiting.erase(m_waiting.begin());
  }
}

}  // namespace Lib
