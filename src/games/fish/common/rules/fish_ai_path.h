#pragma once

#include "games/fish/common/rules/field.h"

namespace fish {

// Moves a fish step by step: one law gives the heading, another the speed, both by the time since its start.
class FishAIPath {
 public:
  enum enumTeamType : int32_t { enumSingle, enumGroup, enumKaleidoscope };
  enum enumPathType : int32_t { enumLinear, enumSin, enumHelix, enumSMove, enumDoubleHelix, enumEleJellyFish };
  enum enumSpeedType : int32_t {
    enumConstant,
    enumLinearIncrease,
    enumCustom1,
    enumTurtle,
    enumJellyfish,
    enumJellyKing,
    enumLobsterKing
  };
  static constexpr float SPEED_SCALE = 50;
  static constexpr float kJellyfishWaits = 2;  // seconds, at the start of its path

  // A type without a law goes straight on, at the constant speed.
  FishAIPath(Vec2 direction, float startTime, int32_t pathType, int32_t speedType,
             float jellyfishWaits = kJellyfishWaits);
  void Restore();
  Vec2 GetNextPosition(Vec2 currentPos, float gameTime);

 private:
  float speed(float tick) const;
  Vec2 way(float tick) const;  // to the point that it heads for, which no step passes

  Vec2 m_dirction;
  int32_t m_pathType, m_speedType;
  float m_waits, m_startTime, m_lastGameTime, m_tick = 0;
};

}  // namespace fish
