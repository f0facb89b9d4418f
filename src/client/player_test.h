#pragma once

#include "app/main/game_app.h"
#include "engine/service/device.h"
#include "lobby/login/login_test.h"

// A player at the whole client, who remembers all that there was to see: "login lobby loading game". A message is a
// number in brackets, that of its words: "[5]".
struct Player : LoginScreen {
  std::string story;

  Player() {
    d.afterFrame = [this] {
      server.time(Clock::real());
      look();
    };
  }
  std::string sees() {
    if (host::quitting) return "quits";
    if (TopViewModel::Instance().IsShowMessageUI()) return "[" + message() + "]";
    if (scene::find("Agreement/Page")) return "agreement";
    if (scene::find("Reconnect Window/Window")) return "reconnects";
    if (scene::find("LoadingGame")) return "loading";
    if (scene::find("Busy/Cover")) return "waits";
    const std::string s = scene::current();
    return s == "Login3"                                   ? "login"
           : s == "Lobby3_1"                               ? "lobby"
           : s == "ExitGame"                               ? "leaving"
           : GameApp::isInGame() && scene::find("SlotBar") ? "game"
                                                           : "";
  }

  // Whatever is there to be read, if anything.
  void confirm() {
    if (TopViewModel::Instance().IsShowMessageUI())
      answer(scene::find("Btn_Confirm") ? "Confirm" : "NO");
    else if (sees() == "agreement")
      d.tap("Agreement/Page/Window/Confirm");
  }
  void forget() {
    look();
    story.clear();
  }

 private:
  void look() {
    constexpr int kLongEnough = 5;  // frames, to be seen
    const std::string now = sees();
    m_frames = now == m_now ? m_frames + 1 : 0;
    m_now = now;
    if (now.empty() || now == m_last || m_frames < kLongEnough) return;
    m_last = now;
    story += (story.empty() ? "" : " ") + now;
  }
  std::string message() {
    const std::string text = box().substr(0, box().find('\n'));
    for (const int code : {2, 3, 5, 27, 101, 190, 192, 200, 222, 311, 321, 330, 396, 425, 3002, 100104})
      if (text.starts_with(words(code))) return std::to_string(code) + text.substr(words(code).size());
    return text;
  }

  std::string m_last, m_now;
  int m_frames = 0;
};
