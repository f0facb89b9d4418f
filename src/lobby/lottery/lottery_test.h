#pragma once

#include "lobby/features/feature_test.h"

// The lobby with a promotion on, and the ways on which its icon and window must neither double nor stay.
struct PromotionLobby : FeatureLobby {
  using FeatureLobby::FeatureLobby;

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
  int named = 100;
};
