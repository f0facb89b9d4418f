#pragma once

#include <vector>

#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace lamp_ring {

// The last four are for testers.
ENUM_CLASS(ScheduleKind, uint8_t, FightIn, Ice, Normal, EnemyNormal, ThreeWind, Wind, Fire, SpiderPoison, Fight, Lose,
           EnemyHit, MonkeyHit, MonkeyLose, Win, StickMore, Gray, MonkeyGray, MonkeyMad, MonkeyMadRewind,
           MonkeyScratchR, MonkeyScratchL, Rock, Shock, Rotate, Growing)
using Schedule = std::vector<ScheduleKind>;

inline bool enemyStrikesFirst(int32_t seed) { return seed % 2 != 0; }

// What follows the entrance of the two.
Schedule scheduleOfFight(int enemy, int32_t seed, bool monkeyWins);
Schedule scheduleOfMadFight();

}  // namespace lamp_ring
