#pragma once

#include "engine/engine.h"

namespace Sorvil {

// How long Sorvil's shows take, in milliseconds; volumes are from 0 to 1.
class GameConfig : public Component {
 public:
  int32_t lineGreetingStartDelayTimeMs = 250;  // from the reels' rest
  int32_t autoPlayDelayNextTurnTimeMs = 500, freePlayDelayNextTurnTimeMs = 500, youWinDelayEndForAutoMode = 1500;
  int32_t showMoreMsgDuration = 3000;
  int32_t slotBarMoneyScrollTimeMS = 1800;

  int32_t scatterSoundDelayPlayTime = 200, playArrowFrameAnimeDelayFinMs = 900;
  int32_t shootArrowWaveDelayMs = 220, shootArrowFinDelayTimeMs = 700;
  float expandShootArrowVolume = 0.8f;

  int32_t PrizeWin_showAllLineMS = 1400, PrizeWin_showWinLineMS = 1600, PrizeWin_showWinLineLoopMS = 1800;
  int32_t delayTimeForRRRR = 900, PrizeWin_showScattorMS = 1700;
  int32_t smallSound1Duration = 900, smallSound2Duration = 1200, smallSound3Duration = 1600;
  float bgmSmallVolume = 0.35f, bgmTweenTime = 0.25f;

  int32_t mainFadeoutBGMForPlayYouWinBGMDelayEndTime = 100, youWinBgDelayEndMs = 400;
  float mainFadeoutBGMForPlayYouWinBGMTime = 0.4f;
  int32_t youWinLogoSoundEntryDelayTime = 0, bigWinLogoSoundEntryDelayTime = 0, megaWinLogoSoundEntryDelayTime = 250;
  int32_t youWinRollingDelayBeginMs = 250;

  float freeEntryFadeoutBGMTime = 0.5f, freeBeginYouWinFadeoutBGMTime = 0.5f;
  int32_t freeEntryDelayBGM = 100, freeEntryDelayShootArrow = 120, freeEntry_delay1MS = 450, freeEntry_delay2MS = 450;
  int32_t freeGameEntryDelayShowStartBtn = 300, freeBeginFirstSpinDelayTimeMs = 500;
  int32_t freeGamePlayScattorDelayEnd = 200, freePlusBoardFadeinDelayEndMs = 700, freePlusCounterDelayMs = 250;
  int32_t freeGameBGMFadeoutDelay = 200, autoStartDelayMs = 1200, autoTakeDelayMs = 2000;

  static Wait ms(int32_t time) { return seconds(time / 1000.0); }

  FIELDS(lineGreetingStartDelayTimeMs, autoPlayDelayNextTurnTimeMs, freePlayDelayNextTurnTimeMs,
         youWinDelayEndForAutoMode, showMoreMsgDuration, slotBarMoneyScrollTimeMS, scatterSoundDelayPlayTime,
         playArrowFrameAnimeDelayFinMs, shootArrowWaveDelayMs, shootArrowFinDelayTimeMs, expandShootArrowVolume,
         PrizeWin_showAllLineMS, PrizeWin_showWinLineMS, PrizeWin_showWinLineLoopMS, delayTimeForRRRR,
         PrizeWin_showScattorMS, smallSound1Duration, smallSound2Duration, smallSound3Duration, bgmSmallVolume,
         bgmTweenTime, mainFadeoutBGMForPlayYouWinBGMDelayEndTime, youWinBgDelayEndMs,
         mainFadeoutBGMForPlayYouWinBGMTime, youWinLogoSoundEntryDelayTime, bigWinLogoSoundEntryDelayTime,
         megaWinLogoSoundEntryDelayTime, youWinRollingDelayBeginMs, freeEntryFadeoutBGMTime,
         freeBeginYouWinFadeoutBGMTime, freeEntryDelayBGM, freeEntryDelayShootArrow, freeEntry_delay1MS,
         freeEntry_delay2MS, freeGameEntryDelayShowStartBtn, freeBeginFirstSpinDelayTimeMs, freeGamePlayScattorDelayEnd,
         freePlusBoardFadeinDelayEndMs, freePlusCounterDelayMs, freeGameBGMFadeoutDelay, autoStartDelayMs,
         autoTakeDelayMs)
};

}  // namespace Sorvil
