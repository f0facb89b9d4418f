#pragma once

#include "games/slots/common/round/win_banners.h"

class GameSoundMgr;
class FaLampMgr;
class FaWheelMgr;

// Win panels with their sounds: three by the size of the win, and after them the one of a window that shows
// one symbol all over. They enter by their animators.
class FaWinMgr : public WinBanners {
 public:
  struct Take {  // a clip that loops in the place of the panel's sound and of the music; none: both play on
    std::string clip;
    float after = 0;
    FIELDS(clip, after)
  };

  Ref<GameSoundMgr> SndMgr;
  Ref<FaWheelMgr> WheelMgr;
  Ref<FaLampMgr> LampMgr;
  std::vector<Take> m_vecTake;  // by panel
  std::vector<Ref<Image>> m_imgAllSameWord;

  Routine ShowPanel(int tier, int32_t win);
  Routine ShowAllSameWin(uint8_t winSymbol, int32_t win);
  void Clear() override;

  FIELDS_ON(WinBanners, SndMgr, WheelMgr, LampMgr, m_vecTake, m_imgAllSameWord)

 private:
  int32_t m_iVoiceChnl = -1, m_iChannel = -1;
};
