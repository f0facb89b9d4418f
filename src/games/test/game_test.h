#pragma once

#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "games/test/game_visit.h"

// A player at this program's game, against the backend, for the game's own tests.
struct GameTest : testing::Test {
  GameVisit visit{{gamePlayers().at(0).folder}};
  eng::Driver& d = visit.d;
  backend::Control& server = visit.server;

  void SetUp() override { visit.enter(gamePlayers().at(0)); }
  int64_t credit() { return digitsOf(d.read("TopBar/Credit/Number")); }
  std::string message() { return TopViewModel::Instance().IsShowMessageUI() ? d.read("MessageBox/Window/Text") : ""; }
  void waitToTap(const std::string& path) {
    ASSERT_TRUE(d.until([&] { return d.canTap(path); }, 90)) << path;
  }
};
