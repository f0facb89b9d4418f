/*
 * Plays a sound chosen by the odds of a win and then, if the win has a banner or one is forced,
 * shows it and counts up the amount.
 */
#include "games/slots/fennow_plus/you_win.h"

#include "games/slots/common/rules/bets.h"
#include "games/slots/fennow_plus/counting.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::YouWin)

Routine YouWin::Play(float winOdds, int32_t totalWin, bool beForceShowYouWin) {
  static constexpr const char* kSounds[] = {"SD_10WINs_01", "SD_11WINm_01", "SD_12WINb_01", "SD_13WINx_01"};
  // The sound has tiers of its own, so a win without a banner can still be heard.
  if (winOdds > 0) SndMgr->PlayBGM(kSounds[slot::tierOf(winOdds, {0, 10, 30, 50})]);
  int tier = tierOf(winOdds);
  if (tier < 0 && beForceShowYouWin && totalWin >= 1) tier = 0;
  if (tier < 0) co_return;
  co_await seconds(0.5);
  co_await Show(tier, totalWin);
}

// The amount fades in first.
Routine YouWin::count(Object& amount, size_t, int32_t win) {
  const Ref<PX_UNumberAnimation> number = amount.first<PX_UNumberAnimation>();
  // Zeroed before the pause, so that no earlier amount is seen during it.
  number->SetTargetNumberNow(0);
  co_await seconds(0.5);
  co_await Count(number, 0, win, SndMgr);
}

void YouWin::Clear() {
  SndMgr->StopSoundByName("SD_04GetF_01");
  WinBanners::Clear();
}

}  // namespace FennowPlus
