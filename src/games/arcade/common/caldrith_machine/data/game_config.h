/*
 * Holds the machines' timings, speeds and sizes in one record and hands it out through config().
 * The record is kept by GameConfigSet, which game_data.cpp registers as a component. Code such as
 * the drawing reads single fields from it at the moment it needs them.
 */
#pragma once

#include "framework/kit/data/tables.h"

namespace caldrith_machine {

// The tuning sheet, a line for each field. Whole numbers are milliseconds; speeds of the light are degrees a second,
// and negative. What only one of the machines needs is a field of its own components, in its scene.
struct GameConfig {
  float runLoopSpeed, preStopPos, minStopSpeed, runAutoStopTime, dragonLerpStopPercent;
  float runLoopSpeedBonus, preStopPosBonus, minBonusStopSpeed, dragonLerpStopPercentBonus;
  float dragonHeadIdleMinusForce, dragonHeadMoveSpeed, dragonHeadMoveMinSpeed;
  int32_t dragonHeadIdleTime;
  float dragonHeadReadyForPlaySpeed, dragonStartReadyForPlayTime;
  Vec2 runItemIdleBound;
  float seatIdleSpeed, seatBackToReadyPosSpeed;
  int32_t shootChipDelayTime;
  float shootChipSpeed, betRollingSpeed, minRollingOffset, betBtnLightUpTime, betBtnIconScale;
  int32_t betConfirmDelayTime, delayUpdateHistory, historyMoveIconExTime;
  // The drawing waits prizeAnimDelayFinTime after the last pass of a normal prize; a dragon prize
  // ends without it.
  int32_t delayPlaySmoke, dragonODelayShootTime, prizeAnimDelayFinTime;
  // showResult() waits WinPanel_delayShowBetPanelTime before it looks whether the bet panel is
  // open.
  int32_t WinPanel_delayShowBetPanelTime, winPanelDelayShowSymbolTime, delayPlayWinPanelFadeinSoundTime;
  // In seconds: the count of a win takes this long, or half of it for 100 or less in money, so 3
  // gives 3000 or 1500 ms.
  float moneyCountDownTime;
  int32_t dragonLogoPlayTime, dragonLogoPlayTimeForNormalPrize;
  int32_t joinRoomArrowDelayTime, selectRoomPasswordDelayHideNumberTime, selectRoomShowTitleDuration;
  float passwordNumPressDownOffsetY;
  int32_t DEBUG_matchRoomMode;
  float DEBUG_betTime;
  int32_t WinPanel_delayShowWinPanelTime;  // these four only have their lines in the sheet
  float sendBetCountDownTime, chipBtnSpriteDisableAlpha, chipBtnNumberDisableAlpha;
  // Each field declared above is named here too, in a different order, so a field that is added,
  // renamed or removed has to be changed in both places.
  FIELDS(runLoopSpeed, preStopPos, minStopSpeed, runAutoStopTime, runLoopSpeedBonus, preStopPosBonus, delayPlaySmoke,
         dragonHeadIdleMinusForce, dragonHeadMoveSpeed, dragonHeadMoveMinSpeed, dragonHeadIdleTime,
         dragonHeadReadyForPlaySpeed, dragonStartReadyForPlayTime, runItemIdleBound, seatIdleSpeed,
         seatBackToReadyPosSpeed, moneyCountDownTime, prizeAnimDelayFinTime, shootChipDelayTime, shootChipSpeed,
         betRollingSpeed, minRollingOffset, dragonLerpStopPercent, minBonusStopSpeed, dragonLerpStopPercentBonus,
         betBtnLightUpTime, betConfirmDelayTime, delayUpdateHistory, historyMoveIconExTime, dragonODelayShootTime,
         dragonLogoPlayTime, WinPanel_delayShowWinPanelTime, WinPanel_delayShowBetPanelTime,
         winPanelDelayShowSymbolTime, joinRoomArrowDelayTime, selectRoomPasswordDelayHideNumberTime,
         selectRoomShowTitleDuration, DEBUG_matchRoomMode, DEBUG_betTime, sendBetCountDownTime,
         chipBtnSpriteDisableAlpha, chipBtnNumberDisableAlpha, betBtnIconScale, delayPlayWinPanelFadeinSoundTime,
         dragonLogoPlayTimeForNormalPrize, passwordNumPressDownOffsetY)
};

// A named class, because REGISTER_COMPONENT is given this name and config() asks for the instance
// through it.
class GameConfigSet : public kit::DataSet<GameConfig> {};

inline const GameConfig& config() { return GameConfigSet::instance()->data(); }

}  // namespace caldrith_machine
