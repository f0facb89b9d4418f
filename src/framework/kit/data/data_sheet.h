#pragma once

#include <map>

#include "engine/engine.h"

// Tables and tuning values as texts whose cells stand apart by tabs. A cell fills a field of FIELDS: a number, true or
// false, a text, a place or colour as (1, 2), a record as (a, b), a list as [a, b]; an empty one gives the type's zero,
// a colour white. A line whose first cell is empty ends the sheet. What can't be read throws, and the message tells
// sheet, row and column.
namespace kit::DataSheet {

void str_to_vlaue2(std::string_view cell, const Field& into);

// `row` gives the fields of a new row, `keyed` takes it over with the key's cell. False from it: the key is taken.
void readRows(const TextAsset&, Callback<Fields()> row, Callback<bool(std::string_view key)> keyed);
void readSet(const TextAsset&, const Fields&);

template <class T>
Fields fieldsIn(T& record) {
  Fields fields;
  record.fields(fields);
  return fields;
}

// After a heading, one row a line: its key, then its fields.
template <class K, class T>
std::map<K, T, std::less<>> CreateFromCSV(const TextAsset& sheet) {
  std::map<K, T, std::less<>> map;
  T row;
  readRows(sheet, [&] { return fieldsIn(row = T{}); }, [&](std::string_view cell) {
    K key{};
    str_to_vlaue2(cell, {"key", &key, &typeOf<K>()});
    return map.emplace(std::move(key), std::move(row)).second;
  });
  return map;
}

// One field a line, in the order of FIELDS: a name for people, then the value.
template <class T>
T CreateSetFromCSV(const TextAsset& sheet) {
  T data{};
  readSet(sheet, fieldsIn(data));
  return data;
}

}  // namespace kit::DataSheet
