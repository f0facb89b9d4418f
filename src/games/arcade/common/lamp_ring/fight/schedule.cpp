#include "games/arcade/common/lamp_ring/fight/schedule.h"

namespace lamp_ring {

using enum ScheduleKind;

Schedule scheduleOfFight(int enemy, int32_t seed, bool monkeyWins) {
  constexpr int kExchanges = 4;
  constexpr ScheduleKind kFinishingMoves[] = {Fire, Ice, ThreeWind, SpiderPoison};
  Schedule all;
  const auto add = [&all](const Schedule& kinds) { all.insert(all.end(), kinds.begin(), kinds.end()); };
  for (int i = 0; i < kExchanges; ++i)
    add(enemyStrikesFirst(seed) == (i % 2 == 0) ? Schedule{EnemyHit, EnemyNormal} : Schedule{MonkeyHit, Normal});
  if (monkeyWins) {
    add({MonkeyHit, StickMore, Gray, Lose});
    return all;
  }
  add({EnemyHit});
  if (enemy >= ENEMY_GOD && enemy <= ENEMY_SPIDER) add({kFinishingMoves[enemy - ENEMY_GOD]});
  add({MonkeyGray, MonkeyLose});
  return all;
}

Schedule scheduleOfMadFight() {
  return {MonkeyMad,      MonkeyHit, MonkeyScratchR, MonkeyScratchL, MonkeyScratchR,
          MonkeyScratchL, Gray,      Lose,           MonkeyMadRewind};
}

}  // namespace lamp_ring
