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
    FeatureLobby::changePlayer("second", 777);
    EXPECT_EQ(scene::all<MiniGameListManager>().size(), 1u);
  }
  int64_t number(const std::string& path) { return std::stoll(text::replaced(d.read(path), ",", "")); }
  void picture(const std::string& name) {  // with PICTURES=1 also on a wide screen
    d.picture("minigames_" + name + ".png");
    if (!std::getenv("PICTURES")) return;
    const Vec2 usual = std::exchange(device().screen, {1600, 720});
    d.step(2);
    d.picture("minigames_wide_" + name + ".png");
    device().screen = usual;
    d.step(2);
  }

  // Bytes are written in hex, with blanks between the fields.
  void hear(const std::string& service, int type, const std::string& bytes) {
    server.push(service, type, text::replaced(bytes, " ", ""));
    d.step(3);
  }
  void expectSent(const std::string& key, const std::string& bytes) {
    d.step(2);
    const auto sent = server.journal(key);
    EXPECT_EQ(sent.empty() ? "nothing" : sent.back().text, text::replaced(bytes, " ", "")) << key;
  }
};
