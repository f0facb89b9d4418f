#pragma once

#include <map>
#include <optional>

#include "engine/service/database.h"

namespace Lib {

// Texts by key in an SQLite file of the client's folder. Changes wait in memory until Flush() or the end of the store;
// reading sees them already. Not for secrets.
//
//   Lib::LocalStorage store("VersionState");
//   store.SetString("installed", "True");
class LocalStorage {
 public:
  explicit LocalStorage(std::string_view name);  // its first content may come with the client, from assets/kit/
  ~LocalStorage();                               // writes what waits
  LocalStorage(const LocalStorage&) = delete;

  void SetString(std::string_view key, std::string_view value);
  std::string GetString(std::string_view key);  // "": there is none
  void DeleteKey(std::string_view key);
  void DeleteAll();                   // at once
  bool HasKey(std::string_view key);  // in the file: what waits doesn't count
  void Flush();                       // throws at the first statement that fails; what is not written goes on waiting

 private:
  eng::Database m_connection;
  std::map<std::string, std::optional<std::string>, std::less<>> m_waiting;  // none: to be deleted
};

}  // namespace Lib
