#pragma once

#include "games/fish/brindor3/rules/records.h"
#include "games/fish/common/stage/game_data.h"

namespace Brindor3 {

enum class ENUM_GRAPHICS_QUALITY { LOWER, DEFAULT };

// What the server has said of the table. One stands in the scene.
struct GameData : fish::BD2Plus_GameData {
  static inline auto graphicsQuality = ENUM_GRAPHICS_QUALITY::DEFAULT;  // each visit begins with what the device can

  std::vector<int32_t> bulletsPerSecond;  // of each cannon that is paid for, as the room wants it
  fish::LevelInfo level;                  // the one that runs, or that a pause leads to
  Network::JpPromoteNotify jpPromoteNotify;
  bool isJpTreasureReqSend = false;  // and not answered yet

  bool JpIsOn() const { return jpPromoteNotify.isOn(); }
  bool isLowQuality() const override { return graphicsQuality == ENUM_GRAPHICS_QUALITY::LOWER; }
  void setLowQuality(bool isLow) override {
    graphicsQuality = isLow ? ENUM_GRAPHICS_QUALITY::LOWER : ENUM_GRAPHICS_QUALITY::DEFAULT;
    onQualityChanged();
  }
};

}  // namespace Brindor3
