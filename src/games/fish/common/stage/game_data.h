#pragma once

#include "engine/engine.h"
#include "games/fish/common/rules/field.h"
#include "games/fish/common/rules/records.h"

namespace fish {

// What the server has said of the room and its levels. The states write it; one stands in the scene.
struct BD2Plus_GameData : Component {
  ThemeSetting ThemeData;
  int32_t LocalPlayerID = 0;
  std::string CurLevel, NextLevel;
  int32_t NextSceneID = 0;
  bool ReceivedNextScriptData = false;
  bool IsDark = false;  // the level that runs

  OddsRange GetFishOdds(int32_t fishKind) const { return ThemeData.Odds(fishKind).value_or(OddsRange()); }
  bool IsLocal(int32_t player) const { return player == LocalPlayerID; }
  virtual bool isLowQuality() const { return false; }  // fewer effects are shown
  virtual void setLowQuality(bool) {}
  Event<> onQualityChanged;  // what is in sight follows, too
  bool isRoomMatch() const { return ThemeData.m_cRoomMatch > 0; }
  // From the upper seats the field is seen upside down, so that everybody shoots from below.
  bool isCameraReversed() const { return LocalPlayerID > 1; }
};

// The shot that has killed a fish.
struct BlastData {
  bool IsLocal = false;
  int32_t Player = 0, Odds = 0, Bet = 0, BulletType = 0;
  int32_t BonusType = 0;  // that this result has begun, or belongs to
  HitData Hit;
  bool IsOrdinary = true;  // by a cannon that is paid for; the others' wins come with their banner

  int32_t Win() const { return Odds * Bet; }
};

}  // namespace fish
