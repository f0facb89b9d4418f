#pragma once

#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "framework/game/round/round_game.h"
#include "games/table/common/dice/dice_throw.h"
#include "games/table/common/rules/dice.h"
#include "games/table/common/rules/round_records.h"
#include "games/test/behind.h"
#include "games/test/game_visit.h"

// A dice table in the whole client, against the backend, for a game's own tests.
struct DiceTableTest : testing::Test {
  using enum betting::RoundLink::EM_GAME_STATE;
  explicit DiceTableTest(std::string folder) : visit({folder}), m_folder(folder) {}

  GameVisit visit;
  Driver& d = visit.d;
  backend::Control& server = visit.server;

  void enter(std::string_view name = "") {
    for (const GamePlayer& player : gamePlayers())
      if (player.folder == m_folder && (name.empty() || player.name == name)) return visit.enter(player), d.run(0.7);
  }
  betting::RoundLink& link() { return *scene::one<betting::RoundLink>(); }
  betting::BetBook& book() { return scene::one<betting::BetBoard>()->book; }
  int facesOnTop() { return scene::find("Dice")->first<table::DiceThrow>()->facesOnTop(); }
  int64_t credit() { return digitsOf(d.read("TopBar/Credit/Number")); }
  std::string message() { return TopViewModel::Instance().IsShowMessageUI() ? d.read("MessageBox/Window/Text") : ""; }

  static std::string area(int id) { return text::format("Areas/Area {0:D2}", {id}); }
  void press(int id) { d.tap(area(id) + "/Cloth"); }
  void put(int chip, int id) { d.tap("Chips/Chip " + text::number(chip)), press(id); }
  void waitFor(betting::RoundLink::EM_GAME_STATE stu) {
    ASSERT_TRUE(d.until([&] {
      const auto game = scene::one<betting::RoundLink>();  // none while a lost connection comes back
      return game && game->m_iStu == stu;
    }, 90));
  }
  void nextRound() { waitFor(GAME_STATE_SETTLE), waitFor(GAME_STATE_BETTING), d.run(1.2); }
  std::string lastSent(int type) {
    return server.journal("game<" + text::number(type)).back().text.substr(8);
  }  // behind the round

  // `offset`: of the result in the server's answer. Only a bet that was simply not taken may be repeated.
  void expectRefusalsAndTheRetry(const std::string& answer, int offset, const std::string& confirm,
                                 const std::string& taken, const std::string& refused) {
    const auto refuse = [&](int result) {
      server.fault(answer, "patch", text::format("{0}:{1:D2}", {offset, result}));
    };
    const auto answerToABet = [&] {
      press(0);
      d.tap(confirm);
      d.run(0.5);
      return d.sees("BetResult/Band") ? d.read("BetResult/Band/Words") : "";
    };
    refuse(table::BET_RESULT_NONE);
    EXPECT_EQ(answerToABet(), refused);
    EXPECT_EQ(book().total(), 0);
    EXPECT_TRUE(d.canTap("TopBar/HomeBtn"));
    d.run(2);
    EXPECT_FALSE(d.sees("BetResult/Band"));
    EXPECT_EQ(answerToABet(), taken);
    EXPECT_GT(book().total(), 0);
    nextRound();
    EXPECT_EQ(credit(), server.money());

    refuse(table::BET_RESULT_LACK_MONEY);
    EXPECT_EQ(answerToABet(), refused);
    d.run(3);
    EXPECT_TRUE(d.sees("BetResult/Band"));
    EXPECT_FALSE(d.canTap(area(0) + "/Cloth"));
    EXPECT_EQ(book().total(), 0);
    nextRound();
    EXPECT_EQ(answerToABet(), taken);
    EXPECT_EQ(message(), "");
  }

  // Each of these words is lost once: an answer to a bet, and the steps of a round.
  void expectRoundsWithout(const std::vector<std::string>& words, const std::string& opening) {
    for (const std::string& lost : words) {
      server.fault(lost, "drop");
      server.deal("win");
      press(0);
      const int openings = server.count(opening);
      ASSERT_TRUE(d.until([&] { return server.count(opening) > openings; }, 200)) << lost;
      waitFor(GAME_STATE_BETTING), d.run(1.2);
      EXPECT_EQ(message(), "") << lost;
      EXPECT_EQ(credit(), server.money()) << lost;
      EXPECT_TRUE(d.canTap("TopBar/HomeBtn")) << lost;
    }
  }

  // The line is silent from the last bets on, until draw and result come together.
  void expectTheDiceBesideALateResult() {
    server.deal("triple");
    press(3);
    ASSERT_TRUE(d.until([&] { return std::stod(server.tell("bets")) < 3; }, 60));
    server.tell("silence 21");
    waitFor(GAME_STATE_SETTLE), d.run(1);
    EXPECT_EQ(table::Roll(facesOnTop()).kind(), table::Roll::Triple);
    waitFor(GAME_STATE_BETTING), d.run(4);
    EXPECT_TRUE(d.canTap(area(3) + "/Cloth"));
  }

  // The line drops in that state, and so the player joins the room again in the middle of it.
  void rejoinIn(betting::RoundLink::EM_GAME_STATE stu) {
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
