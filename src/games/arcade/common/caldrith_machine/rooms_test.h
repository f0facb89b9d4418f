#pragma once

#include <gtest/gtest.h>

#include "games/test/game_visit.h"

namespace caldrith_machine {

// A machine's second theme on the backend, where the player has opened the empty room at `room` and may bet.
struct PrivateRooms : GameVisit {
  PrivateRooms(std::string folder, std::string room) : GameVisit({std::move(folder)}), m_room(std::move(room)) {
    GamePlayer player = gamePlayers().at(0);
    player.taps = {"LoadingGame/Rooms/High", m_room};
    enter(player);
    EXPECT_TRUE(d.sees("ExitBtn"));
  }

  void exitToList() {
    d.tap("ExitBtn");
    ASSERT_TRUE(d.until([this] { return d.canTap(m_room); }, 10));
    d.run(1);
  }

 private:
  std::string m_room;
};

}  // namespace caldrith_machine
