#pragma once

#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "games/table/common/dice/dice_throw.h"
#include "games/table/common/dice/round_game.h"
#include "games/test/game_visit.h"

// A dice table in the whole client, against the backend, for a game's own tests.
struct DiceTableTest : testing::Test {
  using enum table::RoundLink::EM_GAME_STATE;
  explicit DiceTableTest(std::string folder) : visit({folder}), m_folder(folder) {}

  GameVisit visit;
  Driver& d = visit.d;
  backend::Control& server = visit.server;

  void enter(std::string_view name = "") {
    for (const GamePlayer& player : gamePlayers())
      if (player.folder == m_folder && (name.empty() || player.name == name)) return visit.enter(player), d.run(0.7);
  }
  table::RoundLink& link() { return *scene::one<table::RoundLink>(); }
  betting::BetBook& book() { return scene::one<table::BetBoard>()->book; }
  int facesOnTop() { return scene::find("Dice")->first<table::DiceThrow>()->facesOnTop(); }
  int64_t credit() { return digitsOf(d.read("TopBar/Credit/Number")); }
  std::string message() { return TopViewModel::Instance().IsShowMessageUI() ? d.read("MessageBox/Window/Text") : ""; }

  static std::string area(int id) { return text::format("Areas/Area {0:D2}", {id}); }
  void press(int id) { d.tap(area(id) + "/Cloth"); }
  void put(int chip, int id) { d.tap("Chips/Chip " + text::number(chip)), press(id); }
  void waitFor(table::RoundLink::EM_GAME_STATE stu) {
    ASSERT_TRUE(d.until([&] { return link().m_iStu == stu; }, 90));
  }
  void nextRound() { waitFor(GAME_STATE_SETTLE), waitFor(GAME_STATE_BETTING), d.run(1.2); }
  std::string lastSent(int type) {
    return server.journal("game<" + text::number(type)).back().text.substr(8);
  }  // behind the round

  // The line drops in that state, and so the player joins the room again in the middle of it.
  void rejoinIn(table::RoundLink::EM_GAME_STATE stu) {
    waitFor(stu);
    server.tell("script drop");
    d.run(3);
    ASSERT_TRUE(d.until([&] { return !scene::find("LoadingGame") && d.canTap(area(3) + "/Cloth"); }, 120));
    EXPECT_EQ(message(), "");
    EXPECT_EQ(credit(), server.money());
  }

 private:
  std::string m_folder;
};
