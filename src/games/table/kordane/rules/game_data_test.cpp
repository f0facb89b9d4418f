#include "games/table/kordane/rules/game_data.h"

#include <gtest/gtest.h>

namespace {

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
