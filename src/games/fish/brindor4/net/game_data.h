#pragma once

#include "engine/service/device.h"
#include "games/fish/brindor4/rules/records.h"
#include "games/fish/common/stage/game_data.h"

namespace Brindor4 {

// What the server has said of the table. One stands in the scene.
struct GameData : fish::BD2Plus_GameData {
  std::vector<int32_t> gunFireRateTable;  // bullets a second, by skill
  fish::LevelInfo level;                  // the one that runs, or that a pause leads to
  Network::EventSettingPacket event;      // the last that was told

  bool isLowQuality() const override { return m_IsLowQuality; }
  void setLowQuality(bool isLow) override {
    m_IsLowQuality = isLow;
    onQualityChanged();
  }

 protected:
  void onCreate() override {
    constexpr int LOWER_MEMORY_SIZE = 1500;  // in MB
    m_IsLowQuality = device().memoryMb <= LOWER_MEMORY_SIZE;
  }

 private:
  bool m_IsLowQuality = false;
};

}  // namespace Brindor4
