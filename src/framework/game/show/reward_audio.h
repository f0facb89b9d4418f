#pragma once

#include "engine/sound/sound.h"
#include "framework/game/core/singleton.h"

// The sounds of the win show that climbs from level to level. The show plays them by itself, beside the game's.
class Common_SlotRewardAudio : public Component {
 public:
  std::vector<Ref<Sound>> m_vecSound;
  FIELDS(m_vecSound)
  ENUM(SoundIndex, int32_t, m_youwin, m_bigwin, m_megawin, m_superwin, m_BigWinUp, m_MegaWinUp, m_SuperWinUp)
};

// Of the newer show. Its animation asks for sounds by index; StopMusic is a command there, and the clip at its place is
// the sound of a normal win.
class Common_SlotRewardAudio_V2 : public Component {
 public:
  std::vector<Ref<Sound>> m_vecSound;
  FIELDS(m_vecSound)
  ENUM(SoundIndex, int32_t, YouWin_Appear, YouWin, BigWin_Appear, BigWin, MegaWin_Appear, MegaWin, SuperWin_Appear,
       SuperWin, WinLeave, Coin, StopMusic, Normal_Win_HQ_Bingo_Loop)
  static Common_SlotRewardAudio_V2& Instance() {
    return pX_TheOne(s_instance, "[Singleton] Common_SlotRewardAudio_V2");
  }

 private:
  static inline Ref<Common_SlotRewardAudio_V2> s_instance;
};
