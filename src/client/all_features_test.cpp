#include "engine/ui/input_source.h"
#include "games/test/untranslated.h"
#include "lobby/lottery/lottery_test.h"
#include "lobby/pages/page_parts.h"

namespace {

// The lobby as it is played: every feature is on, and a gift waits for the player's bank details.
struct AllFeatures : PromotionLobby {
  AllFeatures() : PromotionLobby({"all"}) { server.tell("set MoreVersions <RegisterGift>1</RegisterGift>"); }

  // Closes what opens until the lobby has been quiet for a while. Gives the windows, "+" between those seen together.
  std::string closeAllInTurn() {
    std::string story, last;
    for (int quiet = 0, looks = 0; quiet < 14 && looks < 200; ++looks) {
      d.run(0.5);
      std::string shown;
      for (const auto& window : scene::all<LobbyWindow>()) {
        if (!window->enabled()) continue;  // a mini game that goes on unseen
        const Object& page = window->object();
        shown += (shown.empty() ? "" : "+") + (page.name == "Page" ? page.parent()->name : page.name);
      }
      quiet = shown.empty() ? quiet + 1 : 0;
      if (std::exchange(last, shown) != shown && !shown.empty()) {
        story += shown + "; ";
        continue;
      }
      for (const char* button :
           {"Event Popup/Page/Window/Close", "RaffleMainPanel/Window/btnSkip", "RaffleMainPanel/Window/btnTake",
            "RaffleMainPanel/Window/btnOK", "Account/Page/Gift/Close", "Daily Wheel/Page/Others/Close",
            "Lottery Bonus/Window/OK", "Leaderboard Window/Page/Window/Close"})
        if (d.canTap(button)) d.tap(button);
    }
    return story;
  }
  static std::vector<std::string> icons() {
    std::vector<std::string> names;
    for (const Ref<Object>& icon : scene::find("Lottery Icon")->parent()->children())
      if (icon->activeSelf()) names.push_back(icon->name);
    return names;
  }
};

TEST_F(AllFeatures, OpenTheirWindowsInTurnAndGoWithTheirPlayer) {
  enter();
  EXPECT_EQ(closeAllInTurn(), "Account; ") << "on a first visit only the gift comes, which is not always there";
  playGravona();
  EXPECT_EQ(closeAllInTurn(), "");
  goHome();

  changePlayer("second", 7777);
  EXPECT_EQ(closeAllInTurn(), "Daily Wheel; ") << "on this phone it is the first login";
  const std::vector<std::string> first = icons();
  lookWide("all_lobby");
  playGravona();
  EXPECT_EQ(closeAllInTurn(), "Leaderboard Window; ") << "the game counts for an event";
  betInGravona(500);
  lookWide("all_game");
  goHome();
  EXPECT_EQ(closeAllInTurn(), "");
  EXPECT_EQ(icons(), first);
  EXPECT_EQ(credit(), server.money());

  changePlayer("third", 555);
  EXPECT_EQ(closeAllInTurn(), "Account; ") << "the wheel opens once in a run";
  EXPECT_EQ(icons(), first);
  EXPECT_EQ(credit(), 555);

  changePlayer("second", 7777);
  EXPECT_EQ(closeAllInTurn(), "Event Popup; Account; ") << "two after a login";
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

TEST_F(AllFeatures, SpeakThePlayersLanguage) {
  const Untranslated texts(d);
  enter();
  closeAllInTurn();
  changePlayer("demo2", 7777);
  closeAllInTurn();
  for (const std::string& icon : icons()) {
    tapSoon(icon);
    d.run(2);
    look("window_" + icon);
    while (!d.canTap("Bar/Menu") && input::tapClose()) d.run(1);
  }
  for (const char* icon : {"RaduDovev_Icon", "NewRaduDovev_Icon", "MiniPoker_Icon", "MiniLotto_Icon"}) {
    if (!d.canTap(icon)) tapSoon("MiniGames");
    tapSoon(icon);
    d.run(3);
    look(std::string("window_") + icon);
    input::tapClose();
    d.run(1);
  }
}

}  // namespace
