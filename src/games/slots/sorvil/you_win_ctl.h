#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/round/win_banners.h"

namespace Sorvil {

class GameConfig;

// The celebration of large wins, with music of its own. It stays on the screen until Clear, and then fades.
class YouWinCtl : public WinBanners {
 public:
  Ref<GameConfig> Config;
  Ref<GameSoundMgr> SndMgr;
  Ref<Panel> m_container;

  // `counted` hears of each number on the way to the win.
  Routine YouWinFadein(float winRate, int32_t totalWin, Callback<void(int32_t)> counted);
  Routine YouWinFreeFadein(float winRate, int32_t totalWin);  // for all free games together: also for small wins
  void Clear() override;
  bool takeNeedRecoverBGM() { return std::exchange(m_beNeedRecoverBGM, false); }

  FIELDS_ON(WinBanners, Config, SndMgr, m_container)

 protected:
  Routine count(Object& amount, size_t tier, int32_t win) override;

 private:
  Routine celebrate(int tier, int32_t totalWin);

  Callback<void(int32_t)> m_counted;
  bool m_isShown = false;
  bool m_beNeedRecoverBGM = false;  // its music is still on
};

}  // namespace Sorvil
