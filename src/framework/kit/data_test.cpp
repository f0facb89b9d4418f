#include <gtest/gtest.h>

#include "framework/kit/data/records.h"
#include "framework/kit/data/tables.h"
#include "framework/kit/runtime/utility.h"

namespace kit {
namespace {

struct Place {
  int8_t x = -1;
  float y = 1.5f;
  FIELDS(x, y)
};
struct Sample {
  bool flag = true;
  int32_t slot = -2;
  std::vector<uint32_t> stakes{100, 5};
  std::string tag = "Ab";
  Place place;
  wstring title{"Hi"};
  FIELDS(flag, slot, stakes, narrow(tag), place, title)
};

TEST(KitRecords, TravelAsBareFieldsAndReadAsOneLine) {
  Va2::Serialization::Serializer::stringEncoding(Va2::Serialization::SerializationStringEncoding::BIG5);
  const Va2::Common::Command command(1, Sample{});
  const std::vector<uint8_t> bytes{1, 0xFE, 0xFF, 0xFF, 0xFF, 2, 0, 100,  0,    0, 0, 5,    0, 0,    0,
                                   2, 0,    0x41, 0x62, 0xFF, 0, 0, 0xC0, 0x3F, 2, 0, 0x48, 0, 0x69, 0};
  EXPECT_EQ(std::vector(command.contentData().begin(), command.contentData().end()), bytes);
  EXPECT_EQ(TraceLog::toStr(Sample{}), "{flag:True,slot:-2,stakes:[100,5],tag:Ab,place:{x:-1,y:1.5},title:{str:Hi}}");
}

template <class T>
std::string cell(std::string_view text) {
  T value{};
  try {
    DataSheet::str_to_vlaue2(text, {"cell", &value, &typeOf<T>()});
  } catch (const Error&) {
    return "refused";
  }
  return TraceLog::toStr(value);
}

TEST(KitSheets, CellsBecomeValues) {
  using Numbers = std::vector<int32_t>;
  const std::pair<std::string, const char*> cases[] = {
      {cell<std::string>("  a b  "), "a b"},
      {cell<int32_t>(" +42 "), "42"},
      {cell<int32_t>(""), "0"},
      {cell<int32_t>(" "), "refused"},
      {cell<int32_t>("4.2"), "refused"},
      {cell<int16_t>("70000"), "refused"},
      {cell<uint32_t>("-1"), "refused"},
      {cell<float>("1e2"), "100"},
      {cell<bool>(" TRUE"), "True"},
      {cell<bool>("1"), "refused"},
      {cell<Vec2>("( 1 , 2.5, 3)"), "(1,2.5)"},
      {cell<Vec2>("(1)"), "refused"},
      {cell<Color>(""), "(1,1,1,1)"},
      {cell<Numbers>("x[1, 2,]y"), "[1,2,0]"},
      {cell<Numbers>("[]"), "[0]"},
      {cell<Numbers>("1,2"), "[]"},
      {cell<std::vector<Numbers>>("[[1,2],[3]]"), "[[1,2],[3]]"},
      {cell<std::vector<ColorF>>("[(1,0.5,0,1,7)]"), "[{r:1,g:0.5,b:0,a:1}]"},
      {cell<ColorF>("(1,0.5)"), "refused"},
  };
  for (const auto& [got, wanted] : cases) EXPECT_EQ(got, wanted);
}

template <class F>
std::string reading(std::string_view text, F read) {
  TextAsset sheet;
  sheet.name = "places";
  sheet.text = text;
  try {
    return read(sheet);
  } catch (const Error& e) {
    return e.what();
  }
}

TEST(KitSheets, ABrokenOneSaysWhere) {
  const auto rows = [](const TextAsset& sheet) {
    std::string all;
    for (const auto& [key, row] : DataSheet::CreateFromCSV<std::string, Place>(sheet))
      all += key + TraceLog::toStr(row);
    return all;
  };
  const auto set = [](const TextAsset& sheet) { return TraceLog::toStr(DataSheet::CreateSetFromCSV<Place>(sheet)); };
  EXPECT_EQ(reading("id\r\n\r\na\t\"1\"\t2\tmore\n\tend\nb\t3\t4", rows), "a{x:1,y:2}");
  EXPECT_EQ(reading("id\n\na\t1\ttwo", rows),
            "datasheet error. sheet:places, row:3, fieldName:y, index:3, msg:'two' is no number that fits");
  EXPECT_TRUE(reading("id\na\t1", rows).ends_with("row:2, fieldName:y, index:3, msg:the cell is missing"));
  EXPECT_TRUE(reading("id\na\t1\t2\na \t1\t2", rows).ends_with("the key stands twice"));
  EXPECT_EQ(reading("any\t3\n\t9", set), "{x:3,y:1.5}");
  EXPECT_EQ(reading("x\t3", set), "datasheet error. sheet:places ends before y");
}

}  // namespace
}  // namespace kit
