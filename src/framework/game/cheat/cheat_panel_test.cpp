#include "framework/game/cheat/cheat_panel.h"

#include <gtest/gtest.h>

#include "app/version.h"
#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/core/cmd_sender.h"

namespace {

struct CheatPanels : testing::Test {
  CheatPanels() { assets::root() = "src/framework/game/cheat/test_assets"; }
};

TEST_F(CheatPanels, ATouchedEntryTellsItsKey) {
  Driver d("cheat");
  auto& panel = *scene::find("Old")->get<PX_CheatPanel>();
  std::string keys;
  for (int i = 0; i < 17; ++i) panel.AddItem("Result " + text::number(i), text::number(i));
  panel.SetCheatItemBtnClickedCB([&](const std::string& key) { keys += key; });
  EXPECT_EQ(scene::find("Old")->below<Button>().size(), 4u + 16);  // a full one takes no more
  d.tap("Old/CheatBtn");
  d.step(2);
  d.picture("cheat_panel.png");
  const auto entries = scene::find("Old/CheatBtn/MenuBg/List/Entries")->children();
  EXPECT_EQ(entries.at(2)->pos().y - entries.at(4)->pos().y, 80);
  d.drag("Old/CheatBtn/MenuBg/List/Entries/Item", {0, 300});  // that is no touch of the entry
  d.run(1);
  entries.at(16)->get<Button>()->click();
  EXPECT_EQ(keys, "15");
  EXPECT_FALSE(d.sees("Old/CheatBtn/MenuBg"));
}

TEST_F(CheatPanels, TheNewerOneMayStayOpen) {
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  Driver d("cheat");
  d.step();
  auto& panel = *pX_UICheatPanel::Instance();
  std::string heard;
  panel.SetCheatItemBtnClickedCB([&](int32_t key) { heard += text::number(key); });
  const int first = panel.AddItem("Three scatters", 9);
  EXPECT_EQ(first, 1);  // the console comes before it
  panel.AddItem("Wild", [&] { heard += "wild"; });
  panel.ChangeItemText(first, "Four scatters");
  panel.ChangeItemText(7, "none");
  d.tap("New/CheatBtn");
  d.tap("CloseAfterTouch");
  d.step();
  const auto entries = scene::find("New/CheatBtn/MenuBg/List/Entries")->children();
  EXPECT_EQ(entries.at(2)->first<Label>()->text, "Four scatters");
  entries.at(2)->get<Button>()->click();
  entries.at(3)->get<Button>()->click();
  EXPECT_EQ(heard, "9wild");
  EXPECT_TRUE(d.sees("New/CheatBtn/MenuBg"));
}

TEST_F(CheatPanels, PlayersNeverSeeIt) {
  ISessionObject::wasMade = true;
  Driver d("cheat");
  EXPECT_FALSE(pX_UICheatPanel::Instance());
  EXPECT_FALSE(scene::find("New"));
}

}  // namespace
