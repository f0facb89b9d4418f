#include "games/table/kordane/rules/game_data.h"

#include <gtest/gtest.h>

#include "games/table/common/rules/room_order.h"

namespace {

using namespace table;
using enum KordaneProtocol::EM_GAME_STATE;
using Verdict = RoomOrder::Verdict;

TEST(KordaneOrder, ARoundIsTakenUpAtAnyStepAndThenOnlyInItsOrder) {
  struct Case {
    std::vector<uint8_t> before;
    uint8_t type;
    Verdict verdict;
    RoomOrder::Screen screen{.isWaiting = true};
  };
  const std::vector<uint8_t> round{GAME_BETTING, BET, GAME_STOP_BETTING, GAME_DRAWING, GAME_RESULTING};
  int row = 0;
  for (const Case& c :
       std::vector<Case>{{{}, JOIN_LOBBY_COMPLETE, Verdict::Dropped},
                         {{}, GAME_RESULTING, Verdict::Taken},
                         {{GAME_STOP_BETTING}, GAME_DRAWING, Verdict::Taken},
                         {{GAME_BETTING, GAME_STOP_BETTING}, GAME_DRAWING, Verdict::Dropped},
                         {{GAME_BETTING, GAME_STOP_BETTING}, GAME_DRAWING, Verdict::Taken, {.sitsOut = true}},
                         {{GAME_BETTING, GAME_STOP_BETTING}, UPDATE_BET_STATE, Verdict::Dropped},
                         {{GAME_BETTING}, GAME_RESULTING, Verdict::Broken},
                         {round, GAME_RESULTING, Verdict::Dropped},
                         {round, GAME_BETTING, Verdict::Dropped, {}},
                         {round, GAME_BETTING, Verdict::Taken, {.isSettling = true}}}) {
    RoomOrder order;
    for (const uint8_t type : {JOIN_LOBBY_COMPLETE, JOIN_ROOM}) order.judge(type, {});
    for (const uint8_t type : c.before) order.judge(type, {.isWaiting = true});
    EXPECT_EQ(order.judge(c.type, c.screen), c.verdict) << "row " << row;
    ++row;
  }
}

TEST(KordaneData, OddsAreCutToWholeOnesAndADrawingNeedsTwoCards) {
  Kordane_GameData data;
  Kordane_JoinRoomAck room;
  room.m_vecOdds = {195, 195, 1000, 5000, 100};
  data.take(room);
  EXPECT_EQ(data.m_vecOdds, (std::vector<int32_t>{1, 1, 10, 50, 100}));
  room.m_vecOdds.back() = 0;
  data.take(room);
  EXPECT_EQ(data.m_vecOdds, (std::vector<int32_t>(5)));

  Kordane_GameDrawing drawing;
  drawing.m_DrawingInfo = {{1, 13, {3}, {12}}, {1, 14, {0}, {13}}};
  EXPECT_THROW(data.take(drawing), eng::Error);
  EXPECT_TRUE(data.m_DrawingInfo.empty());
}

}  // namespace
