#include "table.h"

#include <gtest/gtest.h>

#include "backend/core/visitor.h"

namespace backend::stud {
namespace {

struct StudTable : testing::Test {
  House house{1};
  const Game& game = *std::ranges::find(games(), "stud", &Game::assets);
  Visitor ann{house, game, "ann", 1000000}, bob{house, game, "bob", 1000000};

  void askForASeat(Visitor& who) {
    who.arrived.clear();
    who.send(ZEZURARU_U2G_GAME_INFO_REQ, int32_t(0), CLIENT_PROTOCOL_VERSION);
  }
  double waitFor(Visitor& who, uint8_t type, std::initializer_list<Visitor*> playing = {}) {
    const double since = house.now();
    for (; !who.has(type) && house.now() < since + 600; house.loop.advance(house.now() + 0.1))
      for (Visitor* player : playing)
        if (const auto next = player->seat->host().nextRequest()) player->seat->receive(*next);
    return house.now() - since;
  }
};

TEST_F(StudTable, ANewcomerDoesNotWaitForTheHandThatRuns) {
  askForASeat(ann);
  waitFor(ann, ZEZURARU_G2U_1ST_ROLL_REQ, {&ann});
  askForASeat(bob);
  EXPECT_LT(waitFor(bob, ZEZURARU_G2U_GAME_INFO_ACK), 10);
}

TEST_F(StudTable, OneWhoSleepsDoesNotHoldTheOthersAtTheEmptiedTable) {
  askForASeat(ann), askForASeat(bob);
  waitFor(ann, ZEZURARU_G2U_SETTLE, {&ann, &bob});
  ann.send(ZEZURARU_U2G_KEEP_ACK, uint8_t(1));
  EXPECT_LT(waitFor(ann, ZEZURARU_G2U_FINISH_KEEP), 10);
}

}  // namespace
}  // namespace backend::stud
