#pragma once

#include <array>

#include "engine/core/number.h"
#include "games/arcade/common/climb/rules/records.h"

namespace vantero {

// One race, made up on the client. Each monkey has a random speed for every half second. An advance run shows who would
// win with those; when the camera passes a certain height, speeds are overridden in favour of the two that were drawn.
// Monkeys are indexes here. A copy runs the same race.
class Race {
 public:
  static constexpr float kStartHeight = -145, FirstMonkey = 3665;
  static constexpr int kColumns = 27, kColumnSteps = 25;

  Race(size_t iFirst, size_t iSecond, int32_t seed);
  static Race inOrder(size_t iFirst, size_t iSecond, eng::Random&);  // the override alone does not always succeed

  void step();  // 0.02 s
  bool isFinished() const { return m_MonkeyFinish; }
  bool isInOrder() const;
  float height(size_t monkey) const { return m_Monkey.at(monkey).MoveY; }
  float cameraHeight() const { return m_CameraPosY; }  // while the eagle holds nobody back
  static float followLeaders(float camera, const std::array<float, climb::kMonkeys>& shown);  // one step

 private:
  enum Rank { kOther, kFirst, kSecond, kChaser };
  enum RunningType { kNeitherAsDrawn, kFirstAsDrawn, kSecondAsDrawn, kBothAsDrawn };  // of the advance run

  struct MonkeyType {
    float MoveY = kStartHeight, m_FinalPosition = 0;
    std::array<float, kColumns> m_SpeedLevel{};
    Rank m_Rank = kOther;
    bool m_WinMonkeyGO = false;

    bool isWinner() const { return m_Rank == kFirst || m_Rank == kSecond; }
    float covered(int column, int steps) const;  // in the columns before this one, and so many steps of it
  };
  struct Pace {
    int lateColumn;
    float earlyTop, lateTop, lateCap;  // a loser's late speed above the cap becomes 5
  };

  void drawSpeeds(MonkeyType&, const Pace&);
  void findControlTime();
  size_t runAdvance();
  size_t findNormalSecond(size_t normalFirst);
  void armOverride();
  float overrideSpeed(Rank, float y);

  eng::Random m_random;
  std::array<MonkeyType, climb::kMonkeys> m_Monkey;
  size_t m_first, m_second;
  RunningType m_RunningType = kNeitherAsDrawn;
  float SecondMonkey = 0, m_ControlTime = 0, m_ArriveTime = 0, m_CameraPosY = 0;
  int m_steps = 0;
  bool m_bControl = false, m_MonkeyFinish = false;
};

}  // namespace vantero
