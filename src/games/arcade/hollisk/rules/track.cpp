#include "games/arcade/hollisk/rules/track.h"

#include <algorithm>
#include <cmath>

namespace hollisk {
namespace {

const std::array<Path, kFightPaths> kFightPath{
    Path{{7200, -100}, {8270, -100}, {8550, -300}, {8700, -540}, {8760, -800}, {8630, -1090}},
    Path{{7200, -70}, {8270, -70}, {8550, -260}, {8750, -470}, {8810, -730}, {8680, -1020}},
    Path{{7200, -40}, {8270, -40}, {8550, -220}, {8800, -400}, {8860, -660}, {8730, -950}}};

const std::array<Path, kHorses> kTurnEndPath{Path{{8340, -1450}, {7770, -1630}}, Path{{8390, -1380}, {7820, -1560}},
                                             Path{{8440, -1310}, {7870, -1490}}, Path{{8460, -1262}, {7950, -1420}},
                                             Path{{8478, -1219}, {8050, -1350}}, Path{{8558, -1162}, {8450, -1700}}};

class Grouping {
 public:
  explicit Grouping(const std::array<float, kHorses>& x) : m_x(x) {}

  void formAround(int target, int group) {
    constexpr float kReach = 250;
    for (;;) {
      int best = -1;
      for (int i = 0; i < kHorses; ++i) {
        if (fighters[size_t(i)].group > 0) continue;
        if (std::abs(m_x[size_t(i)] - m_x[size_t(target)]) >= kReach) {
          if (m_x[size_t(i)] > (best < 0 ? 0 : m_x[size_t(best)])) best = i;
          continue;
        }
        if (m_members >= kFightPaths) {
          m_members = 0;
          formAround(i, ++group);
          break;
        }
        fighters[size_t(i)] = {group, m_members++};
      }
      if (best < 0) return;
      ++group;
      m_members = 0;
      target = best;
    }
  }

  std::array<Fighter, kHorses> fighters;

 private:
  const std::array<float, kHorses>& m_x;
  int m_members = 0;
};

bool isOnUpperStraight(State state) { return state >= State::StartRun && state <= State::FightEnd; }
bool isInTurn(State state) { return state >= State::Turn_Start && state <= State::Turn_End; }

}  // namespace

const Path& fightPath(int place) { return kFightPath.at(size_t(place)); }

std::array<float, kHorses> lanes() {
  std::array<float, kHorses> heights{};
  for (size_t i = 0; i < heights.size(); ++i) heights[i] = kTurnEndPath[i].back().y;
  return heights;
}

Path turnEndPath(int place, float finishX) {
  Path path = kTurnEndPath.at(size_t(place));
  path.push_back({finishX, path.back().y});
  return path;
}

std::array<float, kHorses> drawFinish(Random& random, int32_t nearest) {
  constexpr int32_t kFurthest = -790;
  std::array<float, kHorses> places{kFinishX};
  for (size_t i = 1; i < places.size(); ++i) places[i] = float(random.range(kFurthest, nearest + 1));
  std::ranges::sort(places);
  return spaced(places);
}

std::array<float, kHorses> spaced(std::array<float, kHorses> places) {
  constexpr float kLeast = 50;
  for (size_t i = 2; i < places.size(); ++i) places[i] = std::max(places[i], places[1] + kLeast);
  return places;
}

std::array<Fighter, kHorses> fightGroups(const std::array<float, kHorses>& x, int first) {
  Grouping grouping(x);
  grouping.formAround(first, 1);
  return grouping.fighters;
}

int leaderOf(const Runners& runners) {
  const State stage = std::ranges::max(runners, {}, &Runner::state).state;
  int leader = 0;
  for (int i = 1; i < kHorses; ++i) {
    const Vec2 pos = runners[size_t(i)].pos, best = runners[size_t(leader)].pos;
    if (isOnUpperStraight(stage) ? pos.x > best.x
        : isInTurn(stage)        ? pos.y < best.y
                                 : stage == State::Sprint && pos.x < best.x)
      leader = i;
  }
  return leader;
}

bool isAhead(const Runner& one, const Runner& of) {
  if (one.state != of.state) return one.state > of.state;
  if (isOnUpperStraight(one.state)) return one.pos.x > of.pos.x;
  if (isInTurn(one.state)) return one.pos.y < of.pos.y;
  return one.pos.x < of.pos.x;
}

std::array<int32_t, 2> firstTwoOf(const Runners& runners) {
  std::array<int32_t, kHorses> order{};
  for (int32_t i = 0; i < kHorses; ++i) order[size_t(i)] = i;
  std::ranges::stable_sort(order,
                           [&](int32_t a, int32_t b) { return isAhead(runners[size_t(a)], runners[size_t(b)]); });
  return {order[0], order[1]};
}

}  // namespace hollisk
