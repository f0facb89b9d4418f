/*
 * Drives a lobby with the coin game and chosen platform features the way a player would, for
 * tests. Helpers wait for a state on the screen up to a limit before they act or answer, since
 * replies and windows take time. Others steer the server: they fake platform replies, set up
 * accounts and drop the connection.
 */
#pragma once

#include "engine/service/device.h"
#include "games/test/coin/coin.h"
#include "lobby/bars/lobby_test.h"

// The lobby with some of the platform's features on.
struct FeatureLobby : Lobby {
  explicit FeatureLobby(std::vector<std::string> features)
      : Lobby({.games = {"coin"}, .features = std::move(features)}) {}

  bool says(const std::string& path, const std::string& words, double limit = 30) {
    return d.until([&] { return d.sees(path) && d.read(path) == words; }, limit);
  }
  void tapSoon(const std::string& path) {
    // If the button never becomes tappable, nothing is tapped, and only the test's next check will
    // notice.
    if (!d.until([&] { return d.canTap(path); })) return;
    d.run(0.4);  // its window may still be unfolding
    d.tap(path);
  }
  bool told(const std::string& message, double limit = 60) {  // and confirmed
    // On a time-out the box is left unanswered.
    if (!d.until([&] { return box() == message; }, limit)) return false;
    answer();
    return true;
  }
  int64_t credit() {  // on the lobby's bar, once it has rolled
    d.run(3);
    // "1,234,500" becomes 1234500; a text that does not start with a number throws.
    return std::stoll(text::replaced(d.read("Bar/Credit/Number"), ",", ""));
  }
  void pretend(const std::string& command, const std::string& reply) {  // until heal()
    // The command is remembered, so that heal can name it again without a reply.
    server.tell("platform " + pretended.emplace_back(command) + " " + reply);
  }
  void heal() {
    server.tell("clear");
    for (const std::string& command : pretended) server.tell("platform " + command);
  }
  int used(int32_t event) { return int(std::ranges::count(usage, event)); }
  void playGravona() {
    d.tap("Games/Content/56_Gravona/Icon");
    awaitGravona();
  }
  void awaitGravona() {
    coin::open();
    // Waits for the loading screen to appear first; otherwise its absence before loading would
    // pass for the end of it.
    reaches("LoadingGame", 60);
    d.until([] { return !scene::find("LoadingGame"); });
  }
  void changePlayer(const std::string& name, int64_t money) {  // from the lobby
    // The account is told to the server before the logout, with the password that the login below
    // uses.
    server.tell(text::format("account {0} secret12 {1}", {name, money}));
    d.tap("Bar/Menu");
    d.run(0.5);
    d.tap("Menu List/Lobby/Logout");
    logInAs(name, "secret12");
  }
  void logInAs(const std::string& name, const std::string& password) {
    reaches("Login3");
    d.run(2);
    fill(name, password);
    d.tap("LoginWindow/Login");
    reaches("Lobby3_1");
    d.run(1.5);
    agree();
  }
  void cutLink() {  // and the session is back
    // Counted before the drop, so that only a new login ends the wait: from 1, it waits for 2.
    const int logins = server.count("base<22");
    server.tell("script drop");
    d.until([&] { return server.count("base<22") > logins; });
    d.run(5);
  }
  void look(const std::string& name) { d.picture("features_" + name + ".png"); }

  std::vector<std::string> pretended;
};
