#pragma once

#include "lobby/features/feature_test.h"

// The lobby with a promotion on, and the ways on which its icon and window must neither double nor stay.
struct PromotionLobby : FeatureLobby {
  explicit PromotionLobby(std::vector<std::string> features) : FeatureLobby(std::move(features)) {
    log::written.add([](log::Level, std::string_view line) { logged.append(line) += '\n'; });
  }

  void betInGravona(int64_t atLeast) {
    while (server.books().bet < atLeast && !HasFailure()) {
      server.deal("lose");
      tapSoon("SlotBar/SpinBtn");
      d.run(0.5);
    }
  }
  void goHome() {
    tapSoon("TopBar/HomeBtn");
    reaches("Lobby3_1");
    d.run(2);
  }
  // The row of a list whose button of that name can be touched and says so, as a path.
  std::string rowWith(const std::string& list, const std::string& button, const std::string& words) {
    for (const Ref<Object>& row : scene::find(list + "/List/Rows")->children())
      if (const auto found = row->find(button);
          found->active() && found->get<Button>()->interactable && found->first<Label>()->text == words)
        return (row->name = "Row " + std::to_string(++named)) + "/" + button;
    return "no such row";
  }
  void lookWide(const std::string& name) {  // at 16:9 and at 20:9
    for (const float width : {1600.f, 1280.f}) {
      device().screen = {width, 720};
      d.step(2);
      look(width == 1280 ? name : name + "_wide");
    }
  }
  static bool hasLogged(std::string_view words) { return logged.find(words) != std::string::npos; }

  int named = 100;
  static inline std::string logged;  // the log goes on while the fixture ends
};
