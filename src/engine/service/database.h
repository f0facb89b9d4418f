#pragma once

#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/text.h"

namespace eng {

// An SQLite file in the client's folder. Values go in through the places of a statement only; the statement itself is
// written in the code, which the compiler checks:
//
//   Database db("VersionState");
//   db.run("insert or replace into LSKeyValue (key, value) values (?, ?)", {key, value});
//   for (const Database::Row& r : db.run("select value from LSKeyValue where key = ?", {key})) use(r.text(0));
//
// Errors are thrown with SQLite's words. For one thread at a time.
class Database {
 public:
  struct Sql {
    const char* text;
    template <size_t N>
    consteval Sql(const char (&s)[N]) : text(s) {}
  };
  class Row {  // columns count from 0
   public:
    int count() const { return int(m_cells.size()); }
    bool empty(int column) const { return m_cells.at(size_t(column)).empty; }
    const std::string& text(int column) const { return m_cells.at(size_t(column)).text; }
    int64_t whole(int column) const { return m_cells.at(size_t(column)).whole; }
    double number(int column) const { return m_cells.at(size_t(column)).real; }

   private:
    friend class Database;
    struct Cell {
      std::string text;
      int64_t whole = 0;
      double real = 0;
      bool empty = true;
    };
    std::vector<Cell> m_cells;
  };

  explicit Database(std::string_view file);  // made when there is none
  ~Database();
  Database(Database&&) noexcept;
  Database& operator=(Database&&) noexcept;

  std::vector<Row> run(Sql, std::initializer_list<text::Value> = {});
  int changed() const;  // rows that the last statement wrote or deleted

 private:
  struct Connection;
  std::unique_ptr<Connection> m_connection;
};

}  // namespace eng
