#pragma once

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/common/egg_bowl/round.h"
#include "games/test/game_visit.h"

// A slot with an egg bowl against the backend, from the lobby on.
struct EggBowlVisit : testing::Test {
  explicit EggBowlVisit(const char* folder) : visit({folder}) {}
  GameVisit visit;
  Driver& d = visit.d;
  backend::Control& server = visit.server;
  Ref<EggBowlRound> game;

  void enter() {
    visit.enter(gamePlayers().at(0));
    game = scene::one<EggBowlRound>();
    d.run(0.5);
  }
  void reach(BowlRound::State state) {
    ASSERT_TRUE(d.until([this, state] { return game->m_stu == state; }, 200)) << enumName(state);
    d.step(2);
  }
  void spin(const char* deal) {
    server.deal(deal);
    d.tap("SlotBar/SpinBtn");
    d.step(2);
  }
  void tap(const char* button, int times) {
    for (int i = 0; i < times; ++i) d.tap(button), d.run(0.1);
  }
  void takeAndRest() {
    d.tap("SlotBar/TakeBtn");
    reach(BowlRound::WAIT_SPIN_CLICK);
    EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), server.money());
  }
  int32_t goldenSymbols() {
    int32_t count = 0;
    for (int32_t plain = egg_bowl::Chicken; plain < egg_bowl::Coin; ++plain)
      count += game->m_SpStorage->ChangeSprite(plain) != game->m_SpStorage->m_vecSymbol[size_t(plain)];
    return count;
  }
  float panelScale() { return game->m_ActiveMgr->m_rtActiveObjRoot->scale().x; }
};
