#pragma once

#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "app/version.h"
#include "engine/scene/scene.h"
#include "games/arcade/common/lamp_ring/fight/fight_game_flow.h"
#include "games/arcade/common/lamp_ring/main_game.h"
#include "games/test/game_visit.h"

namespace lamp_ring {

using betting::RoundLink;

// A player at the one lamp ring of this program, against the backend.
struct RingVisit : testing::Test {
  GameVisit visit{{gamePlayers().at(0).folder}};
  Driver& d = visit.d;
  backend::Control& server = visit.server;

  void SetUp() override {
    visit.enter(gamePlayers().at(0));
    d.run(1.1);
  }
  Join& join() { return *scene::one<Join>(); }
  const PrizeInfo& prize() { return join().data.m_prizeInfo; }
  int64_t credit() { return digitsOf(d.read("TopBar/Credit/Number")); }
  std::string message() { return TopViewModel::Instance().IsShowMessageUI() ? d.read("MessageBox/Window/Text") : ""; }
  bool isIn(RoundLink::EM_GAME_STATE stu) { return join().m_iStu == stu; }
  void waitFor(RoundLink::EM_GAME_STATE stu) {
    ASSERT_TRUE(d.until([&] { return isIn(stu); }, 90));
  }
  void waitToSee(const std::string& path) {
    ASSERT_TRUE(d.until([&] { return d.sees(path); }, 90)) << path;
  }
  void picture(const std::string& name, double after = 0) {
    d.run(after);
    visit.picture("show_" + name);
  }

  void betAndAskFor(int cheatKey) {
    join().Send_Cheat(cheatKey);
    d.tap("Figure 1/Field 1"), d.tap("ChipBar/Row/Confirm");
    waitFor(RoundLink::GAME_STATE_PLAY);
  }
  void nextRound() { waitFor(RoundLink::GAME_STATE_SETTLE), waitFor(RoundLink::GAME_STATE_BETTING), d.run(1.1); }
};

// The same in a testers' build.
struct TestersVisit : RingVisit {
  void SetUp() override {
    plexaslib::VersionEx::IS_RELEASE_VERSION = false;
    RingVisit::SetUp();
  }
  void TearDown() override { plexaslib::VersionEx::IS_RELEASE_VERSION = true; }

  FightGameFlow& fight() { return *scene::one<FightGameFlow>(); }
  void playQueue() {
    const eng::Run playing = fight().Play();
    ASSERT_TRUE(d.until([&] { return !playing.running(); }, 30));
  }
};

}  // namespace lamp_ring
