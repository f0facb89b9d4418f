/*
 * Runs a win's counter through a tween over a share from 0 to 1.
 */
#include "games/slots/sorvil/rolling_win.h"

namespace Sorvil {

static int32_t durationOf(int32_t win, int32_t fullMs) {
  // With fullMs at 3000, a win of 9 takes 4 ms, 49 takes 1000, 149 takes 1500 and 150 the full
  // time.
  return win < 10 ? 4 : win <= 49 ? fullMs / 3 : win <= 149 ? fullMs / 2 : fullMs;
}

Wait RollingWinMoney(Ref<Thing> owner, int32_t win, int32_t slotBarMoneyScrollTimeMS, Callback<void(int32_t)> show) {
  const float secs = float(durationOf(win, slotBarMoneyScrollTimeMS)) / 1000;
  return tween::value(owner, 0, 1, secs, {owner.get(), [win, show](float share) {
    show(share >= 1 ? win : int32_t(double(win) * share));
  }});
}

}  // namespace Sorvil
