/*
 * Statements run on one SQLite connection, and each is prepared once and kept for later calls.
 * run() looks it up by the address of its text, binds the values, copies the result into rows and
 * resets it, so nothing returned depends on SQLite's memory. Connection owns the handle and the
 * statements.
 */
#include "engine/service/database.h"

#include <sqlite3.h>

#include <map>

#include "engine/service/store.h"

namespace eng {

struct Database::Connection {
  sqlite3* it = nullptr;
  std::map<const char*, sqlite3_stmt*> statements;  // by the place of their text, which is in the program

  ~Connection() {
    // Statements go first: sqlite3_close refuses to close while some are left.
    for (const auto& [sql, statement] : statements) sqlite3_finalize(statement);
    sqlite3_close(it);
  }
  [[noreturn]] void fail(const char* sql) const {
    throw Error("database: " + std::string(sqlite3_errmsg(it)) + ": " + sql);
  }
};

Database::Database(std::string_view file) : m_connection(std::make_unique<Connection>()) {
  const std::string path = files::place(file);
  // Only when there is none, since files::write replaces what is there.
  if (!files::has(file)) files::write(file, "");  // an empty database, and the folders above it
  if (sqlite3_open_v2(path.c_str(), &m_connection->it, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr) !=
      SQLITE_OK)
    m_connection->fail(path.c_str());
  sqlite3_busy_timeout(m_connection->it, 2000);
  run("pragma journal_mode = wal");
  run("pragma synchronous = normal");
}

Database::~Database() = default;
// A Database that was moved from has no connection, so run() and changed() must not be called on
// it.
Database::Database(Database&&) noexcept = default;
Database& Database::operator=(Database&&) noexcept = default;

std::vector<Database::Row> Database::run(Sql sql, std::initializer_list<text::Value> values) {
  Connection& c = *m_connection;
  // A reference into the map: a new text starts as null and prepare fills the slot in place. After
  // a failed prepare it stays null, and the next call tries again.
  sqlite3_stmt*& s = c.statements[sql.text];
  if (!s && sqlite3_prepare_v2(c.it, sql.text, -1, &s, nullptr) != SQLITE_OK) c.fail(sql.text);
  if (int(values.size()) != sqlite3_bind_parameter_count(s))
    throw Error("database: " + std::to_string(values.size()) + " values for " + sql.text);
  int place = 0;
  for (const text::Value& v : values) {
    // SQLite counts places from 1.
    ++place;
    // A null pointer would be bound as NULL, so an empty text without data gets "" instead.
    if (v.kind == text::Value::Text)
      sqlite3_bind_text64(s, place, v.text.data() ? v.text.data() : "", v.text.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
    else if (v.kind == text::Value::Real)
      sqlite3_bind_double(s, place, v.real);
    else if (v.kind == text::Value::Exact)
      sqlite3_bind_double(s, place, toDouble(Decimal{v.whole}));
    else
      sqlite3_bind_int64(s, place, v.whole);
  }
  std::vector<Row> rows;
  int result = SQLITE_ROW;
  while ((result = sqlite3_step(s)) == SQLITE_ROW) {
    Row& row = rows.emplace_back();
    for (int i = 0; i < sqlite3_column_count(s); ++i) {
      Row::Cell& cell = row.m_cells.emplace_back();
      // Asked before the values are read, as SQLite leaves the type undefined once a column was
      // converted.
      cell.empty = sqlite3_column_type(s, i) == SQLITE_NULL;
      cell.whole = sqlite3_column_int64(s, i);
      cell.real = sqlite3_column_double(s, i);
      if (const void* bytes = sqlite3_column_blob(s, i))
        cell.text.assign(static_cast<const char*>(bytes), size_t(sqlite3_column_bytes(s, i)));
    }
  }
  // The words are copied before the reset, and the reset comes before the throw, so that the kept
  // statement is ready for its next use.
  const std::string problem = result == SQLITE_DONE ? "" : sqlite3_errmsg(c.it);
  sqlite3_reset(s);
  sqlite3_clear_bindings(s);
  if (!problem.empty()) throw Error("database: " + problem + ": " + sql.text);
  return rows;
}

int Database::changed() const { return sqlite3_changes(m_connection->it); }

}  // namespace eng
