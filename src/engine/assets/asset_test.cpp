#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/assets/archive.h"
#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/registry.h"

namespace eng {

struct TestSound : Asset {  // has stand-ins, as sounds have
  double length = 0;
};
struct TestRow {
  int8_t id = 0;
  std::string word;
  FIELDS(id, word)
};
struct TestSettings : DataAsset {
  ENUM(Wind, int32_t, CALM, STORM = 4) Wind wind = CALM;
  std::vector<float> waits;
  std::vector<TestRow> rows;
  Color color;
  Ref<TestSound> bell;
  std::vector<Ref<TestSound>> chimes;
  int64_t account = 0;
  bool loaded = false;
  void onLoaded() override { loaded = rows.size() == 2; }
  FIELDS(wind, sized(waits, 3), rows, color, bell, chimes, account)
};

namespace {

const int testSound = AssetLoader::add(
    {&typeid(TestSound), {".ogg", ".wav"}, [](std::string_view, std::string_view bytes, Bundle&) -> Thing* {
  if (bytes == "broken") throw Error("no sound");
  auto* s = new TestSound;
  s->length = assets::number(bytes, "length", 7);
  return s;
}, [](std::string_view) -> Thing* {
  auto* s = new TestSound;
  s->length = 0.5;
  return s;
}, "Sound"});

// A folder of assets of its own, and what the engine says about it.
struct Assets : testing::Test {
  std::filesystem::path top = std::filesystem::path(testing::TempDir()) / ("assets_" + std::to_string(::getpid()));
  std::vector<std::string> lines;

  void SetUp() override {
    assets::root() = (top / "assets").string();
    log::written.set([this](log::Level level, std::string_view line) {
      if (level >= log::Warning) lines.emplace_back(line);
    });
  }
  void TearDown() override {
    log::written.clear();
    std::filesystem::remove_all(top);
  }
  void file(const std::string& path, std::string_view text) {
    const auto at = top / "assets" / path;
    std::filesystem::create_directories(at.parent_path());
    std::ofstream(at) << text;
  }
  static std::string textOf(std::string_view folder, std::string_view name) {
    const Ref<Thing> t = assets::find(folder, name, typeid(TextAsset));
    return t ? dynamic_cast<TextAsset&>(*t).text : "none";
  }
};

TEST_F(Assets, NamesLeadToOneObjectEach) {
  file("harbour/rules.txt", "own");
  file("harbour/texts/rules.txt", "deeper");
  file("harbour/texts/names.json", "{}");
  file("common/rules.txt", "shared");
  EXPECT_EQ(textOf("harbour", "rules"), "own");
  EXPECT_EQ(textOf("harbour", "texts/rules"), "deeper");
  EXPECT_EQ(textOf("harbour", "common/rules"), "shared");
  EXPECT_EQ(textOf("harbour", "names"), "{}");
  EXPECT_EQ(assets::find("harbour", "names", typeid(TextAsset)),
            Bundle::folder("harbour")->get<TextAsset>("texts/names"));
  EXPECT_TRUE(lines.empty());
  EXPECT_FALSE(Bundle::folder("nowhere"));
}

TEST_F(Assets, NothingOutsideTheFolderIsRead) {
  file("harbour/rules.txt", "own");
  file("../secret.txt", "secret");
  std::filesystem::create_symlink(top / "secret.txt", top / "assets/harbour/link.txt");
  for (const char* path :
       {"../secret.txt", "harbour/../../secret.txt", "/etc/hostname", "harbour/link.txt", "secret.txt"})
    EXPECT_THROW(assets::readFile(path), Error) << path;
  EXPECT_EQ(textOf("..", "secret"), "none");
  EXPECT_EQ(textOf("harbour", "../../secret"), "none");
  EXPECT_EQ(assets::readFile("harbour/rules.txt"), "own");
}

TEST_F(Assets, WhatIsMissingHasAStandInAndOneLine) {
  file("harbour/broken.ogg", "broken");
  file("harbour/stand_ins.xml", R"(<stand_ins><Sound name="coin_fall" length="0.8"/></stand_ins>)");
  const auto lengthOf = [](const char* name) {
    const Ref<Thing> s = assets::find("harbour", name, typeid(TestSound));
    EXPECT_EQ(s, assets::find("harbour", name, typeid(TestSound)));
    return dynamic_cast<TestSound&>(*s).length;
  };
  EXPECT_EQ(lengthOf("coin_fall"), 0.8);
  EXPECT_EQ(std::exchange(lines, {}).size(), 1u) << "it is only described";
  EXPECT_EQ(lengthOf("horn"), 0.5);
  EXPECT_EQ(lengthOf("broken"), 0.5);
  EXPECT_EQ(textOf("harbour", "lost"), "none");
  EXPECT_EQ(textOf("harbour", "lost"), "none");
  ASSERT_EQ(lines.size(), 3u);
  EXPECT_NE(lines[1].find("harbour/broken.ogg: no sound"), std::string::npos);
}

TEST_F(Assets, PatternsSortNumbersByValue) {
  for (const char* name : {"fish_10.ogg", "fish_2.ogg", "fish_1.wav", "fish_2.txt", "deep/fish_3.ogg", "bell.ogg"})
    file(std::string("harbour/") + name, "");
  const auto names = [](const char* pattern, int count = 0) {
    std::string all;
    for (const auto& t : assets::matching("common", pattern, typeid(TestSound), count))
      all += dynamic_cast<TestSound&>(*t).name + " ";
    return all;
  };
  EXPECT_EQ(names("harbour/fish_*"), "fish_1 fish_2 fish_3 fish_10 ");
  EXPECT_TRUE(lines.empty());
  EXPECT_EQ(names("harbour/whale_*", 3), "whale_1 whale_2 whale_3 ");
  EXPECT_EQ(lines.size(), 1u);
}

TEST_F(Assets, SettingsReadLikeASceneComponent) {
  file("harbour/bell.ogg", "");
  file("harbour/settings.xml", R"(<?xml version="1.0"?><!-- <x> -->
    <TestSettings wind="STORM" waits="0.3 0.3 -5e-1" color="0.5 1 0 0.25" bell="bell" chimes="bell|none|bell"
                  account="9007199254740993">
      <rows id="1" word="a b"/><rows id="-2"/>
    </TestSettings>)");
  file("harbour/wrong.xml", R"(<TestSettings waits="1 2 3"><rows id="200"/></TestSettings>)");
  file("harbour/short.xml", R"(<TestSettings waits="1 2"/>)");
  file("harbour/Main.xml", "<scene/>");
  const Ref<Bundle> b = Bundle::folder("harbour");
  const Ref<TestSettings> s = b->get<TestSettings>("settings");
  EXPECT_EQ(s->wind, TestSettings::STORM);
  EXPECT_EQ(s->waits, (std::vector<float>{0.3f, 0.3f, -0.5f}));
  EXPECT_EQ(s->color, (Color{0.5f, 1, 0, 0.25f}));
  EXPECT_EQ(s->rows.at(0).word, "a b");
  EXPECT_EQ(s->rows.at(1).id, -2);
  EXPECT_EQ(s->account, 9007199254740993);
  EXPECT_TRUE(s->bell == s->chimes.at(2) && !s->chimes.at(1) && s->loaded);
  EXPECT_EQ(b->get<DataAsset>("settings"), s);
  EXPECT_TRUE(lines.empty());
  EXPECT_FALSE(b->get<TestSettings>("wrong"));
  EXPECT_FALSE(b->get<TestSettings>("short"));
  EXPECT_EQ(lines.at(0), "harbour/wrong.xml: rows: id: '200' does not fit");
  EXPECT_EQ(lines.at(1), "harbour/short.xml: waits: 2 entries instead of 3");
  EXPECT_TRUE(b->all<TextAsset>().empty());
}

std::string packed() {
  return Archive::write("harbour", {{"b.txt", "second letter"}, {"a.txt", "first letter"}, {"empty.txt", ""}});
}

TEST_F(Assets, AnOpenArchiveTakesItsFoldersPlace) {
  file("harbour/a.txt", "in the folder");
  const std::string bytes = packed();
  const Ref<Bundle> b = Bundle::open(bytes);
  std::string all;
  for (const auto& t : b->all<TextAsset>()) all += t->name + "=" + t->text + " ";
  EXPECT_EQ(all, "b=second letter a=first letter empty= ");
  EXPECT_EQ(textOf("harbour", "a"), "first letter");

  const Ref<TextAsset> held = b->get<TextAsset>("a");
  b->close(false);
  EXPECT_FALSE(b);
  Bundle::dropUnused();
  EXPECT_EQ(held->text, "first letter");
  EXPECT_EQ(textOf("harbour", "a"), "in the folder");

  const Ref<Bundle> again = Bundle::open(bytes);
  const Ref<TextAsset> gone = again->get<TextAsset>("a");
  again->close(true);
  EXPECT_FALSE(gone);
}

TEST_F(Assets, DamagedBytesAreNoBundle) {
  const std::string good = packed();
  ASSERT_TRUE(Bundle::open(good));
  size_t opened = 0;
  for (size_t i = 0; i < good.size(); ++i) {
    opened += bool(Bundle::open(good.substr(0, i)));
    for (const char bit : {1, -128}) {
      std::string changed = good;
      changed[i] = char(changed[i] ^ bit);
      opened += bool(Bundle::open(changed));
    }
  }
  opened += bool(Bundle::open(good + '\0'));
  EXPECT_EQ(opened, 0u);
  EXPECT_EQ(lines.size(), 3 * good.size() + 1);
  EXPECT_THROW(Archive::write("harbour", {{"../a.txt", ""}}), Error);
}

}  // namespace
}  // namespace eng

REGISTER_COMPONENT(eng::TestSettings)
