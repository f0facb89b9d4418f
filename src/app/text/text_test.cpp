#include <gtest/gtest.h>

#include "app/text/csv_reader.h"
#include "app/text/localization_system.h"
#include "app/text/text_localizer.h"
#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/service/store.h"
#include "engine/test/driver.h"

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

// All words of the table in all languages, and a screen that changes its language while it is open.
TEST(Language, ScreensFollowTheLanguage) {
  assets::root() = "src/app/text/test_assets";
  Driver d("words");
  EXPECT_EQ(d.read("Title"), "The two new passwords are not the same.");
  EXPECT_EQ(d.read("Unknown"), "id_of_nothing");
  EXPECT_NE(d.read("Long").find('\n'), std::string::npos);
  const Ref<Label> tight = scene::find("Tight")->get<Label>();
  EXPECT_EQ(tight->fontSize, 26);
  LocalizationSystem::ChangeAllLocalizationByString("mm");
  EXPECT_LT(tight->fontSize, 26);
  tight->text = "what the screen has to say";

  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::VN);
  EXPECT_EQ(d.read("Title"), "Hai mật khẩu mới không giống nhau.");
  EXPECT_EQ(d.read("Tight"), "what the screen has to say");
  scene::find("Words")->find("Sleeping")->setActive(true);
  d.step();
  EXPECT_EQ(d.read("Sleeping"), "Nhận");
  EXPECT_EQ(settings::get("LanguageKey"), "vn");
  LocalizationSystem::ChangeAllLocalizationByString("zh-cht");
  EXPECT_EQ(LocalizationSystem::GetLanguage(), LocalizationSystem::VN);

  for (int i = 0; i < 7; ++i) {
    LocalizationSystem::ChangeAllLocalization(LocalizationSystem::Language(i));
    d.picture("language_" + LocalizationSystem::GetLangStr() + ".png");
  }
}

// The label stands in the place of the picture, whose name the key ends with, and fades with it; or in that of several;
// or on a sign that stays.
TEST(Language, PicturesOfWordsAreReadInTheirLanguage) {
  assets::root() = "src/app/text/test_assets";
  for (const auto& [language, words] : {std::pair{LocalizationSystem::English, ""}, {LocalizationSystem::VN, "Nhận"}}) {
    LocalizationSystem::ChangeAllLocalization(language);
    Driver d("words");
    EXPECT_EQ(d.read("Picture"), words);
    EXPECT_EQ(d.read("Phrase"), words);
    EXPECT_EQ(d.read("Sign/Word"), *words ? words : "Take");
    EXPECT_EQ(scene::find("Sign")->get<Image>()->fill, 1);
    for (const char* picture : {"Picture", "Letter 1", "Letter 2"})
      EXPECT_EQ(scene::find(picture)->get<Image>()->fill, *words ? 0 : 1);
    scene::find("Picture")->get<Image>()->color.a = 0.5f;
    d.step();
    if (*words) EXPECT_EQ(scene::find("Picture")->get<Label>()->color.a, 0.5f);
  }
}

TEST(Language, ATextIsToldItsFigures) {
  assets::root() = "src/app/text/test_assets";
  Driver d("words");
  Object& rule = scene::create("Rule");
  rule.add<Label>().text = "Bet 120 or more";
  TextLocalizerUI& words = rule.add<TextLocalizerUI>();
  words.localizedString = "id_rule_bet_or_more";
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::English);
  d.step();
  EXPECT_EQ(d.read("Rule"), "Bet 120 or more") << "an example, until it is told";
  words.tell({300});
  EXPECT_EQ(d.read("Rule"), "Bet 300 or more");
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::VN);
  EXPECT_EQ(d.read("Rule"), "Cược từ 300");
  words.tell({});
  EXPECT_EQ(d.read("Rule"), "Cược từ –");
}
