#include "games/arcade/common/lamp_ring/fight/schedule.h"

#include <gtest/gtest.h>

namespace lamp_ring {

TEST(Fight, TheSeedPicksWhoBeginsAndTheServerWhoWins) {
  using enum ScheduleKind;
  EXPECT_EQ(scheduleOfFight(ENEMY_GOD, 8, true), (Schedule{MonkeyHit, Normal, EnemyHit, EnemyNormal, MonkeyHit, Normal,
                                                           EnemyHit, EnemyNormal, MonkeyHit, StickMore, Gray, Lose}));
  EXPECT_EQ(scheduleOfFight(ENEMY_DRAGON, 7, false),
            (Schedule{EnemyHit, EnemyNormal, MonkeyHit, Normal, EnemyHit, EnemyNormal, MonkeyHit, Normal, EnemyHit, Ice,
                      MonkeyGray, MonkeyLose}));
}

}  // namespace lamp_ring
