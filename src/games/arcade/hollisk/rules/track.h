#pragma once

#include <array>
#include <vector>

#include "engine/engine.h"
#include "games/arcade/hollisk/rules/records.h"

// The course, and who is where on it. Places are units of the track: the horses run to the right on the upper straight,
// round the turn, and back on the lower straight to the finish. Here they are numbered from 0.
namespace hollisk {

// By progress; a horse with a higher one is ahead of those with a lower.
ENUM_CLASS(State, int32_t, Idle, RightWalk, LeftWalk, Ready, StartRun, Fight, FightEnd, Turn_Start, Turn_1, Turn_2,
           Turn_3, Turn_4, Turn_End, Sprint, Stop)

using Path = std::vector<Vec2>;

constexpr float kFinishX = -850;
constexpr std::array<Vec2, kHorses> kReadyPos{
    {{-560, -180}, {-504, -133}, {-450, -80}, {-380, -20}, {-320, 34}, {-270, 80}}};
constexpr std::array<Vec2, kHorses> kStartPoint{
    {{4800, -130}, {4800, -72}, {4800, -14}, {4800, 44}, {4800, 102}, {4800, 160}}};
constexpr int kFightPaths = 3;
const Path& fightPath(int place);            // from the fight round the turn
Path turnEndPath(int place, float finishX);  // out of the turn, onto a lane of the lower straight
std::array<float, kHorses> lanes();          // their heights

// Where the first, the second and the others end. The second is behind the first, and nobody comes near the second.
std::array<float, kHorses> drawFinish(Random&, int32_t nearest);
std::array<float, kHorses> spaced(std::array<float, kHorses> places);

// The groups in which they fight: at most three, within reach of the one that a group has formed around.
struct Fighter {
  int group = 0, path = 0;  // 0: none yet
  bool operator==(const Fighter&) const = default;
};
std::array<Fighter, kHorses> fightGroups(const std::array<float, kHorses>& x, int first);

struct Runner {
  State state = State::Idle;
  Vec2 pos;
};
using Runners = std::array<Runner, kHorses>;
int leaderOf(const Runners&);  // by the stage of the whole field
bool isAhead(const Runner&, const Runner& of);
std::array<int32_t, 2> firstTwoOf(const Runners&);

}  // namespace hollisk
