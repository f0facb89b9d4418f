#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/round/win_banners.h"

namespace FennowPlus {

// The banners of large wins, whose amounts tick while they count.
class YouWin : public WinBanners {
 public:
  Ref<GameSoundMgr> SndMgr;

  // The win's sound, and its banner if it has one. A game that is over shows one for any win.
  Routine Play(float winOdds, int32_t totalWin, bool beForceShowYouWin);
  void Clear() override;

  FIELDS_ON(WinBanners, SndMgr)

 protected:
  Routine count(Object& amount, size_t tier, int32_t win) override;
};

}  // namespace FennowPlus
