#pragma once

#include "games/fish/common/rules/roster.h"

namespace BD2 {

using fish::Vec2;

// A curve through keys, each with the slope by which it comes and goes.
struct AnimationCurve {
  struct Key {
    float inTangent = 0, outTangent = 0, time = 0, value = 0;
  };
  std::vector<Key> keys;
  float at(float time) const;
};

ENUM_CLASS(eFishKind, int32_t, Normal, Catch_fish, Chain_Lightning, Flash_Fish)

// One designed path and the fish that swim it, one after the other. What follows from its nodes and its speed is worked
// out by steps of the engine's fixed time, as the server's tables were.
struct PathLine {
  int32_t m_LineID = 0;
  std::vector<int32_t> m_FishID;  // the types of its fish
  eFishKind m_FishKind{};
  int32_t m_FishKindIndex = 0;  // which of them is the wind fish, when it has one
  float m_DelayTime = 0, m_BaseSpeed = 10, m_fInterval = 1;
  bool isLoop = false;  // the curve gives the speed, over and over; else the share of the way by that of the time
  Vec2 place;           // of its nodes' origin
  std::vector<Vec2> nodes;
  AnimationCurve m_FishMoveSpeed;

  float apart() const;  // seconds between two of its fish
  // Its way as points and times; empty when no fish can swim it.
  fish::PathScript::LinePath compile() const;
};

// A fish's path with where the tables have it: the server asks for that with each hit.
struct TablePath : fish::PathScript::LinePath {
  int32_t GroupID = 0, LineID = 0, firstSID = 0, count = 0;  // of its fish
  eFishKind kind{};
  int32_t FishKindIndex = 0;

  int32_t indexOf(int32_t sid) const { return sid - firstSID; }
  eFishKind featureOf(int32_t sid) const {
    return kind != eFishKind::Flash_Fish || indexOf(sid) == FishKindIndex ? kind : eFishKind::Normal;
  }
};

}  // namespace BD2
