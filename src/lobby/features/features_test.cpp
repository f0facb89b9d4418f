/*
 * Drives the lobby from outside and judges it by what can be tapped or seen afterwards. One test
 * opens platform pages through the two controllers, checks the address that reaches the web view
 * and tries what closes the page again. The other fills the cheat panel, walks its menu by clicks
 * and empties it.
 */
#include "app/version.h"
#include "lobby/bars/lobby_test.h"
#include "lobby/features/event_cheat_panel.h"
#include "lobby/features/single_page.h"

namespace {

TEST_F(Lobby, ShowsOnePageOfThePlatformUntilItsOwnerOrThePageClosesIt) {
  enter("<LinkURL><WebGameURL>https://games.example/</WebGameURL></LinkURL>");
  Ref<WebView> page;
  webPages.push_back({.address = "https://games.example/", .play = [&](WebView& view) { page = view; }});
  SingleActivityController::Instance()->OpenActivityWebView("Lucky&Mission");
  d.step(3);
  ASSERT_TRUE(page);
  EXPECT_TRUE(page->url.starts_with(
      "https://games.example/?&logo=quillor&user=demo&lang=en-us&currency=Q&game=SingleActivity&aid=1001&atoken="))
      << page->url;
  EXPECT_TRUE(page->url.ends_with("&quendar=true&fsBtn=false&isMute=false&SingleActivityName=Lucky%26Mission"));

  // Neither of these two may close the page: the name is not that of the open activity, and closer
  // is not the close that a page has to send.
  SingleActivityController::Instance()->CloseActivityWebView("Backpack");
  page->message("view://closer?close");
  EXPECT_FALSE(d.canTap("Bar/Menu"));
  page->message("view://close?why=done");
  EXPECT_TRUE(d.canTap("Bar/Menu"));

  SingleSystemController::Instance()->OpenSystemWebView("Backpack");
  d.step(3);
  EXPECT_TRUE(page->url.ends_with("&SingleSystemName=Backpack"));
  d.key("back");
  EXPECT_TRUE(d.canTap("Bar/Menu"));
}

TEST_F(Lobby, GivesTestersAMenuForEachFeature) {
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  enter();
  std::string touched;
  // The item is captured by value, since the callback runs after the loop variable is gone.
  for (const char* item : {"one", "two"})
    PX_LobbyEventCheatPanel::AddItem("Quests", item, [&, item] { touched += item; });
  const std::string button = "Feature Tests/CheatBtn";
  const auto rows = [&] { return scene::find(button + "/MenuBg/List/Entries")->below<Button>(false); };
  const auto names = [&] {
    std::string all;
    for (const Ref<Button>& row : rows()) all += row->object().first<Label>()->text + "|";
    return all;
  };
  d.tap(button);
  EXPECT_EQ(names(), "Quests|");
  rows()[0]->click();
  EXPECT_EQ(names(), "Back Menu|one|two|");
  // The first click has changed the list, so rows() is asked again; with Back Menu in row 0, row 2
  // is the item two.
  rows()[2]->click();
  EXPECT_EQ(touched, "two");
  EXPECT_FALSE(d.sees(button + "/MenuBg"));
  PX_LobbyEventCheatPanel::RemoveItemByMenuKey("Quests");
  d.tap(button);
  EXPECT_EQ(names(), "");
}

}  // namespace
