/*
 * Plans a race so that the drawn monkeys come first and second, then plays it step by step. The
 * constructor draws a speed for every column and runs them in advance to see who would win
 * unaided. When the camera passes kControlHeight, step arms corrections once, and the monkeys
 * concerned get one new speed for the rest of the way. inOrder tries seeds until such a race ends
 * as drawn.
 */
#include "games/arcade/vantero/rules/race.h"

#include <algorithm>

namespace vantero {
namespace {

constexpr float kControlHeight = 2500, kArriveHeight = 3600, kCameraTop = 3520;
constexpr float kFollowShare = 0.02f * 2.5f, kSmoothFollowHeight = 25;
constexpr int kLastColumn = 24, kLongestRace = 1500, kMostTries = 1000;

}  // namespace

Race::Race(size_t iFirst, size_t iSecond, int32_t seed) : m_random(seed), m_first(iFirst), m_second(iSecond) {
  m_Monkey.at(iFirst).m_Rank = kFirst;
  m_Monkey.at(iSecond).m_Rank = kSecond;
  for (MonkeyType& monkey : m_Monkey) drawSpeeds(monkey, {17, 9, 9, 6});
  findControlTime();
  const size_t normalFirst = runAdvance(), normalSecond = findNormalSecond(normalFirst);
  for (size_t i = 0; i < m_Monkey.size(); ++i)
    if (i != normalFirst && i != normalSecond && m_Monkey[i].m_FinalPosition >= SecondMonkey)
      drawSpeeds(m_Monkey[i], {15, 8, 7, 5});
  // Records which of the two places the plain speeds already give; armOverride corrects only the
  // winners that miss theirs.
  m_RunningType =
      RunningType((iFirst == normalFirst ? kFirstAsDrawn : 0) | (iSecond == normalSecond ? kSecondAsDrawn : 0));
}

Race Race::inOrder(size_t iFirst, size_t iSecond, eng::Random& random) {
  for (int tries = 1;; ++tries) {
    const Race race(iFirst, iSecond, random.range(0, INT32_MAX));
    // The trial runs on a copy, random state included, so the race handed back will draw the same
    // numbers and end the same way.
    Race trial = race;
    while (!trial.isFinished() && trial.m_steps < kLongestRace) trial.step();
    // The last try is returned even if its order is wrong, so the search always ends.
    if (trial.isInOrder() || tries == kMostTries) return race;
  }
}

bool Race::isInOrder() const {
  const auto isBehind = [this](const MonkeyType& monkey) {
    return monkey.isWinner() || monkey.MoveY < height(m_second);
  };
  return m_MonkeyFinish && height(m_second) < height(m_first) && std::ranges::all_of(m_Monkey, isBehind);
}

// --- the plan

float Race::MonkeyType::covered(int column, int steps) const {
  float way = 0;
  // Whole columns first, then the steps into the current one: covered(2, 3) is columns 0 and 1 in
  // full plus three steps of column 2.
  for (int c = 0; c < column; ++c) way += m_SpeedLevel[size_t(c)] * kColumnSteps;
  return way + m_SpeedLevel[size_t(column)] * float(steps);
}

void Race::drawSpeeds(MonkeyType& monkey, const Pace& pace) {
  for (int column = 0; column < kColumns; ++column) {
    const bool isLate = column >= pace.lateColumn;
    float& speed = monkey.m_SpeedLevel[size_t(column)];
    // Winners use up a draw too, though it is replaced below; skipping it would change the race
    // that a seed gives.
    speed = m_random.range(4.f, isLate ? pace.lateTop : pace.earlyTop);
    if (isLate) speed = monkey.isWinner() ? 7 : speed > pace.lateCap ? 5 : speed;
  }
}

void Race::findControlTime() {
  for (int column = 0; column < kColumns; ++column)
    for (const MonkeyType& monkey : m_Monkey)
      if (m_ControlTime == 0 && monkey.covered(column, kColumnSteps) >= kControlHeight - kStartHeight)
        m_ControlTime = float(column) / 2;
}

// Gives its first: of those who arrive in one step, the last.
size_t Race::runAdvance() {
  for (int step = 0; step < kColumns * kColumnSteps; ++step) {
    const int column = step / kColumnSteps;
    // All are moved to the same step before arrival is checked, as findNormalSecond compares these
    // positions afterwards.
    for (MonkeyType& monkey : m_Monkey)
      monkey.m_FinalPosition = monkey.covered(column, step % kColumnSteps + 1) + kStartHeight;
    for (size_t i = m_Monkey.size(); i-- > 0;)
      if (m_Monkey[i].m_FinalPosition >= kArriveHeight) return m_ArriveTime = float(column) / 2, i;
  }
  return 0;
}

size_t Race::findNormalSecond(size_t normalFirst) {
  size_t second = 0;
  for (size_t i = 0; i < m_Monkey.size(); ++i) {
    if (i == normalFirst || m_Monkey[i].m_FinalPosition < SecondMonkey) continue;
    second = i;
    SecondMonkey = m_Monkey[i].m_FinalPosition;
    // An arrival at 3604 is noted as 3594, which gives the second a target below the line.
    if (SecondMonkey >= kArriveHeight) SecondMonkey -= 10;
  }
  return second;
}

// --- the run

void Race::step() {
  if (m_MonkeyFinish) return;
  // A race longer than the plan keeps the speeds of the last column.
  const int column = std::min(m_steps++ / kColumnSteps, kLastColumn);
  std::array<float, climb::kMonkeys> shown{};
  for (size_t i = 0; i < m_Monkey.size(); ++i) {
    MonkeyType& monkey = m_Monkey[i];
    shown[i] = monkey.MoveY;
    monkey.MoveY += monkey.m_SpeedLevel[size_t(column)];
    m_MonkeyFinish |= monkey.MoveY >= FirstMonkey;
    // The flag is used up here. The new speed reckons from the height before this step's move and
    // acts from the next step on.
    if (std::exchange(monkey.m_WinMonkeyGO, false))
      std::fill(monkey.m_SpeedLevel.begin() + column, monkey.m_SpeedLevel.end(),
                overrideSpeed(monkey.m_Rank, shown[i]));
  }
  m_CameraPosY = followLeaders(m_CameraPosY, shown);
  if (m_CameraPosY >= kControlHeight && !std::exchange(m_bControl, true)) armOverride();
}

float Race::followLeaders(float camera, const std::array<float, climb::kMonkeys>& shown) {
  if (camera > kCameraTop) return camera;
  // Every monkey above the camera pulls in turn: from 1000, one at 1100 adds (1100 + 25 - 1000) *
  // 0.05 = 6.25.
  for (const float y : shown)
    if (y > camera) camera += (y + kSmoothFollowHeight - camera) * kFollowShare;
  return camera;
}

void Race::armOverride() {
  m_Monkey[m_first].m_WinMonkeyGO = !(m_RunningType & kFirstAsDrawn);
  m_Monkey[m_second].m_WinMonkeyGO = !(m_RunningType & kSecondAsDrawn);
  std::vector<MonkeyType*> chasers;
  for (MonkeyType& monkey : m_Monkey)
    if (!monkey.isWinner()) chasers.push_back(&monkey);
  if (m_RunningType == kNeitherAsDrawn) {  // two of the first three
    chasers.pop_back();
    chasers.erase(chasers.begin() + m_random.range(0, 3));
  }
  // Non-winners left out of chasers keep the speeds they drew.
  for (MonkeyType* monkey : chasers) monkey->m_Rank = kChaser, monkey->m_WinMonkeyGO = true;
}

float Race::overrideSpeed(Rank rank, float y) {
  const float seconds = m_ArriveTime - m_ControlTime;
  // Fifty steps to a second: 3 seconds left and 1050 to climb make 150 steps of 7.
  float steps = m_RunningType == kNeitherAsDrawn ? 150 : seconds * 50;
  if (rank != kChaser) return ((rank == kFirst ? FirstMonkey : SecondMonkey) - y) / steps;
  // Here seconds * 50 is at most 150, so 162.5 steps slow the chasers down.
  if (m_RunningType == kBothAsDrawn && seconds <= 3) steps = 162.5f;
  const int32_t behind =
      m_RunningType == kNeitherAsDrawn ? 100 : m_random.range(m_RunningType == kSecondAsDrawn ? 80 : 50, 150);
  // Aims below the second: for a target of 3590, 100 behind and 150 steps, a chaser at 2540 gets
  // 950 / 150, about 6.3 a step.
  return (SecondMonkey - float(behind) - y) / steps;
}

}  // namespace vantero
