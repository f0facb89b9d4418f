#pragma once

#include <algorithm>

#include "entry/usage.h"
#include "lobby/login/login_test.h"
#include "lobby/menu/menu_list_manager.h"

// The lobby, with a player who has logged in.
struct Lobby : LoginScreen {
  std::vector<int32_t> usage;

  explicit Lobby(const backend::Hosted& hosted = {}) : LoginScreen(hosted) {
    lobbyUsage.add([this](int32_t event, const std::string&, int32_t) { usage.push_back(event); });
  }
  void enter(const std::string& config = "") {
    if (!config.empty()) server.tell("set MoreConfig " + config);
    begin();
    d.tap("LoginWindow/Login");
    reaches("Lobby3_1");
    d.until([] { return scene::one<MenuListManager>() && scene::one<MenuListManager>()->SetupDone; });
    d.run(1.5);
    agree();
  }
  bool appears(const std::string& path, double limit = 30) {
    return d.until([&] { return d.sees(path); }, limit);
  }
  // What the labels of that name say in the rows of a list, with "|" after each.
  static std::string column(const std::string& list, const std::string& label) {
    std::string all;
    for (const Ref<Object>& row : scene::find(list)->children()) all += row->find(label)->get<Label>()->text + "|";
    return all;
  }
};
