#include "games/slots/aubrith/bonus_master.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(AUBonusMasterCtrl)

void AUBonusMasterCtrl::strike(std::string_view pose) {
  m_figure->play(0, pose, false);
  m_figure->queue(0, "Running", true);
}

// He seldom goes on as he did before.
Routine AUBonusMasterCtrl::walk() {
  constexpr float kEdge = 70, kSpeed = 15;
  constexpr int32_t kAgain = 10, kOther = 45;
  for (int way = 0;;) {
    int32_t drawn = Random::global().range(0, kAgain + 2 * kOther);
    for (const int each : {0, -1, 1}) {
      drawn -= each == way ? kAgain : kOther;
      if (drawn >= 0) continue;
      way = each;
      break;
    }
    const float length = float(Random::global().range(10, 40)), from = object().pos().x;
    const float to = std::clamp(from + float(way) * length, -kEdge, kEdge);
    tween::move(object(), {to, object().pos().y, 0}, std::max(std::abs(to - from), 1.0f) / kSpeed).ease(Ease::Linear);
    co_await seconds(length / kSpeed);
  }
}
