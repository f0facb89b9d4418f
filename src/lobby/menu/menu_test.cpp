/*
 * Checks the menu with version lists that replace the content server's answer. show() sets such an
 * answer, loads a small scene with the menu's prefab and installs a filter that records the chosen
 * kinds. tabs() waits for SetupDone and writes a digit for each tab, 1 for shown, in the order of
 * m_ItemList.
 */
#include <gtest/gtest.h>

#include "entry/download/content_test.h"
#include "entry/usage.h"
#include "lobby/menu/menu_list_manager.h"

// The tabs against the content server.
struct LobbyMenu : testing::Test, ContentServer {
  std::vector<GameType> chosen;

  void show(const std::string& switches) {
    if (!switches.empty())
      server.fault("http>/content/RAVizorIvozizEdodera3.xml", "body", "<PXGameConfig>" + switches + "</PXGameConfig>");
    // Static, so the bundle is opened once and stays there for each later show().
    static const Ref<Bundle> room = Bundle::open(
        packed("room", {{"Room.xml",
                         "<scene><object name='Room'><Screen height='640'/><object name='MenuList' "
                         "use='lobbyuiprefab/MenuList'/><object name='Games' size='100 100'/></object></scene>"}}));
    scene::load("Room");
    d.step();
    // The Games object exists only after the scene is loaded. hasRecent is left empty, which is
    // why the last digit is 0 in all expectations.
    MenuListManager::games = {scene::find("Games"), [this](GameType type) { chosen.push_back(type); }, {}};
  }
  Ref<MenuListManager> menu() { return scene::one<MenuListManager>(); }
  std::string tabs() {
    d.until([this] { return menu()->SetupDone; });
    std::string shown;
    for (const auto& tab : menu()->m_ItemList) shown += tab->object().activeSelf() ? '1' : '0';
    return shown;
  }
};

TEST_F(LobbyMenu, ShowsTheTabsThatTheOperatorHasSwitchedOn) {
  // The digits stand for places 0 to 8. In the first case Slot, place 2, stays and Pvp, place 7,
  // goes: 111111100. In the second, "true" is not 1 and hides place 1, while Live at place 6 has
  // no listener yet. The third has no switches, so the tabs keep their state from the prefab.
  const struct {
    const char *switches, *tabs;
  } cases[] = {
      {"<LableOption><Lable_Slot>1</Lable_Slot><Lable_Pvp>0</Lable_Pvp></LableOption>", "111111100"},
      {"<LableOption><Lable_Fishing>true</Lable_Fishing><Lable_Live>1</Lable_Live></LableOption>", "101111010"},
      {"<Version>1</Version>", "111111110"},
  };
  for (const auto& c : cases) {
    show(c.switches);
    EXPECT_EQ(tabs(), c.tabs) << c.switches;
  }
  MenuListManager::offersLiveCasino.add([](bool& does) { does = true; });
  server.fault("http>/content/RAVizorIvozizEdodera3.xml", "body",
               "<PXGameConfig><LableOption><Lable_Live>1</Lable_Live></LableOption></PXGameConfig>");
  // Still true from the first reading; left so, tabs() would return before the new list has
  // arrived.
  menu()->SetupDone = false;
  menu()->UpdateMenuList();
  EXPECT_EQ(tabs(), "111111110") << "a live casino has come";
}

TEST_F(LobbyMenu, StandsWithoutTheOperatorsList) {
  // The root element is not closed, so parsing throws, showTabs is not called, and the tabs keep
  // the prefab's state except for Recent.
  server.fault("http>/content/RAVizorIvozizEdodera3.xml", "body", "<PXGameConfig>", -1);
  show("");
  d.expect("Load RAVizorIvozizEdodera3.xml is fail!!!!!: ");
  EXPECT_EQ(tabs(), "111111110");
}

TEST_F(LobbyMenu, ChoosesAKindOfGames) {
  show("<LableOption/>");
  menu()->ChangeSelect(0);
  d.tap("Tab 3");
  d.tap("Tab 3");
  // The second tap on the same tab equals the current choice and does not reach the filter.
  EXPECT_EQ(chosen, (std::vector{GameType::All, GameType::Arcade}));
  // Half of the 0.3 seconds that the punch takes, when the games are well shrunk; the next run
  // goes past its end.
  d.run(0.15);
  EXPECT_LT(scene::find("Games")->scale().x, 0.8f);
  d.run(0.3);
  EXPECT_EQ(scene::find("Games")->scale(), (Vec3{1, 1, 1}));
  EXPECT_FALSE(menu()->m_ItemList[0]->isSelected());
  EXPECT_EQ(scene::find("Tab 3/Ground")->size(), (Vec2{288, 68}));
  d.picture("lobby_menu.png");
}
