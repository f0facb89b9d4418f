/*
 * Gives each sound of the slot a name that is its place in the sound list, and picks the sound of
 * a win from the win's size.
 */
#pragma once

#include "framework/game/sound/game_audio.h"

// The slot's sounds in a fixed order, and the fades of its music.
class GV_AudioMgr : public GameAudio {
 public:
  ENUM(SoundIndex, int32_t, MainGame, scatter, JP_GoldG_off, JP_GoldG_on, wild_coin3_bad, wild_coin02, Tree_lvup,
       FreeAlarm, FG_BGM, FG_begining, FG_begining2, Free_click, JP_BGM, JP_choose, JP_broken, Jackpot_bonus, JP_award,
       JP_change, Free_golden, Free_up, scatter_stop, Spin, ReelStop, InfoBtn, WinNor, LineBet, FeatureWild, YouWin,
       BigWin, MegaWin, Win1to3, Win3, Listen)
  static constexpr int32_t ListenChannel = 0, CoinChannel = 1, AlarmChannel = 2, ReelChannel = 3, WinChannel = 6;
  // Takes the whole part of win divided by bet: 100 on a bet of 68 is 1 and gives Win1to3, 50 is 0
  // and gives WinNor.
  static SoundIndex winSound(int32_t timesBet) { return timesBet >= 3 ? Win3 : timesBet >= 1 ? Win1to3 : WinNor; }

  // SoundIndex has 33 names; a sound added there needs this size raised with it.
  FIELDS(sized(m_vecSound, 33))
};
