#include <gtest/gtest.h>

#include "app/text/csv_reader.h"
#include "app/text/localization_system.h"
#include "engine/service/store.h"

using Ub3CsvReader::CsvReader;
using List = std::vector<std::string>;

TEST(Csv, Lines) {
  const struct {
    const char* line;
    List fields;
  } cases[] = {
      {R"(a,"b,c",)", {"a", "b,c", ""}},
      {R"("x""y")", {"x\"y"}},
      {"", {""}},
      {R"(a"b)", {}},
      {R"("a"b)", {}},
      {R"(a,"b)", {}},
  };
  for (const auto& [line, fields] : cases) EXPECT_EQ(CsvReader::CSVParser(line), fields) << line;
}

TEST(Language, FirstStartIsEnglish) {
  EXPECT_EQ(LocalizationSystem::GetLanguage(), LocalizationSystem::English);
  EXPECT_EQ(settings::get("LanguageKey"), "en");
}

TEST(Language, UnknownOnesStayAsTheyAreStored) {
  settings::set("LanguageKey", "jp");
  EXPECT_EQ(LocalizationSystem::GetLanguage(), LocalizationSystem::English);
  EXPECT_EQ(LocalizationSystem::GetLangStr(), "jp");
}

TEST(Language, GamesHaveNames) {
  LocalizationSystem::gameIconNameJson = Json::parse(R"({"id_name_a": {"en": "Apple", "th": "แอปเปิล"}})");
  EXPECT_EQ(LocalizationSystem::GetGameIconName("id_name_a"), "Apple");
  LocalizationSystem::ChangeAllLocalizationByString("th");
  EXPECT_EQ(LocalizationSystem::GetGameIconName("id_name_a"), "แอปเปิล");
  LocalizationSystem::ChangeAllLocalizationByString("vn");
  EXPECT_EQ(LocalizationSystem::GetGameIconName("id_name_a"), "Apple");
  EXPECT_EQ(LocalizationSystem::GetGameIconName("id_name_b"), "");
}
