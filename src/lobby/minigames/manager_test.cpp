#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "entry/loading/platform_games.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/minigames/mini_test.h"
#include "lobby/minigames/window.h"
#include "lobby/pages/page_parts.h"

namespace {

struct MiniGames : MiniLobby {
  MiniGames() : MiniLobby({"mini_sicbo", "mini_sicbo_new", "mini_poker", "mini_lotto"}) { enter(); }
};

TEST_F(MiniGames, ShareOneIconWhosePanelListsThemInOrder) {
  tapSoon("MiniGames");
  d.run(0.5);
  picture("panel");
  EXPECT_EQ(column("Mini Game Panels/Lobby", "Name"), "Sic Bo 2|Sic Bo|Poker|Lotto|");
  EXPECT_FALSE(d.sees("MiniGames/IconNew"));
  d.tap("Bar/Menu");
  d.run(0.5);
  EXPECT_FALSE(d.canTap("MiniPoker_Icon"));
  EXPECT_TRUE(d.sees("MiniGames/IconNew"));
  EXPECT_EQ(used(MiniGame::Usage::LOBBY_DOWNBAR_MINIGAME_ICON_CLICK), 2);
}

TEST_F(MiniGames, KeepATapBesideThemFromOpeningAGame) {
  appears("56_Gravona");
  const Ref<Button> game = scene::find("56_Gravona")->get<Button>();
  for (const auto& [icon, window] : {std::pair{"RaduDovev_Icon", "RaduDovev"}, {"MiniPoker_Icon", "MiniPoker"}}) {
    open(icon);
    game->click();
    d.run(1);
    EXPECT_EQ(scene::current(), "Lobby3_1");
    EXPECT_TRUE(LobbyWindow::isAnyShown()) << "those that open by themselves wait";
    d.tap(std::string(window) + "/MainUI/Close");
    d.run(0.5);
    EXPECT_FALSE(LobbyWindow::isAnyShown());
  }
  game->click();
  EXPECT_TRUE(reaches("LoadingGame", 60));
}

TEST_F(MiniGames, PlayBesideASlotWithOneCreditAndMakeWayForAPlatformGame) {
  playGravona();
  d.run(3);
  plexaslib::SoundManager::Instance().SetSoundVolume(0.8f);
  tapSoon("MiniGames");
  d.run(0.5);
  picture("panel_in_game");
  d.tap("MiniPoker_Icon");
  d.run(0.5);
  d.tap("MiniPoker/MainUI/Size");
  EXPECT_NEAR(scene::find("MiniPoker/MainUI/Size")->worldScale().x, 1, 0.01);
  server.deal("lose");
  server.deal("service23 win");
  d.tap("MiniBar/SpinBtn");
  d.run(1.5);
  picture("halved");
  EXPECT_FLOAT_EQ(plexaslib::SoundManager::Instance().GetSoundVolume(), 0.8f);
  d.tap("SlotBar/SpinBtn");
  d.run(12);
  EXPECT_GT(server.books().bet, 100);
  EXPECT_EQ(number("TopBar/Credit/Number"), server.money());

  struct : PlatformGames {
    bool isPlaying() const override { return true; }
  } platform;
  PlatformGames::instance = &platform;
  LobbyEventManager::Instance().SendOnEnterGameCB();
  d.step(2);
  EXPECT_FALSE(d.sees("MiniPoker/MainUI"));
  EXPECT_FALSE(d.sees("MiniGames"));
  PlatformGames::instance = nullptr;
}

TEST_F(MiniGames, ComeBackOnceAfterACutLinkAndEmptyForTheNextPlayer) {
  const auto iconCount = [] { return scene::all<MiniGameIconController>().size(); };  // with the main one
  playGravona();
  d.run(3);
  open("NewRaduDovev_Icon");
  d.tap("RaduDovev_New/MainUI/Side Big");
  ASSERT_TRUE(says("RaduDovev_New/MainUI/Side Big/Mine", "10"));
  const Ref<Object> window = scene::find("Mini Games/MiniPoker");
  server.tell("close base");
  ASSERT_TRUE(d.until([&] { return !window && iconCount() == 5; }));
  ASSERT_TRUE(d.until([&] { return server.books().bet == 10; }, 60));
  d.run(3);
  EXPECT_EQ(number("TopBar/Credit/Number"), server.money());

  d.tap("TopBar/HomeBtn");
  ASSERT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(credit(), server.money());
  EXPECT_TRUE(d.canTap("MiniGames"));
  changePlayer();
  open("NewRaduDovev_Icon");
  EXPECT_EQ(iconCount(), 5u);
  EXPECT_EQ(d.read("RaduDovev_New/MainUI/Side Big/Mine"), "0");
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

}  // namespace
