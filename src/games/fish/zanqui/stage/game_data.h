#pragma once

#include "games/fish/common/stage/game_data.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

enum class ENUM_DEVICE_QUALITY { LOWER, DEFAULT, HIGHER };

// The room's data. Its CurLevel is the type of the level that runs: "S01".
struct BD2Plus_GameData : fish::BD2Plus_GameData {
  static inline auto DEVICE_QUALITY = ENUM_DEVICE_QUALITY::DEFAULT;  // the player's choice, kept from visit to visit

  bool ShowHeroIcon = false;  // a level has ended since a hero was last announced
  int32_t BgmID = 0;          // the level's

  bool isLowQuality() const override { return DEVICE_QUALITY == ENUM_DEVICE_QUALITY::LOWER; }
  void setLowQuality(bool isLow) override {
    DEVICE_QUALITY = isLow ? ENUM_DEVICE_QUALITY::LOWER : ENUM_DEVICE_QUALITY::DEFAULT;
  }
};

}  // namespace BD2PlusZQ
