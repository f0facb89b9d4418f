/*
 * Turns a path type into a timed route. Types 0 and 1 start at x -700 or 700 and circle the middle
 * twice, while types 2 to 5 cross the field on four mirrored copies of one path. From type 6 on
 * there is no flight.
 */
#include "games/fish/zanqui/rules/yarnok_pathes.h"

#include <algorithm>

namespace BD2PlusZQ {

namespace {

constexpr Vec2 ENTER_PATH[] = {{-280, -160}, {280, -160}, {480, -80}, {480, 80},
                               {280, 160},   {-280, 160}, {-480, 80}, {-480, -80}};
constexpr Vec2 MOVE_1_PATH[] = {{-750, 200},  {-250, 50},   {250, 150}, {450, -50},
                                {-750, -200}, {-250, -400}, {850, 200}};

}  // namespace

std::optional<Flight> YarnokPathes::flightOf(int32_t pathType) {
  constexpr size_t ENTER_LOOPS_COUNT = 2;
  if (pathType >= kPathTypes) return {};
  if (pathType >= kFirstCrossing) return Flight{Route(getMovePath(pathType - kFirstCrossing)), 12, false};
  const Vec2 start{pathType == 1 ? 700.f : -700.f, 0};
  // The start is equally far from two points, and min_element takes the first: from -700 the loops
  // begin at index 6, from 700 at index 2. Two loops give 16 points, and the start makes 17.
  std::vector<Vec2> points = GetEnterPath(GetEnterNearestPoint(start), ENTER_LOOPS_COUNT);
  points.insert(points.begin(), start);
  return Flight{Route(points), 15, true};
}

size_t YarnokPathes::GetEnterNearestPoint(Vec2 position) {
  return size_t(std::ranges::min_element(ENTER_PATH, {}, [&](Vec2 point) { return fish::Length(point - position); }) -
                ENTER_PATH);
}

std::vector<Vec2> YarnokPathes::GetEnterPath(size_t startIndex, size_t loopsCount) {
  std::vector<Vec2> all;
  for (size_t i = 0; i < std::size(ENTER_PATH) * loopsCount; ++i)
    all.push_back(ENTER_PATH[(startIndex + i) % std::size(ENTER_PATH)]);
  return all;
}

std::vector<Vec2> YarnokPathes::getMovePath(int32_t number) {
  std::vector<Vec2> all;
  // Bit 0 mirrors x and bit 1 mirrors y, so number 3 turns (-750, 200) into (750, -200).
  for (const Vec2 point : MOVE_1_PATH)
    all.push_back({number & 1 ? -point.x : point.x, number & 2 ? -point.y : point.y});
  return all;
}

}  // namespace BD2PlusZQ
