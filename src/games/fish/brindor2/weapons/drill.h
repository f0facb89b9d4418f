#pragma once

#include <set>

#include "games/fish/brindor2/rules/game_define.h"
#include "games/fish/common/forts/bullets.h"

namespace BD2 {

// Counts the walls that a drill hits: first it drills on, then it is about to explode, and at the last wall it does.
class DrillWalls {
 public:
  static constexpr int32_t DEF_DIE_HIT_TIMES = 5;
  struct Hit {
    BulletTypeID phase = DRILL;
    int32_t wallsLeft = 0;
    bool isOver = false;  // it has come to rest after the last one
  };

  explicit DrillWalls(int32_t times = 0)
      : m_iCanHitTimes(times - DEF_DIE_HIT_TIMES), m_iDieHitTimes(std::min(times, DEF_DIE_HIT_TIMES)) {}
  std::optional<Hit> next();  // none: there was no wall left to hit
  bool drills() const { return m_iCanHitTimes > 0; }

 private:
  int32_t m_iCanHitTimes, m_iDieHitTimes;
};

class BD2_Bullet_Drill : public BulletBase {
 public:
  static constexpr float DEF_EXPLO_R = 300;

  Callback<void(const DrillWalls::Hit&)> onWall;  // of the player's own
  Callback<void()> onLost;                        // it has flown for a minute, and nothing has ended it

  void Launch(Vec2 way, int32_t times);
  // By how many degrees it turns at a time when it is about to explode, by the edge at which it is and its heading.
  static int32_t TurnAt(Vec2 at, Vec2 edges, float heading);
  Vec2 way() const { return m_way; }  // a second's; it may spin meanwhile
  std::vector<int16_t> takeMet();     // the fish that it has touched since the last time
  void showExplo();

  FIELDS_ON(BulletBase, m_aniToExplo)

 protected:
  void UpdateMove(float deltaTime) override;
  void onDisable() override;

 private:
  void hitWall();
  void comeToRest();
  void drillOn(Vec2 step);

  Ref<Object> m_aniToExplo;
  DrillWalls m_walls;
  Vec2 m_way;
  std::set<int16_t> m_met;
  int32_t m_turn = 0;
  float m_sinceTurn = 0;
  bool m_rests = false;
  SoundLoop m_hum;
};

}  // namespace BD2
