/*
 * Reads tab-separated sheets into the fields of records. readRows fills one record from each line,
 * readSet one field from each line; both wrap the line in a Line, whose fill passes a cell to
 * str_to_vlaue2. That picks the conversion by the field's type and calls itself for the parts of
 * records and lists. Lines are views into the sheet's text, which must stay in place while it is
 * read.
 */
#include "framework/kit/data/data_sheet.h"

#include <algorithm>
#include <charconv>
#include <cstring>

#include "engine/assets/asset.h"
#include "framework/kit/runtime/game.h"

namespace kit::DataSheet {
namespace {

using Pieces = std::vector<std::string_view>;

std::string_view trimmed(std::string_view s, std::string_view blanks = " \t") {
  const size_t from = s.find_first_not_of(blanks);
  return from == s.npos ? "" : s.substr(from, s.find_last_not_of(blanks) - from + 1);
}

// Neighbouring marks count as one, so there are no empty words, and blank lines drop out of a
// sheet.
Pieces wordsOf(std::string_view s, std::string_view marks) {
  Pieces words;
  for (size_t at = s.find_first_not_of(marks); at != s.npos; at = s.find_first_not_of(marks, at)) {
    words.push_back(s.substr(at, s.find_first_of(marks, at) - at));
    at += words.back().size();
  }
  return words;
}

// At the commas that no bracket protects. Nothing at all is one empty block.
Pieces blocksOf(std::string_view s) {
  Pieces blocks;
  int square = 0, round = 0;
  size_t from = 0;
  for (size_t i = 0; i < s.size(); ++i) {
    // A closing bracket without an open one is ignored. `(1,2),[3,4]` gives two blocks that keep
    // their brackets.
    square += s[i] == '[' ? 1 : s[i] == ']' && square ? -1 : 0;
    round += s[i] == '(' ? 1 : s[i] == ')' && round ? -1 : 0;
    if (s[i] != ',' || square || round) continue;
    blocks.push_back(s.substr(from, i - from));
    from = i + 1;
  }
  blocks.push_back(s.substr(from));
  return blocks;
}

// Reaches from the first opening to the last closing mark, so `[[1,2],[3]]` gives `[1,2]` and
// `[3]`. Without a pair there are no blocks, while `[]` gives one empty block.
Pieces blocksBetween(std::string_view s, char open, char close) {
  const size_t from = s.find(open), to = s.rfind(close);
  return from == s.npos || to == s.npos || to < from ? Pieces() : blocksOf(s.substr(from + 1, to - from - 1));
}

template <class T>
T numberIn(std::string_view cell) {
  // Only a cell with nothing in it counts as 0; one of blanks fails below. The plus sign is
  // removed because from_chars does not accept it, and text after the number is an error.
  if (cell.empty()) return 0;
  std::string_view s = trimmed(cell);
  if (s.starts_with('+')) s.remove_prefix(1);
  T value{};
  const auto [end, error] = std::from_chars(s.begin(), s.end(), value);
  if (error != std::errc() || end != s.end()) throw Error("'" + std::string(cell) + "' is no number that fits");
  return value;
}

template <class Signed>
void readWhole(std::string_view cell, const Field& into) {
  // Parsing in the field's own type makes from_chars check the range: 200 fits one unsigned byte
  // but not a signed one.
  if (into.type->sign)
    *static_cast<Signed*>(into.data) = numberIn<Signed>(cell);
  else
    *static_cast<std::make_unsigned_t<Signed>*>(into.data) = numberIn<std::make_unsigned_t<Signed>>(cell);
}

bool flagIn(std::string_view cell) {
  // Lenient reading takes exactly `true`, so ` TRUE` is false here, while the strict way below
  // trims it, lowers it and finds it true.
  if (Game::currentOptions().lenientFlags) return cell == "true";
  std::string word(trimmed(cell));
  std::ranges::transform(word, word.begin(), [](unsigned char c) { return char(std::tolower(c)); });
  if (word != "true" && word != "false" && !cell.empty()) throw Error("'" + word + "' is neither true nor false");
  return word == "true";
}

void readFloats(std::string_view cell, const Field& into) {
  const size_t count = into.type->bytes / sizeof(float);
  auto* values = static_cast<float*>(into.data);
  // An empty cell gives a colour of ones, and zeros for other types. Numbers beyond the count are
  // ignored.
  if (cell.empty()) return void(std::fill_n(values, count, into.type == &typeOf<Color>() ? 1.0f : 0.0f));
  const Pieces words = wordsOf(cell, ", ()");
  if (words.size() < count) throw Error(text::format("'{0}' holds fewer than {1} numbers", {cell, count}));
  for (size_t i = 0; i < count; ++i) values[i] = numberIn<float>(words[i]);
}

struct Line {
  const TextAsset& sheet;
  std::string_view whole;
  std::vector<std::string> cells = text::split(whole, "\t");

  // An empty first cell ends the sheet, and the lines below it are not read.
  bool endsSheet() const { return cells[0].empty(); }
  template <class F>
  void with(size_t column, std::string_view field, F read) const {
    try {
      if (column >= cells.size()) throw Error("the cell is missing");
      read(text::replaced(cells[column], "\"", ""));
    } catch (const std::exception& e) {
      // Counts the line breaks before this line in the whole text, so blank lines that were
      // dropped still count and the row matches the sheet.
      const auto row = std::count(sheet.text.data(), whole.data(), '\n') + 1;
      throw Error(text::format("datasheet error. sheet:{0}, row:{1}, fieldName:{2}, index:{3}, msg:{4}",
                               {sheet.name, row, field, column + 1, e.what()}));
    }
  }
  void fill(size_t column, const Field& field) const {
    with(column, field.name, [&](std::string_view cell) { str_to_vlaue2(cell, field); });
  }
};

}  // namespace

void str_to_vlaue2(std::string_view cell, const Field& into) {
  const FieldType& type = *into.type;
  switch (type.kind) {
    case FieldType::Text:
      *static_cast<std::string*>(into.data) = trimmed(cell, " ");
      return;
    case FieldType::Int:
      if (type.bytes == 1) return readWhole<int8_t>(cell, into);
      if (type.bytes == 2) return readWhole<int16_t>(cell, into);
      return type.bytes == 4 ? readWhole<int32_t>(cell, into) : readWhole<int64_t>(cell, into);
    case FieldType::Float:
      return into.setNumber(numberIn<double>(cell));
    case FieldType::Bool:
      *static_cast<bool*>(into.data) = flagIn(cell);
      return;
    case FieldType::Floats:
      return readFloats(cell, into);
    case FieldType::Record: {
      const Pieces blocks = blocksBetween(cell, '(', ')');
      // A cell without parentheses leaves the record's fields as they are.
      if (blocks.empty()) return;
      Fields fields;
      type.fields(into.data, fields);
      if (blocks.size() < fields.list.size()) throw Error("'" + std::string(cell) + "' holds too few values");
      for (size_t i = 0; i < fields.list.size(); ++i) str_to_vlaue2(blocks[i], fields.list[i]);
      return;
    }
    case FieldType::List: {
      const Pieces blocks = blocksBetween(cell, '[', ']');
      // The list gets its length before its items are filled, because `at` points into it.
      if (!type.resize(into.data, blocks.size())) throw Error("'" + std::string(cell) + "' has another length");
      for (size_t i = 0; i < blocks.size(); ++i)
        str_to_vlaue2(blocks[i], {into.name, type.at(into.data, i), type.item});
      return;
    }
    default:
      throw Error("csv_str_to_vlaue2 - unsupport type: " + std::string(into.name));
  }
}

void readRows(const TextAsset& sheet, Callback<Fields()> row, Callback<bool(std::string_view)> keyed) {
  const Pieces lines = wordsOf(sheet.text, "\r\n");
  // The first line that is not blank is skipped as the heading.
  for (size_t i = 1; i < lines.size(); ++i) {
    const Line line{sheet, lines[i]};
    if (line.endsSheet()) return;
    const Fields fields = row();
    for (size_t j = 0; j < fields.list.size(); ++j) line.fill(j + 1, fields.list[j]);
    // The key is handed over last, when the record is full; a cell that fails before this keeps
    // the row from being keyed.
    line.with(0, "key", [&](std::string_view key) {
      if (!keyed(key)) throw Error("the key stands twice");
    });
  }
}

void readSet(const TextAsset& sheet, const Fields& fields) {
  const Pieces lines = wordsOf(sheet.text, "\r\n");
  // Lines and fields are matched by position alone, and the first cell is not compared with the
  // field's name. Too few lines are an error, but a line with an empty first cell ends the reading
  // and leaves the remaining fields as they were.
  for (size_t i = 0; i < fields.list.size(); ++i) {
    if (i == lines.size())
      throw Error(text::format("datasheet error. sheet:{0} ends before {1}", {sheet.name, fields.list[i].name}));
    const Line line{sheet, lines[i]};
    if (line.endsSheet()) return;
    line.fill(1, fields.list[i]);
  }
}

}  // namespace kit::DataSheet
