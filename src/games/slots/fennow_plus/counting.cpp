#include "games/slots/fennow_plus/counting.h"

#include <cmath>

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/fennow_plus/rules/patterns.h"

namespace FennowPlus {

Routine Count(Ref<PX_UNumberAnimation> number, int32_t from, int32_t to, Ref<GameSoundMgr> sounds) {
  constexpr double kRaces = 3, kTickTime = 0.05;  // so many between two frames
  number->SetRollingTime(GetCountDownTime(from, to));
  from = inCents(from), to = inCents(to);
  number->SetTargetNumberNow(from);
  number->SetTargetNumber(to);
  double shown = from;
  for (bool isRacing = false; number && number->GetCurrentNumber() != to; co_await frame()) {
    const double step = std::abs(number->GetCurrentNumber() - shown);
    if (isRacing || step < 1) continue;
    shown = number->GetCurrentNumber();
    isRacing = step >= kRaces;
    if (isRacing) {
      sounds->Play("SD_04GetF_01", 0, true);
    } else {
      sounds->Play("SD_04GetS_01");
      co_await seconds(kTickTime);
    }
  }
  sounds->StopSoundByName("SD_04GetF_01");
}

}  // namespace FennowPlus
