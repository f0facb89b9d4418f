#pragma once

#include "lobby/features/feature_test.h"
#include "lobby/minigames/manager.h"

// The lobby with some of the mini games on.
struct MiniLobby : FeatureLobby {
  using FeatureLobby::FeatureLobby;

  void open(const std::string& icon) {
    tapSoon("MiniGames");
    tapSoon(icon);
    d.run(0.5);
  }
  void changePlayer() {  // to one who has 777
    server.tell("account second secret12 777");
    d.tap("Bar/Menu");
    d.run(0.5);
    d.tap("Menu List/Lobby/Logout");
    ASSERT_TRUE(reaches("Login3"));
    d.run(2);
    EXPECT_TRUE(scene::all<MiniGameIconController>().empty());
    fill("second", "secret12");
    d.tap("LoginWindow/Login");
    ASSERT_TRUE(reaches("Lobby3_1"));
    d.run(1.5);
    agree();
    EXPECT_EQ(scene::all<MiniGameListManager>().size(), 1u);
  }
  int64_t number(const std::string& path) { return std::stoll(text::replaced(d.read(path), ",", "")); }
  void picture(const std::string& name) { d.picture("minigames_" + name + ".png"); }
};
